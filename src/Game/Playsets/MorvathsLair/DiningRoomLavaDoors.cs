/*
 * Each answer to the trigger flips isOpen, plays the matching sound and slides both leaves between
 * their starting places and their open ones.
 */
namespace Orvane.Playset.MorvathsLair;

/// <summary>Two door leaves that slide apart and together.</summary>
public sealed class DiningRoomLavaDoors : TriggerableRoutine
{
    const string AudioIdOpen = "LavaDoorOpen", AudioIdClose = "LavaDoorClose";

    public Transform doorLeft = null!, doorRight = null!;

    /// <summary>Where they stand when open.</summary>
    public Vector3 leftEnd, rightEnd;
    public float animationTime = 2;

    Vector3 leftStart, rightStart;
    bool isOpen;

    /// <summary>
    /// The places the leaves have at the start count as closed.
    /// </summary>
    protected override void OnBegin() => (leftStart, rightStart) = (doorLeft.Position, doorRight.Position);

    protected override IEnumerator Answer() => SlideDoors();

    IEnumerator SlideDoors()
    {
        Object.Sounds?.Play(isOpen ? AudioIdClose : AudioIdOpen);
        isOpen = !isOpen;
        // isOpen is already flipped here: opening runs the share from 0 to 1, closing from 1 to 0.
        return Utils.DoActionForDuration(animationTime, share => Open(isOpen ? share : 1 - share));
    }

    void Open(float share) =>
        (doorLeft.Position, doorRight.Position) = (Vector3.Lerp(leftStart, leftEnd, share), Vector3.Lerp(rightStart, rightEnd, share));
}
