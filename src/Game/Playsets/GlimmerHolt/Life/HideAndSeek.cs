namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// Somebody looks out from behind the furniture. Found, he giggles and hides elsewhere; found everywhere, he has lost and throws confetti.
/// </summary>
public sealed class HideAndSeek : TriggerableRoutine
{
    const float Ducking = .25f;

    /// <summary>Where his chin rests, in the space of his parent. He begins at the first.</summary>
    public Vector3[] places = [];
    public SceneObject head = null!;
    public Particles found = null!, won = null!;
    public AudioSourceAsset audioSource = null!;

    readonly List<int> left = [];
    int current;

    protected override void OnBegin() => Begin();

    void Begin()
    {
        left.Clear();
        left.AddRange(Enumerable.Range(0, places.Length).Where(place => place != current));
    }

    protected override IEnumerator Answer()
    {
        bool isLast = left.Count == 0;
        (isLast ? won : found).Play();
        audioSource.Play(isLast ? "won" : "found");
        yield return Wait.Seconds(isLast ? 1.6f : .5f);
        head.Transform.ScaleTo(Vector3.Zero, Ducking).With(Ease.InQuad);
        yield return Wait.Seconds(Ducking + .3f);
        if (isLast)
        {
            Begin();
        }
        current = left[App.Random.Next(left.Count)];
        left.Remove(current);
        Transform.Position = places[current];
        head.Transform.ScaleTo(Vector3.One, Ducking).With(Ease.OutBack);
        yield return Wait.Seconds(Ducking);
    }
}
