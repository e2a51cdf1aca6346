using AssetBundles;
using Engine;
using Game.Tests.Playset;
using Orvane;
using Orvane.Audio;
using Orvane.Menus;
using Orvane.UI;

namespace Game.Tests.Content;

/// <summary>A child taps a world that is not there yet.</summary>
public sealed class DownloadScreenTests : IDisposable
{
    const string World = "playset_kavuro.tpa";

    readonly FaultyHost host = new();

    public DownloadScreenTests()
    {
        GameLoader.ContentHost = host.Address;
        foreach (string file in (string[])[World, Utility.AssetBundlesVersionFileName])
        {
            host.Files[file] = new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "AssetBundles", file)));
        }
    }

    public void Dispose()
    {
        GameLoader.ContentHost = null;
        host.Dispose();
    }

    [Fact]
    public void The_world_opens_behind_the_curtain_when_it_has_come()
    {
        using var visit = Tap();
        Until(visit, () => visit.App.Scenes.Active.Name == Visit.Savanna);
        visit.Seconds(2);
        Assert.Null(visit.App.Scenes.Find<AssetBundleDownloadScreen>());
        Assert.Equal((AudioState.On, "kavuro_base_loop"), Heard());
    }

    [Theory]
    [InlineData("500 Oops")]
    [InlineData("200 OK")]          // but no pack
    public void When_it_does_not_come_a_message_can_be_closed_the_menu_is_as_before_and_the_next_tap_tries_again(string status)
    {
        var world = host.Files[World];
        host.Files[World] = new("<html>Please log in</html>"u8.ToArray(), status);
        using var visit = Tap();
        Until(visit, () => visit.App.Scenes.Find<ErrorDialogView>() != null);
        visit.Seconds(1);
        Assert.Null(visit.App.Scenes.Find<AssetBundleDownloadScreen>());
        Assert.Equal((AudioState.On, UIController.MainMenuMusic), Heard());
        visit.App.Keys.Press(Key.Escape, control: false, shift: false);
        visit.Seconds(1);
        Assert.Null(visit.App.Scenes.Find<ErrorDialogView>());
        Assert.NotNull(visit.App.Scenes.Find<PlayCanvas>());

        host.Files[World] = world;
        visit["Theatre_kavuro"].Get<PlaysetButton>()!.OnTap();
        Until(visit, () => visit.App.Scenes.Active.Name == Visit.Savanna);
    }

    [Fact]
    public void The_back_key_leads_out_at_any_time_and_the_download_goes_on()
    {
        host.Files[World] = host.Files[World] with { Sent = 1000, Stalls = true };
        using var visit = Tap();
        visit.Seconds(1);
        visit.App.Keys.Press(Key.Escape, control: false, shift: false);
        visit.Seconds(1);
        Assert.Null(visit.App.Scenes.Find<AssetBundleDownloadScreen>());
        Assert.NotNull(visit.App.Scenes.Find<PlayCanvas>());
        Assert.Equal(AudioState.On, Heard().State);
        Assert.True(AssetManager.Instance.IsAssetBundleDownloadActiveOrPending("playset_kavuro"));
    }

    static (AudioState State, string? Music) Heard() =>
        (AudioManagementService.Instance.CurrentAudioState, AudioManagementService.Instance.GetCurrentPersistentSource()?.Object.Name);

    static Visit Tap()
    {
        var visit = new Visit(SceneNames.MainMenu);
        visit.App.Scenes.Find<UIController>()!.ShowMenu(UIMenuStates.MenuState.MainPlaysetSelectMenu, immediate: true);
        visit.Seconds(2);
        visit["Theatre_kavuro"].Get<PlaysetButton>()!.OnTap();
        return visit;
    }

    /// <summary>Leaves the host time to answer.</summary>
    static void Until(Visit visit, Func<bool> done) => visit.Until(() =>
    {
        Thread.Sleep(2);
        return done();
    });
}
