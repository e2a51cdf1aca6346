namespace Orvane.Playset;

/// <summary>The props that a playset adds to its stage, in the order in which they are made.</summary>
public sealed class InteractableTemplates
{
    public List<Template> templates = [];
}
