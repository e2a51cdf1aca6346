using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Named values for a shader. Names that it doesn't have are kept and do nothing.</summary>
public sealed class Properties
{
    readonly Dictionary<string, object> values = [];

    /// <summary>Counts the changes, so that a picture is drawn again only for a reason.</summary>
    public int Version { get; private set; }

    public void Set(string name, float value) => Put(name, value);
    public void Set(string name, Vector2 value) => Put(name, value);
    public void Set(string name, Vector4 value) => Put(name, value);
    public void Set(string name, Color value) => Put(name, value.Vector);
    public void Set(string name, Matrix4x4 value) => Put(name, value);

    public void Set(string name, Texture? value)
    {
        if (value != null)
        {
            Put(name, value);
        }
        else if (values.Remove(name))
        {
            Version++;
        }
    }

    public bool Has(string name) => values.ContainsKey(name);
    public float GetFloat(string name) => Get<float>(name);
    public Vector4 GetVector(string name) => Get<Vector4>(name);
    public Color GetColor(string name) => GetVector(name) is var v ? new Color(v.X, v.Y, v.Z, v.W) : default;
    public Texture? GetTexture(string name) => values.TryGetValue(name, out object? value) && value is Texture { IsAlive: true } texture ? texture : null;

    public void CopyTo(Properties other)
    {
        foreach (var (name, value) in values)
        {
            other.Put(name, value);
        }
    }

    /// <summary>Gives them to the shader in use. Textures take units from <paramref name="unit"/> on.</summary>
    internal void Apply(Gpu gpu, Shader shader, ref int unit)
    {
        foreach (var (name, value) in values)
        {
            int location = shader.Find(name);
            if (location < 0)
            {
                continue;
            }
            switch (value)
            {
                case float number:
                    gpu.Gl.Uniform1(location, number);
                    break;
                case Vector2 two:
                    gpu.Gl.Uniform2(location, two);
                    break;
                case Vector4 four:
                    gpu.Gl.Uniform4(location, four);
                    break;
                case Matrix4x4 matrix:
                    unsafe { gpu.Gl.UniformMatrix4(location, 1, false, (float*)&matrix); }
                    break;
                case Texture { IsAlive: true } texture:
                    texture.Bind(gpu, unit);
                    gpu.Gl.Uniform1(location, unit++);
                    break;
            }
        }
    }

    T Get<T>(string name) where T : struct => values.TryGetValue(name, out object? value) && value is T typed ? typed : default;

    void Put(string name, object value)
    {
        if (!values.TryGetValue(name, out object? old) || !old.Equals(value))
        {
            values[name] = value;
            Version++;
        }
    }
}
