namespace Orvane.Playset;

/// <summary>Each tap hands the materials of some things on by one; after a full round all have their own again.</summary>
public sealed class SwapMaterials : Component
{
    public TappableInteractable[] triggers = [];
    public Renderer[] renderers = [];

    /// <summary>Taps that come sooner after one that counted are dropped.</summary>
    public float cooldown;
    public float delay;

    Material[][] materials = [];
    int indexOffset;
    double lastTriggered;

    protected override void OnBegin()
    {
        materials = Array.ConvertAll(renderers, renderer => renderer.Materials.ToArray());
        triggers.AddTapListener(OnTapped);
    }

    void OnTapped()
    {
        if (App.Clock.Time - lastTriggered >= cooldown)
        {
            lastTriggered = App.Clock.Time;
            StartRoutine(Swap());
        }
    }

    IEnumerator Swap()
    {
        if (delay > 0)
        {
            yield return Wait.Seconds(delay);
        }
        indexOffset++;
        for (int i = 0; i < renderers.Length; i++)
        {
            renderers[i].Materials = materials[(i + indexOffset) % renderers.Length];
        }
    }
}
