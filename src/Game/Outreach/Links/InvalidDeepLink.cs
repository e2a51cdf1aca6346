/*
 * Stands for an unknown command, so Parse's callers can execute the result unchecked.
 */
namespace Orvane.Outreach;

public sealed class InvalidDeepLink : DeepLink
{
    public override void Execute() => Log.Error("Invalid Deep Link - check logs for more details");
}
