using System.Numerics;
using Orvane.Audio;
using Orvane.Data;
using Orvane.UI;
using Orvane.UI.Common;

namespace Orvane.Menus;

/// <summary>Pages as sheets of paper with their marks, in the recycling list of this object. The row, the grid and the gallery each have one.</summary>
public sealed class PageList : Component
{
    const string ButtonTemplate = "Templates/UI/ColoringPageSelectButton";
    const int MenuPoolSizeEven = 34, MenuPoolSizeOdd = 35;
    static readonly Vector2 AlternativeGridSize = new(250, 250);

    List<IRuntimeStickerData> pages = [];
    Action<IRuntimeStickerData, ColoringPageSelectButton>? onTap;

    public RecyclingLoadOnDemandButtonScrollRect ScrollRect => Object.Get<RecyclingLoadOnDemandButtonScrollRect>()!;
    public Grid Grid => ScrollRect.Content!.Object.Get<Grid>()!;

    /// <param name="tap">Hears of a page when it is on this machine: others are fetched first.</param>
    public void Show(List<IRuntimeStickerData> listed, Action<IRuntimeStickerData, ColoringPageSelectButton> tap)
    {
        (pages, onTap) = (listed, tap);
        (Grid as FillingGrid)?.Hold(pages.Count, AlternativeGridSize);
        CallLater(App.Assets.ReleaseUnused, 2 * Clock.StepSeconds);     // by then the sheets of the list before are gone
        if (pages.Count == 0 || App.Assets.Load<Template>(ButtonTemplate) is not { } template)
        {
            ScrollRect.CleanContent();
            return;
        }
        ScrollRect.Init(pages.Count % 2 == 0 ? MenuPoolSizeEven : MenuPoolSizeOdd, pages.Count, () => Make(template), Bind, Object.Get<LoadOnDemandController>()!);
    }

    LoadOnDemandButton Make(Template template)
    {
        var button = template.Instantiate(ScrollRect.Content!.Object).Get<LoadOnDemandButton>()!;
        button.Object.Get<Button>()!.Clicked.Add(() => OnColoringPageButton(pages[button.index], button.Object.Get<ColoringPageSelectButton>()!));
        return button;
    }

    void Bind(LoadOnDemandButton button, int index)
    {
        var page = pages[index];
        button.Object.Name = page.StickerID;
        button.ResetItem(index, Object.Get<LoadOnDemandController>()!, OnButtonLoaded, page, UIMenuStates.MenuState.MainColoringPageSelectMenu);
        button.RefreshAssetBundleDownloadData();
        var marks = button.Object.Get<ColoringPageSelectButton>()!;
        marks.ResetItem();
        marks.EnableShine(page.StickerID == OrvaneDataService.Instance.GetLastColouredPageID());
    }

    void OnButtonLoaded(SceneObject button, string stickerID)
    {
        var marks = button.Get<ColoringPageSelectButton>()!;
        bool isReward = stickerID == App.Settings.GetText(SettingsStoreKeys.NewColouringUnlockedId);
        marks.rewardIcon.ActiveSelf = isReward;
        marks.SetAsNew(!isReward && OrvaneDataService.Instance.GetStickerData(stickerID) is { IsColoringPageNewlyUnlocked: true });     // both have the same corner
    }

    void OnColoringPageButton(IRuntimeStickerData page, ColoringPageSelectButton button)
    {
        if (!StickerData.IsAssetBundleAvailable(page))
        {
            SystemSFX.UI_Button_Press_V2.Play();
            WayToContent.Open(page.AssetBundleName, () => onTap?.Invoke(page, button));
            return;
        }
        onTap?.Invoke(page, button);
        WayToContent.FetchMeanwhile(page.AssetBundleName);
    }
}
