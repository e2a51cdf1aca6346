namespace Orvane.Debugging;

/// <summary>A label that stays at the foot of its thing while the camera moves. It shows the object's name.</summary>
public sealed class Caption : Component
{
    public Template Tag = null!;

    RectTransform tag = null!;

    protected override void OnBegin()
    {
        tag = Tag.Instantiate(App.Scenes.FindObject("Captions")).Rect;
        tag.Object.GetBelow<Text>()!.Value = Object.Name;
    }

    protected override void OnLateTick() =>
        tag.AnchoredPosition = (Camera.Main!.WorldToScreen(Transform.WorldPosition - Vector3.UnitY * .4f)
            .XY() - App.Screen.Size / 2) / tag.Object.GetAbove<Canvas>()!.Scale;
}
