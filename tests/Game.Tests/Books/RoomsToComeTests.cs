/*
 * Plays a castle whose room bundle can't be fetched at first and then can. The constructor points
 * the static GameLoader at a local FaultyHost, which the test makes fail or recover by exchanging
 * its entry for the bundle. The program starts only inside the test, after the host is set, and
 * ends before Dispose takes the host away.
 */
using AssetBundles;
using Game.Tests.Content;

namespace Game.Tests.Books;

/// <summary>A castle whose rooms are still on a server.</summary>
public sealed class RoomsToComeTests : IDisposable
{
    const string Theme = "decorate_coralund", Rooms = Theme + ".tpa";

    readonly FaultyHost host = new();

    public RoomsToComeTests()
    {
        GameLoader.ContentHost = host.Address;
        foreach (string file in (string[])[Rooms, Utility.AssetBundlesVersionFileName])
        {
            host.Files[file] = new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "AssetBundles", file)));
        }
    }

    public void Dispose()
    {
        // The address is static and would otherwise stay set for the tests that follow.
        GameLoader.ContentHost = null;
        host.Dispose();
    }

    [Fact]
    public void The_castle_opens_at_once_and_a_room_when_it_has_come()
    {
        var rooms = host.Files[Rooms];
        // The copy differs only in its status; the intact entry is kept to be put back later.
        host.Files[Rooms] = rooms with { Status = "500 Not now" };
        using var app = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        app.App.Screen.Change(new(1280, 720), 1);
        GameLoader.InitializeGameLoader();
        app.Until(() => AssetManager.Instance.ConnectionState == ConnectionState.Ready);
        WayToStickerBook.Queue(Theme);
        app.Open(SceneNames.StickerBook);
        // Waits until the first attempt has both been made and ended, so that a dialog caused by
        // it would have its chance to show.
        app.Until(() => host.Asked.Contains("HEAD " + Rooms) && !AssetManager.Instance.IsAssetBundleDownloadActiveOrPending(Theme));
        app.Seconds(8);
        Assert.Null(app.App.Scenes.Find<ErrorDialogView>());            // the child has asked for nothing yet

        var button = app.App.Scenes.FindAll<RoomButton>()[0];
        button.OnButtonClick();
        app.Until(() => app.App.Scenes.Find<ErrorDialogView>() != null);
        app.Press(Key.Escape);
        app.Seconds(1);

        host.Files[Rooms] = rooms;
        button.OnButtonClick();
        // With the host well again, this click only starts the download. The close-up needs
        // another click once the listener reports that nothing is missing.
        Assert.True(button.bundleDownloadListener.needDownload);
        Assert.Null(app.App.Scenes.Find<CloseupView>());
        app.Until(() => !button.bundleDownloadListener.needDownload);
        button.OnButtonClick();
        Assert.NotNull(app.App.Scenes.Find<CloseupView>()!.m_roomImage.Texture);
    }
}
