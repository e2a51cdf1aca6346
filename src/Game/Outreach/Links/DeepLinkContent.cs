namespace Orvane.Outreach;

/// <summary>"open?scope=content" opens content of the program. Its query says which, and <see cref="DeepLinkingContentBroadcaster"/> sees to it.</summary>
public sealed class DeepLinkContent : DeepLink
{
    public override void Execute() { }
}
