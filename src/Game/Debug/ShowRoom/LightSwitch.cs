namespace Orvane.Debugging;

/// <summary>Turns one value of all that bears a tag to and fro, as the lamps of a room do.</summary>
public sealed class LightSwitch : Component
{
    const float Seconds = .6f;

    readonly List<Properties> room = [];
    bool isOn;
    float level;

    public string Room = "", Property = "";
    public Vector3 Off, On;

    /// <summary>A property that says where the light is.</summary>
    public string PlaceProperty = "";
    public Vector3 Place;

    public void Flip()
    {
        isOn = !isOn;
        if (room.Count == 0)
        {
            room.AddRange(App.Scenes.FindTagged(Room).SelectMany(thing => thing.GetAll<Renderer>()).Select(renderer => renderer.Overrides));
        }
        if (PlaceProperty != "")
        {
            room.ForEach(values => values.Set(PlaceProperty, Place));
        }
        Tween.To(this, () => level, Show, isOn ? 1 : 0, Seconds);
    }

    void Show(float value)
    {
        level = value;
        var mixed = new Vector4(Vector3.Lerp(Off, On, level), 1);
        room.ForEach(values => values.Set(Property, mixed));
    }
}
