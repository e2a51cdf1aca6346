namespace Orvane.Data;

/// <summary>All playsets, in catalogue order.</summary>
public sealed class PlaysetManifestSO
{
    public List<PlaysetAssetData> playsets = [];

    /// <summary>Takes over what earlier versions had stored of these playsets.</summary>
    public void LoadData()
    {
        var user = PlaysetManifest.LoadUser();
        foreach (var playset in playsets)
        {
            if (user.playsets.Find(p => p.playsetID == playset.playsetID) is { } stored)
            {
                playset.UpdateWithUserData(stored);
            }
        }
    }
}
