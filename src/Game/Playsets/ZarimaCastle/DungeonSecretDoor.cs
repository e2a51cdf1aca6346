/*
 * Slides the wall between its first and last key frame, one routine for each way. OnTap starts a
 * routine only from Open or Closed, so taps on the way are dropped and two slides never fight over
 * the position. Open and Close set the state around Slide, which walks the key frames in either
 * direction and calls AnimateToFrom for each frame drawn. The list needs at least one key frame,
 * as OnCreate puts the wall on the first.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>A wall that slides aside along its key frames and back again. It can't be stopped on its way.</summary>
public sealed class DungeonSecretDoor : Component
{
    const string sfxOpenID = "open", sfxCloseID = "close";

    public enum State { Open, Opening, Closed, Closing }

    /// <summary>A place on its way.</summary>
    public sealed class KeyFrame
    {
        /// <summary>In the world.</summary>
        public Vector3 position;

        /// <summary>Seconds after the start.</summary>
        public float timeValue;

        /// <summary>Stone grinds on stone, before and after this place.</summary>
        public bool isShuddering;
    }

    public TappableInteractable doorTappable = null!;
    public Particles doorParticles = null!;
    public List<KeyFrame> keyFrames = [];
    public float shudderAmount = .01f;

    State state = State.Closed;

    public State CurrentState => state;

    protected override void OnCreate()
    {
        doorTappable.Tapped.AddListener(OnTap);
        Transform.WorldPosition = keyFrames[0].position;
    }

    void OnTap(SceneObject tapped)
    {
        if (state == State.Closed)
        {
            StartRoutine(Open());
        }
        else if (state == State.Open)
        {
            StartRoutine(Close());
        }
    }

    IEnumerator Open()
    {
        state = State.Opening;
        doorParticles.Play();
        Object.Sounds?.Play(sfxOpenID);
        yield return Slide(from: 0, step: 1);
        state = State.Open;
    }

    IEnumerator Close()
    {
        state = State.Closing;
        Object.Sounds?.Play(sfxCloseID);
        yield return Slide(from: keyFrames.Count - 1, step: -1);
        doorParticles.Play();
        state = State.Closed;
    }

    /// <summary>
    /// Goes from key frame to key frame until the next index would leave the list; step is 1 or -1.
    /// </summary>
    IEnumerator Slide(int from, int step)
    {
        float clock = 0;
        int at = from;
        for (; at + step >= 0 && at + step < keyFrames.Count; at += step)
        {
            // Only the gap between two times counts, so the same frames serve both ways. Times of
            // 0, 1 and 3 open in stages of 1 and 2 seconds, and close in 2 and 1.
            float length = MathF.Abs(keyFrames[at + step].timeValue - keyFrames[at].timeValue);
            for (; clock < length; clock += App.Clock.Delta)
            {
                AnimateToFrom(at, at + step, clock);
                yield return null;
            }
            // Carries the overshoot into the next stage, so long frames don't add up to a late
            // door: leaving a stage of 1 second at 1.02 starts the next at .02.
            clock -= length;
        }
        // Ends exactly on the last place, without the rest of a stage or a shudder.
        Transform.WorldPosition = keyFrames[at].position;
    }

    void AnimateToFrom(int fromIndex, int toIndex, float time)
    {
        KeyFrame from = keyFrames[fromIndex], to = keyFrames[toIndex];
        // The gap is never 0 here, since Slide skips a stage without length before calling.
        float way = Math.Clamp(time / MathF.Abs(from.timeValue - to.timeValue), 0, 1);
        Transform.WorldPosition = Vector3.Lerp(from.position, to.position, Ease.SmoothStep(way));
        if (from.isShuddering || to.isShuddering)
        {
            // Each part shifts by up to shudderAmount either way. The line above sets the place
            // afresh every frame, so the shaking doesn't pile up into a drift.
            Transform.Position += shudderAmount * new Vector3(Shake(), Shake(), Shake());
        }

        float Shake() => 2 * App.Random.NextSingle() - 1;
    }
}
