using System.Numerics;

namespace Engine;

/// <summary>
/// Passes what the camera of its object shows on the screen through a shader, the whole picture at once. That picture is "_MainTex".
/// It costs a second look at every pixel, and every change draws the whole screen anew.
/// </summary>
public sealed class CameraEffect : Component
{
    RenderTexture? picture;

    public string shaderName = "";

    /// <summary>The shader's values can be set here.</summary>
    public Material? material { get; private set; }

    protected internal override void OnCreate()
    {
        if (App.Assets.Load<Shader>(shaderName) is { } shader)
        {
            material = new Material(shader);
        }
    }

    protected internal override void OnActivate()
    {
        if (material != null)
        {
            Object.Get<Camera>()?.Effect = this;
        }
    }

    protected internal override void OnDeactivate()
    {
        Object.Get<Camera>()?.Effect = null;
        picture?.Dispose();
        picture = null;
    }

    /// <summary>What the camera sees goes in here first.</summary>
    internal RenderTexture Begin(Gpu gpu, Vector2 size)
    {
        if (picture?.Size != size)
        {
            picture?.Dispose();
            picture = new RenderTexture(gpu, (int)size.X, (int)size.Y);
        }
        picture.Begin();
        gpu.Quads.Painted = null;
        return picture;
    }

    internal void End(Gpu gpu, Area area)
    {
        picture!.End();
        gpu.Quads.Begin(Matrix4x4.Identity, area);
        var corners = gpu.Quads.Add(material, picture);
        for (int i = 0; i < 4; i++)
        {
            var corner = QuadBatch.Corners[i];
            corners[i] = new QuadVertex(new Vector3(corner * 2 - Vector2.One, 0), corner, uint.MaxValue);
        }
        gpu.Quads.Flush();
    }
}
