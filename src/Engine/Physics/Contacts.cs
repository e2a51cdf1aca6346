using System.Numerics;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>Collects what bumps into what during a step, and tells both sides once it is over: they may then switch anything off.</summary>
sealed class Contacts
{
    /// <summary>Things that lie on each other part for a moment now and then. That is no new contact.</summary>
    const int StepsApart = 4;

    readonly Dictionary<Arbiter, (Collider A, Collider B)> touching = [];
    readonly Dictionary<(Collider A, Collider B), long> parted = [];
    readonly List<Contact> met = [];
    long step;

    public void Watch(Jitter2.Dynamics.RigidBody body)
    {
        body.BeginCollide += Begin;
        body.EndCollide += End;
    }

    /// <summary>Raised by each body of the pair.</summary>
    void Begin(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        if (Find(arbiter.Body1, data.Key) is not { } a || Find(arbiter.Body2, data.Key) is not { } b || !touching.TryAdd(arbiter, (a, b))
            || parted.Remove((a, b), out long then) && step - then <= StepsApart)
        {
            return;
        }
        Vector3 from1 = data.Contact0.RelativePosition1, from2 = data.Contact0.RelativePosition2;
        met.Add(new Contact(a, b, arbiter.Body1.Position + from1, -data.Contact0.Normal,
            SpeedOf(arbiter.Body2, from2) - SpeedOf(arbiter.Body1, from1)));
    }

    void End(Arbiter arbiter)
    {
        if (touching.Remove(arbiter, out var pair))
        {
            parted[pair] = step;
        }
    }

    /// <summary>The library says nothing of contacts that end because a thing is gone.</summary>
    public void Forget(Collider gone)
    {
        foreach (var (arbiter, (a, b)) in touching)
        {
            if (a == gone || b == gone)
            {
                touching.Remove(arbiter);
            }
        }
    }

    public void Tell()
    {
        step++;
        foreach (var (pair, then) in parted)
        {
            if (step - then > StepsApart)
            {
                parted.Remove(pair);
            }
        }
        for (int i = 0; i < met.Count; i++)
        {
            var contact = met[i];
            Tell(contact);
            Tell(new Contact(contact.Other, contact.Own, contact.Point, -contact.Normal, -contact.RelativeVelocity));
        }
        met.Clear();
    }

    static void Tell(Contact contact) =>
        contact.Own.Tell(nameof(Component.OnContactEnter), static (component, c) => component.OnContactEnter(c), contact);

    static Vector3 SpeedOf(Jitter2.Dynamics.RigidBody body, Vector3 fromCenter) => body.Tag is RigidBody own ? own.SpeedAt(fromCenter) : Vector3.Zero;

    static Collider? Find(Jitter2.Dynamics.RigidBody body, ArbiterKey key)
    {
        foreach (var shape in body.Shapes)
        {
            if (shape.ShapeId == key.Key1 || shape.ShapeId == key.Key2)
            {
                return ((ColliderShape)shape).Collider;
            }
        }
        return null;
    }
}
