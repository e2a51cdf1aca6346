namespace Wrenfield.AnnouncementsUI;

/// <summary>Colours as web pages write them: "#0A6382", "#08F", or by name.</summary>
static class HtmlColor
{
    public static bool TryParse(string text, out Color color)
    {
        if (Color.TryParse(text, out color))
        {
            return true;
        }
        var named = System.Drawing.Color.FromName(text);
        color = Color.FromBytes(named.R, named.G, named.B);
        return named is { IsKnownColor: true, IsSystemColor: false };
    }
}
