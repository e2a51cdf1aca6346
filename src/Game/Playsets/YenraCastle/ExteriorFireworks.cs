namespace Orvane.Playset.YenraCastle;

/// <summary>
/// Lets volleys of rockets rise by themselves while some of their sky is seen and the camera is far enough away. Its collider is that sky.
/// </summary>
public sealed class ExteriorFireworks : Component
{
    const float SecondsOfAVolley = 5;

    public float minWaitFireworks = .15f, maxWaitFireworks = .25f;

    /// <summary>The field of view above which it is seen.</summary>
    public float minFovThreshold = 25;
    public Particles[] missiles = [];

    Bounds thisBounds;
    Routine? volley;

    protected override void OnBegin() => thisBounds = Object.Get<Collider>()!.Bounds;

    protected override void OnPhysicsTick()
    {
        if (volley is not { IsRunning: true } && GetService<CameraController>() is { } camera && camera.thisCamera.Sees(thisBounds)
            && camera.bounds.GetFovForPosition(camera.Transform.Position) > minFovThreshold)
        {
            volley = StartRoutine(Volley());
        }
    }

    IEnumerator Volley()
    {
        yield return RocketVolley.PlayFireworks(this, missiles, minWaitFireworks, maxWaitFireworks);
        yield return Wait.Seconds(SecondsOfAVolley);
    }
}
