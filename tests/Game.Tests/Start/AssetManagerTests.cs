/*
 * Asks the AssetManager for one text from good, broken, missing and outside bundles, first
 * directly and then by callback. Both ways must agree, and a bundle that cannot be read gives null
 * instead of an exception.
 */
using Orvane;
using Tests;

namespace Game.Tests.Start;

public class AssetManagerTests
{
    /// <summary>
    /// Case does not matter: Sticker_Pack_Fox finds sticker_pack_fox.tpa, and fox/home finds
    /// Fox/Home.txt. The torn one counts as available because its file exists, yet holds nothing.
    /// </summary>
    [Theory]
    [InlineData("Sticker_Pack_Fox", true, "wood")]
    [InlineData("sticker_pack_torn", true, null)]
    [InlineData("sticker_pack_owl", false, null)]
    [InlineData("../outside", false, null)]
    public void A_bundle_gives_what_it_holds_and_one_that_is_missing_or_broken_stops_nothing(string bundle, bool available, string? home)
    {
        using var app = new TestApp();
        string folder = AssetBundles.Utility.GetLocalFolderPathSaveAssetBundle;
        AssetPack.Write(Path.Combine(folder, "sticker_pack_fox.tpa"), [("Fox/Home.txt", "wood"u8.ToArray())]);
        // The file outside really exists and is a good pack, so the refusal comes from its place
        // and not from its absence.
        File.Copy(Path.Combine(folder, "sticker_pack_fox.tpa"), Path.Combine(folder, "../outside.tpa"));
        File.WriteAllText(Path.Combine(folder, "sticker_pack_torn.tpa"), "<html>Please log in");
        var assets = AssetManager.Instance;

        Assert.Equal(available, assets.IsAssetBundleAvailable(bundle));
        Assert.Equal(home, assets.GetAsset<string>(bundle, "fox/home", cacheRequired: true));
        // Emptying the cache makes the second request load the bundle anew.
        assets.ClearCache();
        List<string?> answers = [];
        assets.GetAssetAsync<string>(bundle, "fox/home", cacheRequired: false, answers.Add, _ => answers.Add(null));
        // The answer must not come during the call itself, only in a later step.
        Assert.Empty(answers);
        app.Step(2);
        Assert.Equal([home], answers);
    }
}
