namespace Engine;

/// <summary>The engine's own classes that content may name. A line for each component and record.</summary>
public static class EngineTypes
{
    public static TypeRegistry AddEngine(this TypeRegistry types) => types
        .Add<AudioListener>()
        .Add<AudioMixer>()
        .Add<AudioMixerGroup>()
        .Add<AudioMixerLevel>()
        .Add<AudioMixerSnapshot>()
        .Add<AudioSource>()
        .AddFormat(AudioMixerGroup.Parse)
        .Add<Text>()
        .Add<Alphabet>()
        .Add<LetterShape>()
        .Add<AccentShape>()
        .Add<KerningPair>()
        .Add<Canvas>()
        .Add<CanvasGroup>()
        .Add<Image>()
        .Add<Mask>()
        .Add<EventSystem>()
        .Add<Button>()
        .Add<Toggle>()
        .Add<ToggleGroup>()
        .Add<Slider>()
        .Add<ScrollView>()
        .Add<Row>()
        .Add<Column>()
        .Add<Grid>()
        .Add<LayoutElement>()
        .Add<SizeFitter>()
        .AddFormat(Padding.Parse);
}
