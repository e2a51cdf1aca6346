/*
 * Plays in the castle and checks the food fight, the floor that melts in the steam, the toast that
 * rises there, and the orb on the stairs. Guests are put into their slots with Seat and taken out
 * with RemoveFromInteractable, and the effects have to follow that, also when it happens while an
 * effect is still running. Hits does the counting for the fight by listening to the food for a
 * given time.
 */
using Game.Tests.Playset;
using Orvane.Playset.QuellinCastle;

namespace Game.Tests.Playsets;

public sealed class QuellinCastleTests
{
    const string Castle = "princess_quellin.Pack1.Playsets.quellin_castle", Left = "LeftPlace/Seat/Slot", Right = "RightPlace/Seat/Slot";
    const string Tiny = "thundrake.Pack1.star_glasses", Mouse = "princess_quellin.Pack1.crumb", Huge = "princesses.Pack1.tower";

    static Visit Opened() => Visit.To(Castle);

    /// <summary>How often each guest is hit while time goes by.</summary>
    static (int Left, int Right) Hits(Visit visit, double seconds)
    {
        int left = 0, right = 0;
        Action hitLeft = () => left++, hitRight = () => right++;
        // The food is crossed: what lies at the right is thrown at the left guest, and the other
        // way round.
        var (atLeft, atRight) = (visit["RightFood"].Get<ThrowableFood>()!, visit["LeftFood"].Get<ThrowableFood>()!);
        atLeft.CollidedWithSticker += hitLeft;
        atRight.CollidedWithSticker += hitRight;
        visit.Seconds(seconds);
        // The handlers are taken off again, so that a later call in the same visit counts from
        // zero.
        atLeft.CollidedWithSticker -= hitLeft;
        atRight.CollidedWithSticker -= hitRight;
        return (left, right);
    }

    /// <summary>
    /// The sizes are mixed because a throw has to reach a very small and a very large guest from
    /// either side.
    /// </summary>
    [Theory]
    [InlineData(Mouse, Mouse)]
    [InlineData(Tiny, Huge)]
    [InlineData(Huge, Tiny)]
    public void Two_guests_throw_food_for_as_long_as_both_sit_there(string left, string right)
    {
        using var visit = Opened();
        var guest = visit.Seat(Left, left);
        Assert.Equal((0, 0), Hits(visit, 4));
        visit.Seat(Right, right);
        var (atLeft, atRight) = Hits(visit, 30);
        Assert.True(atLeft >= 6 && atRight >= 6, $"{atLeft} hits at the left, {atRight} at the right");
        guest.InteractableController.RemoveFromInteractable();
        Assert.Equal((0, 0), Hits(visit, 4));
    }

    [Fact]
    public void A_miss_does_not_end_the_fight_and_things_fall_elsewhere_as_before()
    {
        using var visit = Opened();
        // The gravity is noted before the fight and has to be in force again once another playset
        // is entered, since the physics are shared by both.
        var gravity = visit.App.Physics.Gravity;
        // Without a collider the left guest is missed each time. The right one must still be hit,
        // so a miss has to lead to the next throw.
        visit.Seat(Left).MeshColliderEnabled = false;       // nothing can hit it
        visit.Seat(Right);
        var (atLeft, atRight) = Hits(visit, 30);
        Assert.True(atLeft == 0 && atRight >= 4, $"{atLeft} hits at the left, {atRight} at the right");
        Assert.NotEqual(gravity, visit.App.Physics.Gravity);
        visit.Enter("kelvaru.Pack1.Playsets.kavuro");
        Assert.Equal(gravity, visit.App.Physics.Gravity);
    }

    /// <summary>Also after a guest who came back before the floor had closed.</summary>
    [Theory]
    [InlineData(.3, .1)]
    [InlineData(3, .1)]
    [InlineData(3, 1)]
    public void The_floor_melts_round_the_guest_in_the_steam_and_is_whole_again_when_he_leaves(double stay, double away)
    {
        using var visit = Opened();
        var floor = visit["ThroneRoom"].Get<Room>()!;
        // The material is compared by reference: while the guest is in the steam the floor must
        // have another one than this.
        var whole = floor.Shared;
        for (int i = 0; i < 2; i++)
        {
            var guest = visit.Seat("Spot/Slot");
            visit.Seconds(stay);
            Assert.NotSame(whole, floor.Shared);
            Assert.True(floor.Shared!.Properties.GetFloat("_InvRadius") < 4, "there is no hole");
            guest.InteractableController.RemoveFromInteractable();
            // With .1 the second guest comes before the floor has closed again, with 1 he comes
            // later. The hole has to be there for him in both cases.
            visit.Seconds(away);
        }
        visit.Seconds(1);
        Assert.NotEqual("Sauce", floor.Shared!.Shader.Name);
        Assert.Empty(visit.Complaints);
    }

    [Fact]
    public void Burnt_toast_rises_to_the_end_for_the_next_guest_too()
    {
        using var visit = Opened();
        var ghosts = visit.App.Scenes.Find<HellFireInteractable>()!.ghostRenderer;
        // The first guest leaves at once, and the second comes while the first one's toast may
        // still be rising. Two seconds after him all the ghosts must be there and one second later
        // none, so the first run must not end the second one early.
        visit.Seat("Spot/Slot").InteractableController.RemoveFromInteractable();
        visit.Seconds(1.5);
        visit.Seat("Spot/Slot");
        visit.Seconds(2);
        Assert.All(ghosts, ghost => Assert.True(ghost.IsActive));
        visit.Seconds(1);
        Assert.DoesNotContain(ghosts, ghost => ghost.IsActive);
    }

    /// <summary>The drop is still growing when it has reached the end.</summary>
    [Fact]
    public void A_drop_with_a_short_way_goes_again_and_can_be_called_once_more()
    {
        using var visit = Opened();
        visit["Stairs"].Get<StairsOrb>()!.orbSpeed = .5f;
        var drop = visit["Stairs/Orb"].Get<MagicOrb>()!;
        for (int i = 0; i < 2; i++)
        {
            visit.Tap("Stairs/Steps");
            Assert.False(drop.IsIdle);
            // A second tap while the orb is under way must not disturb it. The loop does it all
            // twice, to show that it becomes idle and can then be called again.
            visit.Tap("Stairs/Steps");
            visit.Until(() => drop.IsIdle);
            visit.Step(2);
        }
        Assert.Empty(visit.Complaints);
    }
}
