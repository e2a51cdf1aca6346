namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>A note on the sheet: the print of a finger that has become a bird.</summary>
public sealed class Thumbprint(Image img, int instrumentSlot, int column, int row)
{
    public readonly Image img = img;
    public readonly int instrumentSlot = instrumentSlot, column = column, row = row;

    public bool IsAt(int column, int row) => this.column == column && this.row == row;

    public void Bounce()
    {
        App.Current.Tweens.Kill(img.Rect);
        img.Rect.Scale = Vector3.One;
        img.Rect.PunchScale(new Vector3(.25f), .4f, perSecond: 3);
    }

    public void Vanish()
    {
        App.Current.Tweens.Kill(img.Rect);
        img.Rect.ScaleTo(0, .1f).Then(img.Object.Destroy);
    }
}
