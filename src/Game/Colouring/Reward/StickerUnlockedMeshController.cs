namespace Orvane.UI;

/// <summary>The place where a sticker is shown. It springs up with a twirl that shows its back too, and then sways in the light.</summary>
public sealed class StickerUnlockedMeshController : Component
{
    /// <summary>The sticker's larger side, and how much thicker than on a stage it is.</summary>
    const float targetMaxBounds = 4, zScale = 3;
    const float PlaysetScale = 2.5f, SwayDegrees = 35, PopSeconds = .45f, TwirlSeconds = 1.3f;

    Transform? mesh;
    MeshRenderer? card;
    float landscape_scale, shownFor;

    /// <summary>It stands still in the middle, and the overlay lets it grow.</summary>
    public bool playsetVariation { get; set; }

    /// <param name="sticker">Lies below this object; its first child shows the mesh.</param>
    public void SetMesh(Transform sticker)
    {
        (mesh, card, shownFor) = (sticker, sticker.Object.Children[0].Get<MeshRenderer>()!, 0);
        card.ThrowsShadow = !playsetVariation;
        Measure();
        mesh.Scale = new Vector3(landscape_scale, landscape_scale, zScale);
    }

    /// <summary>Once more when its card is another one: a crown makes it higher.</summary>
    public void Measure()
    {
        var bounds = card!.Mesh?.Bounds ?? default;

        // it turns about its own middle, wherever on the page it was drawn
        card.Transform.Position = -new Vector3(bounds.Center.X, playsetVariation ? bounds.Center.Y : bounds.Min.Y, 0);
        landscape_scale = playsetVariation ? PlaysetScale : bounds.IsEmpty ? 1 : targetMaxBounds / MathF.Max(bounds.Size.X, bounds.Size.Y);
    }

    protected override void OnLateTick()
    {
        if (playsetVariation || mesh == null || card is not { IsAlive: true, IsActive: true })
        {
            return;
        }
        shownFor += App.Clock.Delta;
        float twirl = 360 * (1 - Ease.OutCubic(MathF.Min(shownFor / TwirlSeconds, 1)));
        mesh.Rotation = new Vector3(0, SwayDegrees * MathF.Sin(shownFor) - twirl, 0);
        mesh.Scale = new Vector3(landscape_scale, landscape_scale, zScale) * Ease.OutBack(MathF.Min(shownFor / PopSeconds, 1));
    }
}
