namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// Brings the visitor's own view near to what stands here, and later back to where it was. A second camera would make the view jump.
/// </summary>
public sealed class Approach : Component
{
    public const float Seconds = .9f;

    /// <summary>How wide and high the thing is, about this object.</summary>
    public Vector2 size = Vector2.One;

    CameraController? visitor;
    Vector3 home;
    float way;
    bool isComing;

    public void Come()
    {
        if (visitor is not { IsAlive: true } && App.Scenes.Find<CameraController>() is { } found)
        {
            (visitor, home, way) = (found, found.Transform.WorldPosition, 0);
            found.PauseTouchMovement(this);
        }
        isComing = true;
    }

    public void GoBack() => isComing = false;

    protected override void OnTick()
    {
        if (visitor is not { IsAlive: true })
        {
            return;
        }
        way = Math.Clamp(way + (isComing ? 1 : -1) * App.Clock.Delta / Seconds, 0, 1);
        visitor.Transform.WorldPosition = Vector3.Lerp(home, CloseUp.Lookout(Transform.WorldPosition, size, visitor), Ease.SmoothStep(way));
        if (way == 0)
        {
            Release();
        }
    }

    protected override void OnDeactivate() => Release();

    void Release()
    {
        visitor?.ResumeTouchMoevement(this);
        visitor = null;
    }
}
