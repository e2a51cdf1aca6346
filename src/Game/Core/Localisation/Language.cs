namespace Orvane;

public sealed class Language
{
    /// <summary>What it calls itself: who looks for it may not read any other.</summary>
    public string Name = "";

    /// <summary>"de", "en-US": also the name of its file of terms.</summary>
    public string Code = "";
}
