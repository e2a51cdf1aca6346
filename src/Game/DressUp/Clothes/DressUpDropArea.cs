namespace Orvane.DressUp;

/// <summary>What is dropped here is put on, unless a <see cref="DressUpDropAreaBlocker"/> lies there too.</summary>
public sealed class DressUpDropArea : Component
{
    public void OnItemDropped(DressUpCharacterVariantView button) => Log.Detail($"Item {button.Object.Name} dropped in {Object.Name}");

    /// <returns>The area at a place on the screen, or null.</returns>
    public static DressUpDropArea? At(System.Numerics.Vector2 pixel)
    {
        var hits = new List<Graphic>();
        App.Current.Ui.HitsAt(pixel, hits);
        return hits.Exists(hit => hit.Object.GetAbove<DressUpDropAreaBlocker>() != null) ? null
            : hits.Select(hit => hit.Object.GetAbove<DressUpDropArea>()).FirstOrDefault(area => area != null);
    }
}
