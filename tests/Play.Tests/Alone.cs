namespace Play.Tests;

/// <summary>Plays that look at the clock: they come one after another, after all others.</summary>
[CollectionDefinition(nameof(Alone), DisableParallelization = true)]
public sealed class Alone;
