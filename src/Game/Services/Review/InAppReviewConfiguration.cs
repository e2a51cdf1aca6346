namespace Wrenfield.Core;

/// <summary>Under which number a store on the web knows the program.</summary>
public sealed class InAppReviewConfiguration
{
    public string AppStoreId = "";
}
