using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>What a camera sees in a part of its picture, in the order in which it is drawn: from far to near.</summary>
sealed class DrawQueue
{
    readonly List<Item> items = [];

    /// <summary>A camera that is gone would stay in memory with all that it saw.</summary>
    public void Clear() => items.Clear();

    public void Fill(ReadOnlySpan<Renderer> renderers, Camera camera, in Matrix4x4 matrix, Vector2 size, Area area)
    {
        items.Clear();
        Vector3 eye = camera.Transform.WorldPosition, ahead = Level(camera.Transform.Forward);
        for (int i = 0; i < renderers.Length; i++)
        {
            var renderer = renderers[i];
            if (camera.Shows(renderer) && Camera.PictureAreaOf(renderer.Shown, matrix, size).Overlaps(area))
            {
                int pieces = renderer.Split(camera);
                for (int piece = 0; piece < pieces; piece++)
                {
                    items.Add(new Item(renderer, renderer.Order, Vector3.Dot(renderer.PlaceOf(piece) - eye, ahead), i, piece));
                }
                if (pieces == 0)
                {
                    items.Add(new Item(renderer, renderer.Order, Vector3.Dot(renderer.Transform.WorldPosition - eye, ahead), i, -1));
                }
            }
        }
        CollectionsMarshal.AsSpan(items).Sort(static (a, b) =>
            a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Distance != b.Distance ? b.Distance.CompareTo(a.Distance)
            : a.Index != b.Index ? a.Index.CompareTo(b.Index) : a.Piece.CompareTo(b.Piece));
        for (int i = items.Count - 1; i > 0; i--)
        {
            if (items[i].Renderer.Hides(camera, area))
            {
                items.RemoveRange(0, i);
                break;
            }
        }
    }

    /// <param name="hasDepth">There is a depth buffer, behind which hidden things are cut off.</param>
    public void Draw(Gpu gpu, Camera camera, bool hasDepth)
    {
        if (hasDepth)
        {
            DrawSolid(gpu, camera);
        }
        for (int i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (hasDepth)
            {
                SetDepth(gpu.Gl, i);
            }
            Draw(item, gpu, camera, onlySolid: false);
        }
    }

    /// <summary>What can't be drawn is missing in the picture, and nothing else is.</summary>
    static void Draw(in Item item, Gpu gpu, Camera camera, bool onlySolid)
    {
        try
        {
            if (onlySolid)
            {
                item.Renderer.DrawSolid(gpu, camera);
            }
            else if (item.Piece < 0)
            {
                item.Renderer.Draw(gpu, camera);
            }
            else
            {
                item.Renderer.DrawPiece(gpu, camera, item.Piece);
            }
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"{item.Renderer} can't be drawn: {error}", item.Renderer.Object);
        }
    }

    /// <summary>
    /// Draws what nothing shines through from near to far, so that each pixel is painted once, and all that follows is cut off behind it.
    /// </summary>
    void DrawSolid(Gpu gpu, Camera camera)
    {
        var gl = gpu.Gl;
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Less);
        gl.DepthMask(true);
        gl.ClearDepth(1);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        for (int i = items.Count - 1; i >= 0; i--)
        {
            if (items[i].Piece <= 0)
            {
                SetDepth(gl, i);
                Draw(items[i], gpu, camera, onlySolid: true);
            }
        }
        gl.DepthMask(false);
    }

    /// <summary>Not the place in the world counts but that in the order of drawing: cards lie flat on each other.</summary>
    static void SetDepth(GL gl, int place)
    {
        double depth = 1 - (place + 1) / 65536.0;
        gl.DepthRange(depth, depth);
    }

    /// <summary>
    /// Things stand upright: what stands further back is drawn first, however high up it is. Only a look from above counts heights.
    /// </summary>
    static Vector3 Level(Vector3 forward) => MathF.Abs(forward.Y) > .8f ? forward : Vector3.Normalize(forward with { Y = 0 });

    readonly record struct Item(Renderer Renderer, int Order, float Distance, int Index, int Piece);
}
