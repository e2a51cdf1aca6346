namespace Orvane.Playset;

/// <summary>What content may name of the kit from which the props of all playsets are put together.</summary>
public static class PropKitTypes
{
    public static TypeRegistry AddPropKit(this TypeRegistry types)
    {
        LayerMaskIds.Name();
        return types
            .Add<InteractableLayersSetup>()
            .Add<InteractableTemplates>()
            .Add<TappableInteractable>()
            .Add<TappableInteractableHighlight>();
    }
}
