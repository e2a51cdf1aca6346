namespace Orvane.Data;

/// <summary>What can lie on a dressed character. The first four are chosen by the child; messages carry the number.</summary>
public enum DressKind
{
    cloth, shoe, accessory, cap,

    /// <summary>Comes and goes with another thing: the hand that closes round what is held.</summary>
    ex,
    body,
}
