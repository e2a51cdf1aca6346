/*
 * Registers the engine's classes by name, so that content can create them and set their fields,
 * and adds two value formats.
 */
namespace Engine;

/// <summary>The engine's own classes that content may name. A line for each component and record.</summary>
public static class EngineTypes
{
    /// <summary>
    /// A class needs a parameterless constructor to be added. If its short name is already taken by
    /// another class, that short name then finds neither, and content has to write the full name.
    /// </summary>
    public static TypeRegistry AddEngine(this TypeRegistry types) => types.AddGraphics()
        .Add<AccentShape>()
        .Add<Alphabet>()
        .Add<AudioListener>()
        .Add<AudioMixer>()
        .Add<AudioMixerGroup>()
        .Add<AudioMixerLevel>()
        .Add<AudioMixerSnapshot>()
        .Add<AudioSource>()
        .Add<Button>()
        .Add<Canvas>()
        .Add<CanvasGroup>()
        .Add<Column>()
        .Add<EventSystem>()
        .Add<Grid>()
        .Add<Image>()
        .Add<KerningPair>()
        .Add<LayoutElement>()
        .Add<LetterShape>()
        .Add<Mask>()
        .Add<Row>()
        .Add<ScrollView>()
        .Add<SizeFitter>()
        .Add<Slider>()
        .Add<Text>()
        .Add<Toggle>()
        .Add<ToggleGroup>()
        .AddFormat(AudioMixerGroup.Parse)
        .AddFormat(Padding.Parse);
}
