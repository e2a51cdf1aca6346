namespace Orvane.Playset.MirabethsCastle;

/// <summary>A tap on any chandelier takes the room through a gradient from light to dark, and back.</summary>
public sealed class BallroomChandelierLighting : ColorLightBase
{
    public Gradient transitionColor = new((0, Color.White));
    public bool isLit = true;

    protected override void TriggerLightEffect(SceneObject tappedObject)
    {
        Object.Sounds?.Play(isLit ? LightOff : LightOn);
        isLit = !isLit;
    }

    protected override void OnTick()
    {
        float goal = isLit ? 0 : 1f / lights.Length;
        if (roomLightT == goal)
        {
            return;
        }
        roomLightT = MoveTowards(roomLightT, goal, lightLerpSpeed * App.Clock.Delta);
        foreach (var renderer in roomMeshRenderers)
        {
            SetMaterialProperties(renderer, transitionColor.Evaluate(roomLightT), fakeShadowVector * roomLightT);
        }
    }
}
