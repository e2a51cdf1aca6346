/*
 * Checks that a playset room whose asset bundle has to be downloaded stays behind a padlock until
 * the download succeeds, and that the opened room can be left again. SlowHost is a proxy that
 * takes the place of the asset manager in the service container. It keeps the callbacks of a
 * download request until the test fires one through End, and passes calls it doesn't answer itself
 * on to Real, which therefore has to be set before the scene loads.
 */
using System.Reflection;

namespace Game.Tests.Playset;

public sealed class RoomDoorTests
{
    /// <summary>A host that lets the test say when a bundle has come, or hasn't.</summary>
    public class SlowHost : DispatchProxy
    {
        public IAssetManager Real = null!;
        public bool HasCome;
        public Action<string>? Complete;
        public Action<string, string>? Fail;

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            switch (method!.Name)
            {
                case nameof(IAssetManager.IsAssetBundleAvailable):
                    return HasCome;
                case nameof(IAssetManager.IsAssetBundleDownloadActiveOrPending):
                    return false;       // a parent is still being asked whether it may begin
                case nameof(IAssetManager.GetDownloadProgress):
                    return .5f;
                case nameof(IAssetManager.DownloadAssetBundleAsync):
                    (Complete, Fail) = ((Action<string>?)arguments![1], (Action<string, string>?)arguments[2]);
                    return null;
                default:
                    return method.Invoke(Real, arguments);
            }
        }

        /// <summary>
        /// Needs a download to have been asked for, since the callback comes from that request.
        /// HasCome changes before the callback runs, so whoever asks for the bundle inside it
        /// already gets the new answer.
        /// </summary>
        public void End(bool success)
        {
            // Copied first, because Complete is cleared in the next statement and is still to be
            // called after that.
            var (complete, fail) = (Complete, Fail);
            (Complete, HasCome) = (null, success);
            if (success)
            {
                complete!("");
            }
            else
            {
                fail!("", "no network");
            }
        }
    }

    [Fact]
    public void A_room_that_failed_to_come_is_locked_again_and_comes_at_the_next_try()
    {
        using var visit = new Visit("ShowRoom") { Expected = ["OnDownloadFailed"] };
        var bundles = DispatchProxy.Create<IAssetManager, SlowHost>();
        var host = (SlowHost)(object)bundles;
        host.Real = GetService<IAssetManager>()!;
        ServiceContainer.AddService(bundles);
        visit.App.Scenes.Load("kitchen");
        visit.Seconds(1);
        // The failure comes first: the check at the top of the second round then proves that the
        // padlock is back and the sign still hidden.
        foreach (bool success in new[] { false, true })
        {
            Assert.Equal((true, false), (IsShown("Padlock"), IsShown("Sign")));
            visit.Tap("KitchenDoor/Padlock");
            visit.Tap("KitchenDoor/Padlock");
            visit.Seconds(4);
            Assert.NotNull(visit.App.Scenes.Find<PlaysetAddonDownloadProgress>());
            host.End(success);
            visit.Seconds(3);
            Assert.Null(visit.App.Scenes.Find<PlaysetAddonDownloadProgress>());
        }
        Assert.Equal((false, true), (IsShown("Padlock"), IsShown("Sign")));
        visit.Tap("KitchenDoor/Sign");
        visit.Tap("KitchenDoor/Sign");      // too soon to close it again
        visit.Seconds(2.5);
        Assert.NotNull(visit.App.Scenes.FindObject("KitchenRoom"));
        var screen = visit.App.Scenes.Find<PlaysetCanvasController>()!;
        screen.ShowMenu(UIMenuStates.MenuState.PlaysetStickerSelectMenu, immediate: true);      // as after colouring
        screen.OnBack();
        visit.Seconds(2.5);
        Assert.Null(visit.App.Scenes.FindObject("KitchenRoom"));
        Assert.Equal("kitchen", visit.App.Scenes.Active.Name);

        bool IsShown(string part) => visit.App.Scenes.FindObject("KitchenDoor/" + part) != null;
    }
}
