namespace Orvane.Painting;

/// <summary>The dropper's button with the colour that it holds. While it waits for a finger on the page it is larger and shakes.</summary>
public sealed class ColorDropperView : Component
{
    const float Enlargement = 1.2f, ShakeSeconds = 1, PauseSeconds = .5f;
    static readonly Vector3 Shake = new(0, 0, 15);

    public Toggle DropperToggle = null!;
    public Image Color = null!;
    public SceneObject SelectedImage = null!;

    Tween? dropperTweenSequence;
    Vector3 dropperOrgRotation, dropperOrgScale;

    protected override void OnCreate()
    {
        (dropperOrgRotation, dropperOrgScale) = (DropperToggle.Transform.Rotation, DropperToggle.Transform.Scale);
        DropperToggle.Changed.Add(Show);
    }

    void Show(bool on)
    {
        var place = DropperToggle.Transform;
        SelectedImage.ActiveSelf = true;
        dropperTweenSequence?.Kill();
        (place.Rotation, place.Scale) = (dropperOrgRotation, dropperOrgScale * (on ? Enlargement : 1));
        if (on)
        {
            dropperTweenSequence = new TweenSequence(place).Append(place.PunchRotation(Shake, ShakeSeconds)).Wait(PauseSeconds).Repeated();
        }
    }
}
