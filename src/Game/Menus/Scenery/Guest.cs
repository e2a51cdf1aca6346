using System.Numerics;
using Orvane.Data;

namespace Orvane.Menus;

/// <summary>A sticker that stands on the stage of a menu and tilts now and then. Between two tilts nothing has to be drawn.</summary>
public sealed class Guest : Component
{
    const float RoundSeconds = 9, TiltSeconds = 1.5f, Degrees = 3;

    public string stickerID = "";

    /// <summary>Its second in the round that all guests share, so that they take turns.</summary>
    public float turn;

    protected override void OnCreate()
    {
        var image = Object.Get<Image>()!;
        if (OrvaneDataService.Instance.GetStickerData(stickerID) is not { } sticker || App.Assets.Load<Shader>("Shaders/Orvane/MaskingShader") is not { } shader)
        {
            Log.Error($"Guest::OnCreate - can't show the sticker '{stickerID}'");
            image.Enabled = false;
            return;
        }
        image.Material = new Material(shader) { MainTexture = App.Assets.Load<Texture>(sticker.EmbeddedThumbnailPath) };
        image.Material.Properties.Set("_MaskTex", App.Assets.Load<Texture>(sticker.EmbeddedThumbnailMaskPath));
    }

    protected override void OnActivate() => CallLater(Tilt, turn);
    protected override void OnDeactivate() => CancelCalls();

    void Tilt()
    {
        Transform.PunchRotation(new Vector3(0, 0, Degrees), TiltSeconds, perSecond: 2);
        CallLater(Tilt, RoundSeconds);
    }
}
