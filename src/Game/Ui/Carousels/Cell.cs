namespace Orvane.UI.Carousels;

/// <summary>Shows one banner of a <see cref="FeaturedCarousel"/>. Its animation "scroll" says how it looks at each place of the track.</summary>
public sealed class Cell : Component
{
    public Animator animator = null!;
    public Text message = null!;

    /// <summary>What the words stand on; away when there are none.</summary>
    public SceneObject label = null!;
    public Image image = null!;
    public Button button = null!;
    public SceneObject freeIndicator = null!;

    float currentPosition;

    /// <summary>Of its banner.</summary>
    public int Index { get; private set; }

    public void UpdateContent(int index, CarouselItemModel itemData)
    {
        Index = index;
        message.Value = itemData.Message;
        label.ActiveSelf = itemData.Message != "";
        image.Texture = itemData.Sprite;
        freeIndicator.ActiveSelf = itemData.IsFree;
    }

    /// <param name="position">0 to 1 from left to right.</param>
    public void UpdatePosition(float position)
    {
        currentPosition = position;
        animator.Speed = 0;
        if (animator.IsActive)
        {
            animator.Play("scroll", position);
        }
    }

    protected override void OnActivate() => UpdatePosition(currentPosition);
}
