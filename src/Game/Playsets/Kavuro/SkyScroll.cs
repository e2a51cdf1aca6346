namespace Orvane.Playset.Kavuro;

/// <summary>The clouds over the savanna.</summary>
public sealed class SkyScroll : CloudScroller;
