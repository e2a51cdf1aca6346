using Wrenfield.Messaging;

namespace Orvane.UI;

/// <summary>Content that the home screen is to open by itself. At most one waits.</summary>
public sealed class ContentRequestBroadcast : SimpleBroadcast
{
    public const string channel = "ContentRequestBroadcastChannel";

    public string ContentId = "";
    public FeaturedContentType ContentType;
    public ContentRequestOrigin Origin;
}
