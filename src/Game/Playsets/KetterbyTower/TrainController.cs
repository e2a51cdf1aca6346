namespace Orvane.Playset.KetterbyTower;

/// <summary>A train that a tap sends into its tunnel, and the next one back. While it moves it hears none.</summary>
public sealed class TrainController : Component
{
    const string sfxTrainLoop = "train_loop", sfxArriving = "arriving", sfxLeaving = "leaving", sfxCrossingBellLoop = "crossing_bell";

    public enum State
    {
        InStation = 0,
        Leaving = 1,
        InTunnel = 2,
        Arriving = 3,
    }

    public List<TappableInteractable> triggers = [];

    /// <summary>It moves along its own z, as its parent sees it.</summary>
    public Transform train = null!;
    public float travelDistance;
    public Curve leaveingAnim = Curve.Smooth((0, 0), (1, 1)), arrivingAnim = Curve.Smooth((0, 0), (1, 1));
    public float leavingAnimTime = 1, arrivingAnimTime = 1;
    public AudioSourceAsset trainAudio = null!, signAudio = null!;

    /// <summary>Rises from the tunnel while the train is in it, so that nobody takes it and its guest for lost.</summary>
    public Particles? tunnelSteam;

    State state;
    float animationTimer;
    string trainLoopID = "", signLoopID = "";

    protected override void OnBegin() => triggers.ForEach(trigger => trigger.Tapped.AddListener(OnTrigger));

    protected override void OnTick()
    {
        if (state is State.InStation or State.InTunnel)
        {
            return;
        }
        bool leaves = state == State.Leaving;
        float duration = leaves ? leavingAnimTime : arrivingAnimTime;
        animationTimer += App.Clock.Delta;
        float t = Math.Clamp(animationTimer / duration, 0, 1);
        train.Position = new Vector3(0, 0, travelDistance * (leaves ? leaveingAnim.Evaluate(t) : 1 - arrivingAnim.Evaluate(t)));
        if (animationTimer > duration)
        {
            state = leaves ? State.InTunnel : State.InStation;
            trainAudio.Stop(trainLoopID, leaves ? 1.5f : .3f);
            signAudio.Stop(signLoopID, .4f);
            if (leaves)
            {
                tunnelSteam?.Play();
            }
        }
    }

    void OnTrigger(SceneObject tapped)
    {
        if (state is State.Leaving or State.Arriving)
        {
            return;
        }
        bool leaves = state == State.InStation;
        (state, animationTimer) = (leaves ? State.Leaving : State.Arriving, 0);
        tunnelSteam?.Stop();
        trainAudio.Play(leaves ? sfxLeaving : sfxArriving);
        trainLoopID = trainAudio.Play(sfxTrainLoop);
        signLoopID = signAudio.Play(sfxCrossingBellLoop);
    }
}
