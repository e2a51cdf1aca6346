using System.Globalization;
using System.Xml.Linq;

namespace ContentTool;

/// <summary>
/// What makes a drawing look like cut paper. It gets those of these filters that it names and doesn't bring along itself, so that a softer
/// shadow is changed here and not in every drawing.
/// </summary>
static class PaperFilters
{
    /// <summary>An attribute of the whole drawing: how soft its shadows "cut" are, in its own units.</summary>
    const string Softness = "data-cut";

    /// <summary>Grain, with a light edge above and a dark one below.</summary>
    const string Rim = """
        <filter id="rim" x="-10%" y="-10%" width="120%" height="120%" color-interpolation-filters="sRGB">
          <feTurbulence type="fractalNoise" baseFrequency=".09 .13" numOctaves="4" seed="7" result="n"/>
          <feColorMatrix in="n" type="matrix" values="0 0 0 0 1  0 0 0 0 .98  0 0 0 0 .92  2.6 0 0 0 -1.22" result="w"/>
          <feComposite in="w" in2="SourceAlpha" operator="in" result="gr"/>
          <feOffset in="SourceAlpha" dx="2" dy="3.5" result="o1"/><feComposite in="SourceAlpha" in2="o1" operator="out" result="e1"/>
          <feFlood flood-color="#FFF9EC" flood-opacity=".5"/><feComposite in2="e1" operator="in" result="hi"/>
          <feOffset in="SourceAlpha" dx="-2" dy="-3.5" result="o2"/><feComposite in="SourceAlpha" in2="o2" operator="out" result="e2"/>
          <feFlood flood-color="#4A2C40" flood-opacity=".16"/><feComposite in2="e2" operator="in" result="lo"/>
          <feMerge><feMergeNode in="gr"/><feMergeNode in="lo"/><feMergeNode in="hi"/></feMerge>
        </filter>
        """;

    const string AroundIt = """x="-40%" y="-40%" width="180%" height="190%" """;

    public static void AddTo(Drawing drawing)
    {
        var root = drawing.Xml.Root!;
        var named = root.Descendants().Attributes("filter").Select(a => a.Value).ToHashSet();
        if (named.Count == 0)
        {
            return;
        }
        var own = root.Descendants(Drawing.Svg + "filter").Select(f => (string?)f.Attribute("id")).ToHashSet();
        decimal softness = drawing.Numbers(Softness) is [var set] ? (decimal)set : 5;
        string[] missing =
        [
            .. from filter in new (string Name, string Text)[]
            {
                ("rim", Rim),
                ("cut", Shadow("cut", AroundIt, softness, softness * 1.2m, .34m)),
                ("cut-s", Shadow("cut-s", AroundIt, 2.5m, 3, .3m)),
                ("cut-m", Shadow("cut-m", AroundIt, 8, 11, .3m)),
                ("cut-l", Shadow("cut-l", AroundIt, 16, 20, .32m)),
                ("cut-card", Shadow("cut-card", """filterUnits="userSpaceOnUse" x="-10" y="-10" width="1044" height="1044" """, 9, 10, .3m)),
            }
            where named.Contains($"url(#{filter.Name})") && !own.Contains(filter.Name)
            select filter.Text,
        ];
        if (missing.Length > 0)
        {
            root.AddFirst(XElement.Parse($"<defs xmlns=\"{Drawing.Svg}\">{string.Concat(missing)}</defs>"));
        }
    }

    /// <summary>The shadow of a piece of paper on what lies below it.</summary>
    static string Shadow(string name, string area, decimal softness, decimal below, decimal strength) => string.Create(CultureInfo.InvariantCulture, $"""
        <filter id="{name}" {area}color-interpolation-filters="sRGB">
          <feGaussianBlur in="SourceAlpha" stdDeviation="{softness}" result="b"/><feOffset in="b" dx="0" dy="{below}" result="bo"/>
          <feFlood flood-color="#4A2C40" flood-opacity="{strength}"/><feComposite in2="bo" operator="in" result="sh"/>
          <feMerge><feMergeNode in="sh"/><feMergeNode in="SourceGraphic"/></feMerge>
        </filter>
        """);
}
