/*
 * Blends a room through discoColors, using roomLightT as the share between previousColor and the
 * current colour. A tap flips isLit and makes white the starting colour, so that switching off
 * leads the room back to white as the share falls.
 */
namespace Orvane.Playset.KetterbyTower;

/// <summary>Lamps that lead a room from one colour to the next for as long as they are lit.</summary>
public sealed class DiscoLighting : ColorLightBase
{
    public Color[] discoColors = [];

    bool isLit;
    int currentColorIdx;
    Color previousColor = Color.White;

    protected override void TriggerLightEffect(SceneObject tappedObject) => (isLit, previousColor) = (!isLit, Color.White);

    protected override void OnTick()
    {
        float t = Math.Clamp(roomLightT, 0, 1);
        var color = discoColors[currentColorIdx];
        foreach (var renderer in roomMeshRenderers)
        {
            SetMaterialProperties(renderer, Color.Lerp(previousColor, color, t), fakeShadowVector);
        }
        foreach (var light in lights)
        {
            if (light.renderer is { } lamp)
            {
                SetMaterialProperties(lamp, Color.Lerp(Color.White, lightColor, t), fakeShadowVector);
            }
        }
        roomLightT = MoveTowards(roomLightT, isLit ? 1 : 0, lightLerpSpeed * App.Clock.Delta);
        // The colour just reached becomes the next start, so the room does not jump when the share
        // returns to 0. Three colours run 0, 1, 2, 0.
        if (isLit && roomLightT == 1)
        {
            (roomLightT, previousColor, currentColorIdx) = (0, color, (currentColorIdx + 1) % discoColors.Length);
        }
    }
}
