/*
 * Pairs each texture property of AppIconSet with its icon property by reflection, and compares the
 * pixels with the names, the file names and the declared size and scale.
 */
namespace Game.Tests.Outreach;

public sealed class AppIconTests
{
    [Fact]
    public void Each_icon_is_as_large_as_its_name_says_and_as_the_store_is_told()
    {
        var set = new AppIconSet { name = "Star", appStore = new Texture(4, 4) };
        var sizes = typeof(AppIconSet).GetProperties().Where(property => property.PropertyType == typeof(Texture)).ToArray();
        Assert.Equal(set.Icons, sizes.Select(IconBeside));
        // Leaves out the first, the store picture, which is the 4 by 4 texture made above.
        foreach (var size in sizes[1..])
        {
            var (texture, icon) = ((Texture)size.GetValue(set)!, IconBeside(size)!);
            Assert.EndsWith($"{texture.Width}x{texture.Height}Texture", size.Name);
            Assert.EndsWith($"-{texture.Width}.png", icon.fileName);
            Assert.Equal(texture.Size, icon.size * (int)icon.scale);
        }

        AppIcon? IconBeside(System.Reflection.PropertyInfo size) =>
            (AppIcon?)typeof(AppIconSet).GetProperty(size.Name.Replace("Texture", "Icon"))!.GetValue(set);
    }
}
