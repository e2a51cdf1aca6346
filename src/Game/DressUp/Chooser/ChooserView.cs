namespace Orvane.DressUp;

/// <summary>One of the views of the chooser: a row of buttons. What is chosen sounds first, and nothing else can be chosen meanwhile.</summary>
public abstract class ChooserView : MenuController
{
    public DressUpSelectMenuController dressupMainMenu = null!;
    public ScrollView scroll = null!;
    public Template buttonTemplate = null!;

    readonly List<SceneObject> buttons = [];
    bool isSelcted;

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        isSelcted = false;
        scroll.HorizontalPosition = 0;
    }

    /// <summary>Leaves the view.</summary>
    public void OnBackButton()
    {
        SystemSFX.UI_Button_Press.Play();
        HideMenu(0);
        GoBack();
    }

    public override void BackButton() => OnBackButton();

    protected abstract void GoBack();

    /// <summary>As many buttons as are wanted, and no more to be seen.</summary>
    protected IReadOnlyList<SceneObject> Buttons(int count)
    {
        while (buttons.Count < count)
        {
            buttons.Add(buttonTemplate.Instantiate(scroll.Content!.Object));
        }
        for (int i = 0; i < buttons.Count; i++)
        {
            buttons[i].ActiveSelf = i < count;
        }
        return buttons[..count];
    }

    protected void Choose(Action go)
    {
        if (!isSelcted)
        {
            isSelcted = true;
            StartRoutine(Leave(go));
        }
    }

    IEnumerator Leave(Action go)
    {
        SystemSFX.StickerBook_Edit_Exit.Play();
        yield return Wait.Seconds(GetService<IAudioManagementService>()?.SystemSFXLength(SystemSFX.StickerBook_Edit_Exit) ?? 0);
        CallLater(go, 0);       // not from within: the view goes, and its routines with it
        HideMenu(0);
    }
}
