/*
 * Shows a text with a matching picture and holds the back key from InitializeView on.
 * userCanDismiss decides everything else: if it is false, CloseDialog does nothing, and the view
 * goes only when somebody destroys it.
 */
namespace Orvane.UI;

/// <summary>A notice, or the loading overlay, which only the program can take away.</summary>
public class DialogView : ModalView
{
    public Text? textComponent;
    public bool userCanDismiss = true;

    Action? callback;

    public void InitializeView(string text, Action? onDismissed, bool userCanDismiss)
    {
        RegisterHardwareButtonListener();
        textComponent?.Value = text;
        DialogPicture.ShowFor(Object, text);
        callback = onDismissed;
        this.userCanDismiss = userCanDismiss;
    }

    public void CloseDialog()
    {
        if (userCanDismiss)
        {
            Close(callback);
        }
    }

    protected override bool IsForFamily => userCanDismiss;

    public override bool CanGoBack => userCanDismiss;

    public override void BackButton() => CloseDialog();

    public void PopListenerContext() => UnregisterHardwareButtonListener();

    protected override void OnTeardown()
    {
        // Such a view never gets through CloseDialog to Close, which would give up the back key,
        // so that happens here.
        if (!userCanDismiss)
        {
            PopListenerContext();
        }
        base.OnTeardown();
    }
}
