namespace Orvane;

/// <summary>Whether a scene takes the place of the others or comes beside them.</summary>
public enum SceneLoadMode { Single = 0, Additive = 1 }
