/*
 * Groups the icon sets; there are none until some are assigned.
 */
namespace Wrenfield.AppIcons;

public sealed record AppIconCatalog
{
    public AppIconSet[] icons = [];
}
