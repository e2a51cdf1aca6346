namespace Orvane.Outreach;

/// <summary>A link that tells the program to do something.</summary>
public abstract class DeepLink
{
    protected DeepLinksParameters _params = [];

    public void SetParameters(DeepLinksParameters parameters) => _params = parameters;

    /// <summary>Called once, when the parameters are set.</summary>
    public virtual void Initialize() { }

    public abstract void Execute();

    /// <summary>Whoever wrote the link, a grown-up decides whether it leads out of the program.</summary>
    protected static void AskGrownUp(Action onPass) => GetService<IAgeGateService>()?.ShowAgeGate(message =>
    {
        if (string.Equals(message, "success", StringComparison.OrdinalIgnoreCase))
        {
            onPass();
        }
    });
}
