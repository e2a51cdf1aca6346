/*
 * Sends a mouse from hole to hole. Each hole's hit box reports its tap to OnMouseHoleTap, which
 * picks the goal and hands it to the agent; OnTick sets the state back to Idle once the agent has
 * no path left. While Moving, agentTargetHole is the hole ahead, and while Idle the one it sits
 * in.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>A mouse that runs to whichever of its holes is tapped. Found at home, it moves out.</summary>
public sealed class MouseInteractable : Component
{
    const string mouseSoundID = "mouse_squeek";

    public enum State { Idle, Moving }

    public sealed class MouseHole
    {
        public TappableInteractable hitBox = null!;

        /// <summary>In the world: where it sits inside.</summary>
        public Vector3 innerPosition;
    }

    public List<MouseHole> mouseHoles = [];
    public int initialMouseHole;
    public WayAgent mouseAgent = null!;

    /// <summary>The ways that it may take.</summary>
    public WayNet navMeshData = null!;

    State agentState = State.Idle;
    int agentTargetHole;

    public State CurrentState => agentState;

    protected override void OnBegin()
    {
        mouseAgent.Net = navMeshData;
        agentTargetHole = initialMouseHole;
        mouseAgent.Transform.WorldPosition = mouseAgent.Destination = mouseHoles[initialMouseHole].innerPosition;
        mouseHoles.ForEach(hole => hole.hitBox.Tapped.AddListener(OnMouseHoleTap));
    }

    protected override void OnTick()
    {
        if (agentState == State.Moving && !mouseAgent.HasPath)
        {
            agentState = State.Idle;
        }
    }

    void OnMouseHoleTap(SceneObject tapObject)
    {
        int hole = mouseHoles.FindIndex(hole => hole.hitBox.Object == tapObject);
        if (hole == agentTargetHole && agentState == State.Idle)
        {
            // Draws from one number fewer than there are holes and moves up whatever is not below
            // the present hole, which thus can't come out: of 4 holes with the mouse in 1, the
            // draws 0, 1, 2 become 0, 2, 3.
            int other = App.Random.Next(mouseHoles.Count - 1);
            hole = other < hole ? other : other + 1;
        }
        (agentState, agentTargetHole) = (State.Moving, hole);
        mouseAgent.Destination = mouseHoles[hole].innerPosition;
        Object.Sounds?.Play(mouseSoundID);
    }
}
