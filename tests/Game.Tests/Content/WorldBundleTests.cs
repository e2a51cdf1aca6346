/*
 * Travels from the main menu to a world and back, and checks through the list of open bundles and
 * a weak reference that the world's bundle is open only during the stay and that its assets can
 * then be collected.
 */
using System.Runtime.CompilerServices;
using Game.Tests.Playset;

namespace Game.Tests.Content;

public class WorldBundleTests
{
    const string World = "dustmere";

    [Fact]
    public void A_world_opens_its_bundle_with_its_music_and_gives_both_back_when_the_child_is_home_again()
    {
        using var visit = new Visit(SceneNames.MainMenu);
        var audio = AudioManagementService.Instance;
        Assert.Empty(visit.App.Assets.Bundles.Open);

        WayOut.LeaveFor(WayToPlayset.QueueDirectly(World)!, World, fadeSeconds: .25f);
        visit.Seconds(3);
        Assert.Equal(World, audio.GetCurrentPersistentSource()?.Object.Name);
        var stage = Opened(visit);

        WayOut.LeaveFor(SceneNames.MainMenu, "mainmenu_music", fadeSeconds: .25f);
        visit.Seconds(3);
        Assert.Empty(visit.App.Assets.Bundles.Open);
        // The weak reference dies only if nothing holds the assets any more, so this method must
        // not keep them in a local.
        GC.Collect();
        Assert.False(stage.IsAlive);
    }

    /// <summary>By itself, so that nothing of it stays on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Opened(Visit visit) => new(Assert.Single(visit.App.Assets.Bundles.Open, bundle => bundle.Name == "playset_" + World).Assets);
}
