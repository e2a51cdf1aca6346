using System.Numerics;

namespace Engine;

/// <summary>What a track can move. X and Y of a rectangle are its anchored position, Turn is in the plane.</summary>
public enum AnimatedValue { X, Y, Z, Turn, TurnX, TurnY, Scale, ScaleX, ScaleY, Alpha, Active }

/// <summary>A value of an object in the hands of an animator.</summary>
sealed class AnimatedPart
{
    readonly Action<float> set;
    float shown;

    /// <param name="turns">Angles by object: read back from a place they could come out as others that mean the same.</param>
    public AnimatedPart(SceneObject target, AnimatedValue value, Dictionary<SceneObject, Vector3> turns)
    {
        turns.TryAdd(target, target.Transform.Rotation);
        var place = target.Transform;
        (Rest, set) = value switch
        {
            AnimatedValue.X => (At(place).X, v => Put(place, At(place) with { X = v })),
            AnimatedValue.Y => (At(place).Y, v => Put(place, At(place) with { Y = v })),
            AnimatedValue.Z => (At(place).Z, v => Put(place, At(place) with { Z = v })),
            AnimatedValue.Turn => (turns[target].Z, v => place.Rotation = turns[target] = turns[target] with { Z = v }),
            AnimatedValue.TurnX => (turns[target].X, v => place.Rotation = turns[target] = turns[target] with { X = v }),
            AnimatedValue.TurnY => (turns[target].Y, v => place.Rotation = turns[target] = turns[target] with { Y = v }),
            AnimatedValue.Scale => (place.Scale.X, v => place.Scale = new Vector3(v)),
            AnimatedValue.ScaleX => (place.Scale.X, v => place.Scale = place.Scale with { X = v }),
            AnimatedValue.ScaleY => (place.Scale.Y, v => place.Scale = place.Scale with { Y = v }),
            AnimatedValue.Active => (target.ActiveSelf ? 1 : 0, v => target.ActiveSelf = v > .5f),
            _ when target.Get<CanvasGroup>() is { } group => (group.Alpha, v => group.Alpha = v),
            _ when target.Get<Graphic>() is { } graphic => (graphic.Alpha, v => graphic.Alpha = v),
            _ when target.Get<SpriteRenderer>() is { } sprite => (sprite.Color.A, (Action<float>)(v => sprite.Color = sprite.Color.WithAlpha(v))),
            _ when target.Get<Renderer>() is { } renderer => (1, v => renderer.Overrides.Set("_Alpha", v)),
            _ => throw new InvalidOperationException($"'{target.FullPath}' has nothing that could fade"),
        };
        shown = Rest;
    }

    /// <summary>As it was authored.</summary>
    public float Rest { get; }

    /// <summary>Left alone while nothing changes, so that others may move it meanwhile.</summary>
    public float Shown
    {
        get => shown;
        set
        {
            if (shown != value)
            {
                shown = value;
                set(value);
            }
        }
    }

    static Vector3 At(Transform place) => place is RectTransform rect ? new Vector3(rect.AnchoredPosition, 0) : place.Position;

    static void Put(Transform place, Vector3 position)
    {
        if (place is RectTransform rect)
        {
            rect.AnchoredPosition = new Vector2(position.X, position.Y);
        }
        else
        {
            place.Position = position;
        }
    }
}
