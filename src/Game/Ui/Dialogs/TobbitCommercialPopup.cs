namespace VQK.Commercial.Tobbit;

/// <summary>Tells families when the special edition with Tobbit can be had: soon, not much longer, or no more.</summary>
public sealed class TobbitCommercialPopup : Component
{
    public SceneObject _comingSoonContainer = null!, _leavingSoonContainer = null!, _goneContainer = null!;

    /// <summary>No screen opens it by itself as long as no edition has its dates.</summary>
    public static bool CheckCommercialPopupDisplay(bool fromIntro) => false;

    /// <param name="index">0 coming soon, 1 leaving soon, 2 gone.</param>
    public void DebugOpenPopup(int index)
    {
        _comingSoonContainer.ActiveSelf = index == 0;
        _leavingSoonContainer.ActiveSelf = index == 1;
        _goneContainer.ActiveSelf = index == 2;
        Object.ActiveSelf = true;
    }

    public void Close() => Object.ActiveSelf = false;
}
