namespace Orvane.UI;

public enum UITransitionType
{
    /// <summary>The next scene stands at the end of this step.</summary>
    Quick,

    /// <summary>The next scene comes behind the closed curtain.</summary>
    CrossFade,
}
