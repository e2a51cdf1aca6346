namespace Orvane.Data;

/// <summary>A thing to wear.</summary>
public class DressUpImage
{
    public string id = "";

    /// <summary>Its number in the names of cards that are cut for what is worn.</summary>
    public int SerialNo;

    /// <summary>No card was cut for it alone.</summary>
    public bool isNotAffectOutline;

    /// <summary>Its page id.</summary>
    public string ColoringImagePath = "";

    /// <summary>The higher, the further in front.</summary>
    public int Layer;

    /// <summary>The part of the sheet that it takes, 0 to 1 from the lower left corner.</summary>
    public Area range;

    /// <summary>What brings its middle to the middle of the sheet: x to the right, y down, in units of its drawing.</summary>
    public Area rectPositionOffset;
    public ColoringZoomData? coloringZoomData;

    /// <summary>Of the sheet, where the thing is shown alone.</summary>
    public float scale = 1;

    /// <summary>The extra that comes with it; empty for none.</summary>
    public string ExId = "";

    public virtual bool IsValid() => id != "" && ColoringImagePath != "";
}
