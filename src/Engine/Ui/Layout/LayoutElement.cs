namespace Engine;

/// <summary>What an object wants of the layout around it, beside or instead of what its picture or text would like.</summary>
public sealed class LayoutElement : LayoutPart
{
    bool ignoresLayout;
    float preferredWidth = -1, preferredHeight = -1, flexibleWidth, flexibleHeight;

    /// <summary>Stays where it is; the others close up.</summary>
    public bool IgnoresLayout { get => ignoresLayout; set => Change(ref ignoresLayout, value); }

    /// <summary>-1: as its contents like it.</summary>
    public float PreferredWidth { get => preferredWidth; set => Change(ref preferredWidth, value); }
    public float PreferredHeight { get => preferredHeight; set => Change(ref preferredHeight, value); }

    /// <summary>Its share of the room that is left over, compared with the others'.</summary>
    public float FlexibleWidth { get => flexibleWidth; set => Change(ref flexibleWidth, value); }
    public float FlexibleHeight { get => flexibleHeight; set => Change(ref flexibleHeight, value); }
}
