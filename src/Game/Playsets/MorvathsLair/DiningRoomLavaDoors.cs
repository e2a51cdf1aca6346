namespace Orvane.Playset.MorvathsLair;

/// <summary>Two door leaves that slide apart and together.</summary>
public sealed class DiningRoomLavaDoors : Component
{
    const string AudioIdOpen = "LavaDoorOpen", AudioIdClose = "LavaDoorClose";

    public TappableInteractable[] triggers = [];
    public Transform doorLeft = null!, doorRight = null!;

    /// <summary>Where they stand when open.</summary>
    public Vector3 leftEnd, rightEnd;
    public float animationTime = 2;

    Vector3 leftStart, rightStart;
    bool isAnimating, isOpen;

    protected override void OnCreate() => triggers.AddTapListener(OnTapped);

    protected override void OnBegin() => (leftStart, rightStart) = (doorLeft.Position, doorRight.Position);

    void OnTapped()
    {
        if (!isAnimating)
        {
            StartRoutine(SlideDoors());
        }
    }

    IEnumerator SlideDoors()
    {
        isAnimating = true;
        Object.Sounds?.Play(isOpen ? AudioIdClose : AudioIdOpen);
        isOpen = !isOpen;
        yield return Utils.DoActionForDuration(animationTime, share => Open(isOpen ? share : 1 - share));
        isAnimating = false;
    }

    void Open(float share) =>
        (doorLeft.Position, doorRight.Position) = (Vector3.Lerp(leftStart, leftEnd, share), Vector3.Lerp(rightStart, rightEnd, share));
}
