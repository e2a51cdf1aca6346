namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>A button of the sheet. That of an instrument has a splash of its colour behind it while the child paints with it.</summary>
public sealed class MusicUIButton : Button
{
    /// <summary>Of an instrument: its slot.</summary>
    public int buttonIndex;
    public ButtonType buttonType;

    /// <summary>What the face shows; that of an instrument comes with the page.</summary>
    public Texture? normal, selected, pause;
    public Image picture = null!;
    public Image? splatter, outline;

    public void InitializeInstrument(Color colour) => splatter!.Color = outline!.Color = colour;

    public void SelectInstrument(Texture splash)
    {
        splatter!.Texture = splash;
        splatter.Object.ActiveSelf = true;
        App.Tweens.Kill(splatter.Rect);
        splatter.Rect.Scale = Vector3.One;
        splatter.Rect.PunchScale(new Vector3(.15f), .3f, perSecond: 4);
    }

    public void DeselectInstrument() => splatter!.Object.ActiveSelf = false;

    public void OnNotePlayed()
    {
        App.Tweens.Kill(Transform);
        Transform.ShakeScale(.06f, new Vector3(.1f)).Then(ResetScale);
    }

    public void ResetScale() => Transform.Scale = Vector3.One;
}
