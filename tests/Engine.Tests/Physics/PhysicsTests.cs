/*
 * Checks ray casts, overlaps, volumes, contacts, forces and joints by building small scenes and
 * stepping a test app through them. Make builds an object with one configured component, and
 * Listen adds an Ear that writes down the volume and contact hooks it receives. Queries are asked
 * directly, while anything that moves or notifies needs test.Step or test.Seconds first. A step
 * lasts a sixtieth of a second, which the expected numbers rely on.
 */
using System.Numerics;

namespace EngineTests;

public sealed class PhysicsTests : IDisposable
{
    readonly TestApp test = new();

    Physics Physics => test.App.Physics;

    public void Dispose() => test.Dispose();

    /// <summary>An L of two squares, as a card lies in the scene: its upper right quarter is empty.</summary>
    static Mesh Card() => new([.. ((Vector3[])[new(-1, -1, 0), new(-1, 1, 0), new(0, 1, 0), new(0, -1, 0), new(0, 0, 0), new(1, 0, 0), new(1, -1, 0)])
        .Select(p => new Vertex(p, -Vector3.UnitZ, default))], [0, 1, 2, 0, 2, 3, 3, 4, 5, 3, 5, 6]);

    /// <summary>
    /// The layer, the position and the component's own settings are in place before the component
    /// is added, so it joins the object already configured.
    /// </summary>
    SceneObject Make<T>(Vector3 position, Action<T>? set = null, int layer = 0) where T : Component, new()
    {
        var made = new SceneObject(typeof(T).Name) { Layer = layer };
        made.Transform.Position = position;
        var component = new T();
        set?.Invoke(component);
        made.Add(component);
        return made;
    }

    /// <summary>
    /// The ray starts 3 units in front of the card, at x and y relative to its centre. Mirroring or
    /// a half turn swaps left and right, so the point (.5, .5) then lands on the filled left half.
    /// The normal has Z -1 even from behind, so it faces the ray.
    /// </summary>
    [Theory]
    [InlineData(-.5f, .5f, 1, 0, true)]
    [InlineData(.5f, .5f, 1, 0, false)]         // the empty quarter
    [InlineData(.5f, .5f, -1, 0, true)]         // mirrored
    [InlineData(-.5f, .5f, -1, 0, false)]
    [InlineData(.5f, .5f, 1, 180, true)]        // seen from behind
    [InlineData(-.5f, .5f, 1, 180, false)]
    public void A_card_is_hit_where_it_is_from_both_sides(float x, float y, float scaleX, float turn, bool hit)
    {
        var card = Make<MeshCollider>(new(5, 0, 3), c => c.Mesh = Card());
        card.Transform.Scale = new Vector3(scaleX, 1, 1);
        card.Transform.Rotation = new Vector3(0, turn, 0);
        Assert.Equal(hit, Physics.Raycast(new Ray(new(5 + x, y, 0), Vector3.UnitZ), 10, LayerMask.All, out var found));
        if (hit)
        {
            Assert.Equal((3f, -1f, card), (MathF.Round(found.Distance, 4), MathF.Round(found.Normal.Z, 4), found.Object));
        }
    }

    [Fact]
    public void Whatever_changes_counts_for_the_next_question()
    {
        var ray = new Ray(new(0, 0, -5), Vector3.UnitZ);
        // The default mask of -1 has every bit set and so lets all layers through.
        float? Distance(int mask = -1) => Physics.Raycast(ray, 100, mask, out var hit) ? MathF.Round(hit.Distance, 3) : null;

        var parent = new SceneObject("Parent");
        var box = Make<BoxCollider>(Vector3.Zero, layer: 3);
        box.SetParent(parent);
        // The unit box has its front at z = -.5, which is 4.5 from the ray's start at -5. No step
        // runs anywhere in this test, so each change must reach the very next query.
        Assert.Equal(4.5f, Distance());
        parent.Transform.Position = new Vector3(0, 0, 2);
        Assert.Equal(6.5f, Distance());
        parent.Transform.Scale = new Vector3(4);
        // Scaled by 4, the box reaches 2 units either way from z = 2, so its front is at 0.
        Assert.Equal(5, Distance());
        Assert.Null(Distance(1 << 5));
        box.Layer = 5;
        Assert.Equal(5, Distance(1 << 5));
        box.Get<BoxCollider>()!.Size = new Vector3(1, 1, 2);
        // The depth is now 2 * 4 = 8, which puts the front at 2 - 4 = -2.
        Assert.Equal(3, Distance());
        var near = Make<SphereCollider>(new(0, 0, -3));
        // The sphere's radius is .5, so its front is at -3.5 and hides the box.
        Assert.Equal(1.5f, Distance());
        near.Get<SphereCollider>()!.Enabled = false;
        Assert.Equal(3, Distance());
        parent.ActiveSelf = false;
        Assert.Null(Distance());
    }

    /// <summary>
    /// At (.7, .7) the straight box begins at .1 on both axes and stays within the empty quarter.
    /// Turned by 45 degrees, its corner reaches .6 * 1.414 = .85 to the left, to x = -.15, and so
    /// into the card's left half.
    /// </summary>
    [Theory]
    [InlineData(-.5f, .5f, 0, true)]
    [InlineData(.7f, .7f, 0, false)]        // in the card's empty quarter
    [InlineData(.7f, .7f, 45, true)]        // its corner reaches out
    [InlineData(3, 0, 0, false)]
    public void A_turned_box_meets_what_reaches_into_it(float x, float y, float turn, bool meets)
    {
        Make<MeshCollider>(Vector3.Zero, c => c.Mesh = Card(), layer: 12);
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn * MathF.PI / 180);
        var half = new Vector3(.6f, .6f, 1);
        Assert.Equal(meets, Physics.OverlapBoxAny(new(x, y, 0), half, rotation, 1 << 12));
        // The card is on layer 12, so a mask for layer 11 must miss it wherever the box is.
        Assert.False(Physics.OverlapBoxAny(new(x, y, 0), half, rotation, 1 << 11));
    }

    [Fact]
    public void Rays_of_a_dragged_prop_cost_little_and_leave_no_garbage()
    {
        // A fixed seed gives the same scene on each run.
        var random = new Random(1);
        var card = Card();
        for (int i = 0; i < 200; i++)
        {
            var place = new Vector3(random.NextSingle() * 40 - 20, random.NextSingle() * 10, random.NextSingle() * 20);
            _ = i % 4 == 0 ? Make<MeshCollider>(place, c => c.Mesh = card) : Make<BoxCollider>(place);
        }
        int hits = 0;
        void Cast()
        {
            for (int i = 0; i < 1400; i++)
            {
                // The rays form a grid of 70 by 20, with x from -17 to 17.5 and y from 0 to 9.5.
                hits += Physics.Raycast(new Ray(new(i % 70 * .5f - 17, i / 70 * .5f, -5), Vector3.UnitZ), 100, LayerMask.All, out _) ? 1 : 0;
            }
        }
        // The first pass takes the one-time costs of a first query, so that the second can be held
        // to zero bytes.
        Cast();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Cast();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Both passes add up to 2800 rays; the bounds make sure that some hit and some miss.
        Assert.InRange(hits, 100, 2700);
    }

    /// <summary>Writes down what it hears.</summary>
    sealed class Ear : Component
    {
        public readonly List<string> Heard = [];
        public readonly List<Contact> Contacts = [];
        public Action? Contacted;

        protected internal override void OnVolumeEnter(Collider other) => Heard.Add("+" + other.Object.Name);
        protected internal override void OnVolumeExit(Collider other) => Heard.Add("-" + other.Object.Name);

        /// <summary>
        /// The contact is written down before Contacted runs, so the record stands whatever the
        /// callback does to the object.
        /// </summary>
        protected internal override void OnContactEnter(Contact contact)
        {
            Heard.Add(contact.Object.Name);
            Contacts.Add(contact);
            Contacted?.Invoke();
        }
    }

    Ear Listen(SceneObject target, string name)
    {
        target.Name = name;
        return target.Add<Ear>();
    }

    [Fact]
    public void A_ball_falls_lands_and_lies_still()
    {
        // The floor's top is at y = 0, so a ball of radius .5 comes to rest at .5.
        var floor = Listen(Make<BoxCollider>(new(0, -.5f, 0), c => c.Size = new(10, 1, 10)), "floor");
        var ball = Listen(Make<SphereCollider>(new(0, 5, 0)), "ball");
        ball.Contacted = () => ball.Object.ActiveSelf = floor.Contacts.Count < 5;       // the other side must hear it all the same
        ball.Object.Add<RigidBody>();
        test.Seconds(4);
        Assert.Equal(["floor"], ball.Heard);
        Assert.Equal(["ball"], floor.Heard);
        // With a gravity of 9.81 the speed would be the root of 2 * 9.81 * 4.5, about 9.4.
        Assert.InRange(floor.Contacts[0].RelativeVelocity.Y, -9.6f, -9.1f);       // 4.5 units of fall
        // Each side gets the normal that points towards itself: up for the ball, down for the
        // floor.
        Assert.Equal((1, -1), (MathF.Round(ball.Contacts[0].Normal.Y), MathF.Round(floor.Contacts[0].Normal.Y)));
        Assert.InRange(ball.Transform.Position.Y, .48f, .51f);
        int place = ball.Transform.Version;
        test.Seconds(2);
        // An unchanged version means that a resting body no longer writes its transform.
        Assert.Equal(place, ball.Transform.Version);

        // Code moves the floor away from under the resting ball, which has to wake and fall the
        // same 2 units.
        floor.Transform.Position += new Vector3(0, -2, 0);
        test.Seconds(2);
        Assert.InRange(ball.Transform.Position.Y, -1.52f, -1.49f);
    }

    [Fact]
    public void Volumes_notice_what_code_moves_through_them()
    {
        // The mask lets only layer 11 in, so the box on layer 12 that fills the same place must
        // not be heard.
        var hole = Listen(Make<BoxCollider>(Vector3.Zero, c => (c.IsTrigger, c.Mask) = (true, 1 << 11)), "hole");
        var sticker = Listen(Make<MeshCollider>(new(5, 0, 0), c => c.Mesh = Card(), layer: 11), "sticker");
        Make<BoxCollider>(Vector3.Zero, layer: 12);
        test.Step();
        // At 1 the card covers x from 0 to 2 and enters the hole, at .9 it is still inside and
        // adds no note, at 5 it leaves, and back at 1 it enters again.
        foreach (float x in (float[])[1, .9f, 5, 1])
        {
            sticker.Transform.Position = new Vector3(x, 0, 0);
            test.Step();
        }
        sticker.Object.ActiveSelf = false;
        test.Step(2);
        Assert.Equal(["+sticker", "-sticker", "+sticker", "-sticker"], hole.Heard);
        // Its own last exit is missing because the sticker's object is off by then, while the hole
        // still hears it.
        Assert.Equal(["+hole", "-hole", "+hole"], sticker.Heard);
    }

    [Fact]
    public void Forces_work_by_mass()
    {
        var dart = Make<SphereCollider>(Vector3.Zero, c => c.Radius = .05f).Add<RigidBody>();
        (dart.Mass, dart.UseGravity) = (.01f, false);
        dart.AddForce(new Vector3(0, 0, 10));
        test.Step();
        // Force times time over mass: 10 / 60 / .01 is about 16.7 units a second, or .28 a step.
        // The dart is only .1 thick, so it could jump over the card between two steps.
        Assert.Equal(10 / (60 * .01f), dart.Velocity.Z, .05f);

        // at this speed it is in front of the card in one step and behind it in the next
        var card = Listen(Make<MeshCollider>(new(0, 0, 5), c => c.Mesh = Card()), "card");
        test.Seconds(1);
        Assert.Single(card.Heard);
        Assert.True(dart.Transform.Position.Z < 5);
    }

    /// <summary>What has lain still for a second is put to sleep.</summary>
    [Fact]
    public void No_push_is_lost_on_a_body_that_is_just_falling_asleep()
    {
        // Three units apart, the spheres don't touch, so each moves by its own push alone.
        RigidBody[] bodies = [.. Enumerable.Range(0, 90).Select(i => Make<SphereCollider>(new(3 * i, 0, 0)).Add<RigidBody>())];
        Array.ForEach(bodies, body => body.UseGravity = false);
        // One body is pushed per step, so the pushes come after 0 to 89 steps of rest. That is up
        // to about 1.5 seconds and covers the moment of falling asleep from both sides.
        foreach (var body in bodies)
        {
            body.AddForce(Vector3.UnitZ, ForceKind.Impulse);
            test.Step();
        }
        test.Seconds(.5);
        Assert.All(bodies, body => Assert.True(body.Transform.Position.Z > .2f));
    }

    [Fact]
    public void What_code_holds_fast_in_its_fall_is_met_where_it_is()
    {
        var ball = Make<SphereCollider>(Vector3.Zero).Add<RigidBody>();
        test.Seconds(.5);
        ball.IsKinematic = true;
        test.Seconds(1);
        // The ray aims at where the transform says the ball is, so it misses if the collider went
        // on falling or stayed behind.
        Assert.True(Physics.Raycast(new Ray(ball.Transform.Position with { Z = -5 }, Vector3.UnitZ), 10, LayerMask.All, out _));
    }

    [Fact]
    public void What_hangs_swings_and_comes_to_rest_below()
    {
        // The pivot is at the object's origin, at y = 3, and the box hangs one unit below it. The
        // push therefore goes through the box's middle at y = 2.
        var lantern = Make<BoxCollider>(new(0, 3, 0), c => (c.Center, c.Size) = (new Vector3(0, -1, 0), new Vector3(.4f)));
        lantern.Add<BallJoint>();
        var body = lantern.Add<RigidBody>();
        (body.Damping, body.AngularDamping) = (.6f, .6f);
        test.Step();
        body.AddForce(new Vector3(100, 0, 0), at: new Vector3(0, 2, 0));
        float farthest = 0;
        for (int i = 0; i < 900; i++)
        {
            test.Step();
            farthest = MathF.Max(farthest, lantern.Transform.ToWorld(new Vector3(0, -1, 0)).X);
            Assert.True(Vector3.Distance(lantern.Transform.Position, new Vector3(0, 3, 0)) < .03f,
                $"the pivot left its place: {lantern.Transform.Position}");
        }
        // The arm is one unit long, so 1 would be a swing all the way to the horizontal.
        Assert.InRange(farthest, .3f, 1);
        Assert.True(Vector3.Distance(lantern.Transform.ToWorld(new Vector3(0, -1, 0)), new Vector3(0, 2, 0)) < .05f);
    }

    [Fact]
    public void Pushed_again_and_again_it_never_turns_about_a_locked_axis_and_hangs_straight_in_the_end()
    {
        var prize = Make<BoxCollider>(new(0, 3, 0), c => (c.Center, c.Size) = (new Vector3(0, -.8f, 0), new Vector3(.6f, .6f, .3f)));
        prize.Add<BallJoint>();
        var body = prize.Add<RigidBody>();
        (body.LockedTurn, body.Damping, body.AngularDamping) = (Vector3.UnitY, .9f, .9f);
        for (int push = 0; push < 10; push++)
        {
            // The push goes in beside the middle, by .2 in x and -.15 in z, so without the lock it
            // would twist the prize about Y.
            body.AddForce(new Vector3(push % 3 - 1, 0, 2), ForceKind.Impulse, at: new Vector3(.2f, 2, -.15f));
            test.Seconds(2);
        }
        test.Seconds(15);
        // A cosine of .9998 allows a tilt of a little over one degree.
        Assert.True(prize.Transform.Up.Y > .9998f && prize.Transform.Right.X > .9998f, $"{prize.Transform.Up}, {prize.Transform.Right}");
        int place = prize.Transform.Version;
        test.Seconds(5);
        Assert.Equal(place, prize.Transform.Version);
    }

    [Fact]
    public void A_hinge_turns_about_its_axis_and_no_farther_than_it_may()
    {
        var sign = Make<BoxCollider>(Vector3.Zero, c => (c.Center, c.Size) = (new Vector3(1, 0, 0), new Vector3(2, .2f, .2f)));
        sign.Add(new Hinge { Axis = Vector3.UnitZ, MinAngle = -30, MaxAngle = 30 });
        sign.Add<RigidBody>();
        test.Seconds(3);
        // Gravity pulls the arm down to its limit of -30 degrees, which reads as 330.
        Assert.InRange(sign.Transform.Rotation.Z, 328, 332);
        Assert.True(sign.Transform.Position.Length() < .03f);
    }

    [Fact]
    public void Ignored_pairs_and_volumes_let_things_through()
    {
        var floor = Make<BoxCollider>(Vector3.Zero, c => c.Size = new(10, 1, 10)).Get<BoxCollider>()!;
        var ball = Make<SphereCollider>(new(0, 1.2f, 0));
        ball.Add<RigidBody>();
        test.Seconds(1);
        // The floor's top is at .5, so the ball rests on it at about 1.
        Assert.True(ball.Transform.Position.Y > .9f);
        Physics.IgnorePair(floor, ball.Get<SphereCollider>()!);
        ball.Transform.Position = new Vector3(0, 1.2f, 0);
        test.Seconds(1);
        Assert.True(ball.Transform.Position.Y < -1);
        // The pair counts again, so the last fall shows the effect of the volume alone.
        Physics.IgnorePair(floor, ball.Get<SphereCollider>()!, ignore: false);
        floor.IsTrigger = true;
        ball.Transform.Position = new Vector3(0, 1.2f, 0);
        test.Seconds(1);
        Assert.True(ball.Transform.Position.Y < -1);
    }

    [Fact]
    public void A_card_with_locked_axes_stays_flat_and_at_its_depth()
    {
        // The slope leans about X as well as Z. It should send the card sideways, and without the
        // locks it would also push it in depth and tip it over.
        Make<BoxCollider>(new(.3f, 0, 0), c => c.Size = new(4, 1, 10)).Transform.Rotation = new Vector3(30, 0, -10);
        var card = Make<BoxCollider>(new(0, 3, 0), c => c.Size = new(1, 1, .1f));
        var body = card.Add<RigidBody>();
        (body.LockedTurn, body.LockedMove) = (new(1, 1, 0), new(0, 0, 1));
        test.Seconds(1.5);
        Assert.True(card.Transform.Position.Y < 2 && card.Transform.Position.X > .05f, $"{card.Transform.Position}");
        Assert.Equal(0, card.Transform.Position.Z, 1e-3f);
        Assert.Equal(-1, Vector3.Transform(-Vector3.UnitZ, card.Transform.Turn).Z, 1e-3f);
    }
}
