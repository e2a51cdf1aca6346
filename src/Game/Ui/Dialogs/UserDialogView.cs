/*
 * Puts a question and reports the answer once as a DialogResult. InitializeView sets the text and
 * decides which buttons are seen; the same buttons value later decides what a press means. Both
 * answers go through DismissDialog to Close, which ignores a second one.
 */
namespace Orvane.UI;

/// <summary>A question with two answers or one.</summary>
public class UserDialogView : ModalView
{
    public Text? textComponent;
    public SceneObject positiveButton = null!, negativeButton = null!;
    public SceneObject? continueButton;

    /// <summary>
    /// CloudSaveConflictDialogView sets these two itself, without InitializeView.
    /// </summary>
    protected DialogButtonOptions buttons;
    protected Action<DialogResult>? callback;

    /// <summary>
    /// Set in OnBegin; CanGoBack stays false until ImpatientSeconds have passed since then.
    /// </summary>
    double openedAt;

    /// <summary>Who presses the back key twice has not read the question that the first press brought: a furnished room would be gone unseen.</summary>
    public override bool CanGoBack => App.Clock.Time - openedAt >= IHardwareButtonService.ImpatientSeconds;

    public void InitializeView(string text, DialogButtonOptions buttons, Action<DialogResult>? onResult)
    {
        textComponent?.Value = text;
        DialogPicture.ShowFor(Object, text);
        callback = onResult;
        this.buttons = buttons;
        // Ok alone shows only continueButton; every other choice shows the pair.
        positiveButton.ActiveSelf = negativeButton.ActiveSelf = buttons != DialogButtonOptions.Ok;
        continueButton?.ActiveSelf = buttons == DialogButtonOptions.Ok;
        if (buttons == DialogButtonOptions.OkCancel)
        {
            Relabel(positiveButton, "Ok");
            Relabel(negativeButton, "Cancel");
        }
    }

    /// <summary>
    /// YesNo and NoYes give Yes, Ok and OkCancel give Ok.
    /// </summary>
    public void PositiveButtonPressed() =>
        DismissDialog(buttons is DialogButtonOptions.YesNo or DialogButtonOptions.NoYes ? DialogResult.Yes : DialogResult.Ok);

    public void NegativeButtonPressed()
    {
        // The back key lands here too, so it can't close a dialog that has only Ok.
        if (buttons != DialogButtonOptions.Ok)
        {
            DismissDialog(buttons == DialogButtonOptions.OkCancel ? DialogResult.Cancel : DialogResult.No);
        }
    }

    public override void BackButton() => NegativeButtonPressed();

    public void DismissDialog(DialogResult result) => Close(() => callback?.Invoke(result));

    protected override void OnBegin()
    {
        openedAt = App.Clock.Time;
        RegisterHardwareButtonListener();
    }

    static void Relabel(SceneObject button, string label)
    {
        button.GetBelow<Localize>()?.Term = "";
        button.GetBelow<Text>()?.Value = label;
    }
}
