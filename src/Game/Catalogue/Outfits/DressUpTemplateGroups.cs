namespace Orvane.Data;

/// <summary>Everything that can be dressed: themes, their characters, and the bodies of each.</summary>
public sealed class DressUpTemplateGroups
{
    public List<DressUpTemplateData> Datas = [];
}

/// <summary>A theme. Its name is the first part of its bodies' page ids.</summary>
public sealed class DressUpTemplateData
{
    public string Name = "";
    public DressUpTemplates? Data;
}

public sealed class DressUpTemplates
{
    public List<DressUpCharacter> Characters = [];
}

public sealed class DressUpCharacter
{
    public string Name = "";

    /// <summary>The first one is the character's usual body.</summary>
    public List<DressUpCharacterVariant> Characters = [];
}

/// <summary>A body that can be dressed.</summary>
public sealed class DressUpCharacterVariant
{
    /// <summary>Its page id.</summary>
    public string ColoringImagePath = "";
}
