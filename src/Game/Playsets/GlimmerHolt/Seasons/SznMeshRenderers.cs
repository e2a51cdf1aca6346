namespace Orvane.Playset;

/// <summary>Lists what follows the season.</summary>
public sealed class SznMeshRenderers : Component
{
    public objsToSwitchMat[] MaterialSwitches = [];
    public objsToSwitchPS[] particleSwitches = [];
}
