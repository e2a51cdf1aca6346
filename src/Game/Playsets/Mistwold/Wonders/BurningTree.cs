namespace Orvane.Playset.Mistwold;

/// <summary>Flames climb through a tree when the little fire comes by. They hurt nothing, and leave lanterns behind.</summary>
public sealed class BurningTree : Component
{
    const string SFX_Fire = "fire", FireStarterName = "FireStarter", FireAmountID = "_FireAmount", FireAlphaID = "_FireAlpha";

    /// <summary>Seconds.</summary>
    public float appearTime = .5f, disappearTime = 2;
    public AudioSourceAsset audioAsset = null!;

    /// <summary>Hang in the tree from the first fire on.</summary>
    public SceneObject? lanterns;

    Renderer treeRenderer = null!;
    Routine? flash;

    protected override void OnCreate()
    {
        treeRenderer = Object.Get<Renderer>()!;
        treeRenderer.Enabled = false;
        lanterns?.ActiveSelf = false;
    }

    protected override void OnVolumeEnter(Collider other)
    {
        if (other.Object.Name == FireStarterName)
        {
            flash?.Stop();
            audioAsset.Play(SFX_Fire);
            flash = StartRoutine(Flash());
        }
    }

    IEnumerator Flash()
    {
        var look = treeRenderer.Overrides;
        treeRenderer.Enabled = true;
        look.Set(FireAlphaID, 1);
        yield return Utils.DoActionForDuration(appearTime, share => look.Set(FireAmountID, Ease.SmoothStep(share)));
        lanterns?.ActiveSelf = true;
        yield return Utils.DoActionForDuration(disappearTime, share => look.Set(FireAlphaID, 1 - share));
        treeRenderer.Enabled = false;
    }
}
