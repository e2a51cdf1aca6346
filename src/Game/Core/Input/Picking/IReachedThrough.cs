namespace Orvane.Inputs;

/// <summary>A thing that fingers reach through, unless it is a target too: an empty seat means nothing to them, what stands behind it does.</summary>
public interface IReachedThrough;
