/*
 * Shows one icon for each entry of the dress-up menu and opens the clothes of the one that is
 * tapped. Icons are made once and kept between visits; only their tap actions are set on showing
 * and cleared on hiding. An icon knows its entry by index alone, so the entries must keep their
 * order while the icons exist.
 */
using static Orvane.Menus.MenuServices;
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>The dress-up tab: all characters in a row. One that is tapped goes to its clothes, in the outfit that it wore last.</summary>
public sealed class DressUpCanvas : HubScreen
{
    public Template circleIconTemplate = null!;
    public SnappingScrollRect scrollRect = null!;
    public RectTransform block = null!;

    readonly List<DressUpCharacterCircleIcon> circleIconList = [];

    static List<DressUpMenuAssetData> Menu => OrvaneDataService.Instance.GetAllDressUpMenuData();

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        SetupDressUpButtons();
        SlideIn(block, FromTheRight, .5f).With(Ease.OutCubic);
        StartRoutine(ShowTheFirst());
    }

    public override void HideMenu(float transitionTime)
    {
        base.HideMenu(transitionTime);
        // An icon ducks for a quarter of a second before it calls its action, so a tap just before
        // hiding would otherwise still open the clothes.
        circleIconList.ForEach(static icon => icon.OnTapAction = null);
    }

    void SetupDressUpButtons()
    {
        // Starts after the icons that exist: with 5 icons and 7 entries only 5 and 6 are made, and
        // usually none on a later visit.
        for (int i = circleIconList.Count; i < Menu.Count; i++)
        {
            var icon = circleIconTemplate.Instantiate(scrollRect.Content!.Object).Get<DressUpCharacterCircleIcon>()!;
            icon.Object.Name = "Character_" + Menu[i].name;
            icon.Show(Menu[i].icon, Menu[i].dressUpCharacterVariant?.Body);
            icon.VarientIndex = i;
            circleIconList.Add(icon);
        }
        circleIconList.ForEach(icon => icon.OnTapAction = () => OnCharacterVarientSelect(icon.VarientIndex));
    }

    void OnCharacterVarientSelect(int index)
    {
        if (Menu[index].dressUpCharacterVariant?.Body is not { } body)
        {
            Log.Error($"DressUpCanvas::OnCharacterVarientSelect - there is no page for '{Menu[index].id}'");
            return;
        }
        ReportTap("dressupIcon_" + body.StickerID.Split('.')[^1]);
        scrollRect.Object.Get<IdleSweep>()!.Rest();
        // The tap on a locked character is reported and rests the sweep, but goes no further.
        if (body.IsColoringLocked)
        {
            return;
        }
        SystemSFX.Dressup_Selection_Tab_Tap_Option.Play();
        _canvasController.ShowClothes(index, MenuState.MainDressUpSelectMenu);
    }

    IEnumerator ShowTheFirst()
    {
        yield return Wait.EndOfFrame;
        scrollRect.Object.Get<IdleSweep>()!.ShowItem(0);
    }
}
