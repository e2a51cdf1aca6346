using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Named values for a shader, which alone knows their types: a name may mean a number here and a colour there.
/// Names that a shader doesn't have are kept and do nothing; a value that isn't there reads 0.
/// </summary>
public sealed class Properties
{
    static readonly Dictionary<string, int> ids = [];

    readonly List<Entry> entries = [];      // a handful, so looking through them beats a dictionary

    /// <summary>Counts the changes, so that a picture is drawn again only for a reason.</summary>
    public int Version { get; private set; }

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Vector2 value) => Set(name, new Vector4(value, 0, 0));
    public void Set(string name, Vector3 value) => Set(name, new Vector4(value, 0));
    public void Set(string name, Color value) => Set(name, value.Vector);

    public void Set(string name, Vector4 value) => Set(IdOf(name), value);

    void Set(int id, Vector4 value)
    {
        ref var entry = ref Entry.In(this, id, out bool added);
        if (added || entry.Vector != value || entry.Object != null)
        {
            (entry.Vector, entry.Object) = (value, null);
            Version++;
        }
    }

    public void Set(string name, in Matrix4x4 value)
    {
        ref var entry = ref Entry.In(this, IdOf(name), out _);
        if (entry.Object is not Matrix held)
        {
            entry.Object = held = new Matrix();
        }
        held.Value = value;
        Version++;
    }

    /// <summary>null takes the picture away: then the shader's own comes through.</summary>
    public void Set(string name, Texture? value)
    {
        int id = IdOf(name);
        if (value == null)
        {
            Version += entries.RemoveAll(e => e.Id == id);
            return;
        }
        ref var entry = ref Entry.In(this, id, out _);
        if (entry.Object != value)
        {
            entry.Object = value;
            Version++;
        }
    }

    /// <summary>How a picture is laid on: as often as <paramref name="tiling"/> says, moved by <paramref name="offset"/> of its size.</summary>
    public void SetTiling(string texture, Vector2 tiling, Vector2 offset) => Set(texture + "_TilingOffset", new Vector4(tiling, offset.X, offset.Y));

    public void SetOffset(string texture, Vector2 offset)
    {
        var tiling = Has(texture + "_TilingOffset") ? GetVector(texture + "_TilingOffset") : Vector4.One;
        SetTiling(texture, new Vector2(tiling.X, tiling.Y), offset);
    }

    public bool Has(string name) => Find(IdOf(name), out _);
    public float GetFloat(string name) => GetVector(name).X;
    public Vector4 GetVector(string name) => Find(IdOf(name), out var entry) ? entry.Vector : default;
    public Color GetColor(string name) => GetVector(name) is var v ? new Color(v.X, v.Y, v.Z, v.W) : default;
    public Texture? GetTexture(string name) => Find(IdOf(name), out var entry) && entry.Object is Texture { IsAlive: true } texture ? texture : null;

    public void Clear()
    {
        Version += entries.Count;
        entries.Clear();
    }

    public void CopyTo(Properties other)
    {
        foreach (var entry in entries)
        {
            Entry.In(other, entry.Id, out _) =
                entry with { Object = entry.Object is Matrix matrix ? new Matrix { Value = matrix.Value } : entry.Object };
        }
        other.Version++;
    }

    /// <summary>Numbers and colours on their way from one set to another, which have the same names.</summary>
    public void Blend(Properties from, Properties to, float way)
    {
        foreach (var entry in from.entries)
        {
            if (entry.Object == null && to.Find(entry.Id, out var end))
            {
                Set(entry.Id, Vector4.Lerp(entry.Vector, end.Vector, way));
            }
        }
    }

    internal ReadOnlySpan<Entry> Entries => CollectionsMarshal.AsSpan(entries);

    internal static int IdOf(string name)
    {
        ref int id = ref CollectionsMarshal.GetValueRefOrAddDefault(ids, name, out bool known);
        if (!known)
        {
            id = ids.Count;
        }
        return id;
    }

    /// <summary>One of them has a value other than 0.</summary>
    internal bool HasAny(int[] ids)
    {
        foreach (int id in ids)
        {
            if (Find(id, out var entry) && (entry.Object != null || entry.Vector != Vector4.Zero))
            {
                return true;
            }
        }
        return false;
    }

    internal bool Find(int id, out Entry found)
    {
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(entries))
        {
            if (entry.Id == id)
            {
                found = entry;
                return true;
            }
        }
        found = default;
        return false;
    }

    internal record struct Entry(int Id, Vector4 Vector, object? Object)
    {
        public static ref Entry In(Properties owner, int id, out bool added)
        {
            var all = owner.entries;
            int at = 0;
            while (at < all.Count && all[at].Id != id)
            {
                at++;
            }
            added = at == all.Count;
            if (added)
            {
                all.Add(new Entry(id, default, null));
            }
            return ref CollectionsMarshal.AsSpan(all)[at];
        }
    }

    /// <summary>Kept and written over, since a matrix may change in every frame.</summary>
    internal sealed class Matrix
    {
        public Matrix4x4 Value;
    }
}
