namespace Play.Tests;

/// <summary>Plays whose window must keep the focus, and that look at pixels: they come one after another, after the tours.</summary>
[CollectionDefinition(nameof(Alone), DisableParallelization = true)]
public sealed class Alone;
