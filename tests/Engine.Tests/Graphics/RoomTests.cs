/*
 * Checks which room's floor a thing's shadow falls on. Three rooms are set up at different
 * heights, depths and widths, then SceneRenderer.Look assigns Room to the thing, and the result is
 * compared by name, with null for no room.
 */
using System.Numerics;

namespace EngineTests;

public sealed class RoomTests : IDisposable
{
    readonly TestApp test = new();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("on the floor of the upper room", 0, 3.9f, .5f, 0, "Upper")]
    [InlineData("carried, high in the lower room", 0, 3.2f, 0, 0, "Lower")]
    [InlineData("on the ledge before the lower room, under that of the upper one", 0, .4f, -1.4f, 0, "Lower")]
    [InlineData("in a room that stands on a terrace", 2, 3.9f, .5f, 0, "Pavilion")]
    [InlineData("in the garden", 0, 0, -3, 0, null)]
    [InlineData("beside the house", 5, 2, 0, 0, null)]
    [InlineData("on a bed, where it throws only a spot", 0, 4.5f, .5f, 4.5f, null)]
    public void A_shadow_falls_on_the_floor_below(string where, float x, float y, float z, float floor, string? room)
    {
        // Lower and Upper overlap in width but have floors at .4 and 3.9, so a thing at 3.2 is
        // still below the upper floor and belongs to Lower.
        Add("Lower", new(0, .4f, -1), -20, 6);
        Add("Upper", new(0, 3.9f, -.5f), -18, 6);
        // Two wide around x = 2, at the same height as Upper. A thing at x = 2 fits both rooms and
        // must get this one, while x = 0 lies outside it.
        Add("Pavilion", new(2, 3.9f, -.5f), -17, 2);
        var thing = new SceneObject("Thing").Add<MeshRenderer>();
        (thing.Transform.Position, thing.Floor) = (new Vector3(x, y, z), floor);
        test.App.SceneRenderer.Look();
        // The description is part of the message, so a failing case names its situation.
        Assert.True(room == thing.Room?.Object.Name, $"{where}: {thing.Room}");

        static void Add(string name, Vector3 place, int order, float width)
        {
            var added = new SceneObject(name).Add<Room>();
            (added.Transform.Position, added.Order, added.Width) = (place, order, width);
        }
    }
}
