namespace Wrenfield.Core;

/// <summary>Shows the support identifier on the text beside it, as it is when the label appears.</summary>
public sealed class SupportIdentifierController : Component
{
    protected override void OnBegin()
    {
        if (Object.Get<Text>() is { } label)
        {
            label.Value = SupportIdentifierService.GetUUID();
        }
    }
}
