namespace Orvane.Debugging;

/// <summary>Starts the banners, and works the snapping row for the buttons beside it.</summary>
public sealed class ListShelf : Component
{
    public FeaturedCarousel Carousel = null!;
    public List<CarouselItemModel> Banners = [];
    public SnappingScrollRect Row = null!;

    int point;

    public void Sweep() => Row.StartAutoScroll(1, duration: 3, pauseDuration: 1);

    public void SnapOn()
    {
        Row.StopAutoScroll();
        Row.SetSnappingPositions(Row.Content!.Object.Children.Count);
        Row.SnapTo(point = Row.HorizontalPosition > .999f ? 0 : point + 1);
    }

    protected override void OnBegin() => Carousel.InitializeCarousel(Banners, null);
}
