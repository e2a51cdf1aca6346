namespace Orvane.Data;

/// <summary>What another thing brings along. It is shown in the colours of a body.</summary>
public sealed class DressUpImageEx : DressUpImage
{
    /// <summary>The page id of that body.</summary>
    public string RelationImagePath = "";

    public override bool IsValid() => base.IsValid() && RelationImagePath != "";
}
