namespace Orvane.Playset.Mistwold;

/// <summary>
/// A patch of leaves on the ground. Stickers and the right mouse button clear a way through it, a finger piles the leaves up again.
/// The rim of its grid stays bare.
/// </summary>
public sealed class LeafPiles : Component, IInteractable, IStickerDetectorListener
{
    const float PileRadius = .5f;

    /// <summary>Points of the grid.</summary>
    public int width = 10, depth = 5;

    /// <summary>Between two of them.</summary>
    public float voxelGap = .2f;
    public float maxHeight = .25f;

    /// <summary>How high leaves lie, over the share of the places round them that have leaves too.</summary>
    public Curve heightCurve = Curve.Smooth((0, 0), (1, 1));

    /// <summary>
    /// Where leaves lie at first: a row of signs for each row of the grid, from
    /// the back, with a dot for each bare place. Everywhere when there is none.
    /// </summary>
    public string[] leafPattern = [];

    readonly float[] neighbourHeights = new float[5];
    bool[,] isLeafy = new bool[0, 0];
    Mesh leafMesh = null!;
    bool meshHeightsAreDirty;

    public void OnAwake()
    {
        for (int n = 0; n < neighbourHeights.Length; n++)
        {
            neighbourHeights[n] = maxHeight * heightCurve.Evaluate((n + 1) / 5f);
        }
        isLeafy = new bool[width, depth];
        for (int row = 1; row < depth - 1; row++)
        {
            for (int column = 1; column < width - 1; column++)
            {
                isLeafy[column, row] = leafPattern.Length == 0
                    || leafPattern.ElementAtOrDefault(row)?.ElementAtOrDefault(column) is not (null or '.');
            }
        }
        leafMesh = MakeMesh();
        Object.Get<MeshRenderer>()!.Mesh = leafMesh;
        meshHeightsAreDirty = true;
    }

    public void StickerDetected(StickerController sticker)
    {
        var size = new Vector3(sticker.GetWidth() + voxelGap / 2, sticker.GetHeight(), voxelGap);
        BoundsCarve(new Bounds(sticker.Transform.WorldPosition, size / 2), false);
    }

    public void BoundsCarve(Bounds bounds, bool isAdding)
    {
        var area = GetSearchBoundsForSphere(bounds.Center, bounds.Extents.Length());
        for (int row = area.minRows; row < area.maxRows; row++)
        {
            for (int column = area.minCols; column < area.maxCols; column++)
            {
                if (bounds.Contains(Transform.ToWorld(PlaceOf(column, row))))
                {
                    Set(column, row, isAdding);
                }
            }
        }
    }

    public void SphereCarve(Vector3 position, float radius, bool isAdding)
    {
        var area = GetSearchBoundsForSphere(position, radius);
        for (int row = area.minRows; row < area.maxRows; row++)
        {
            for (int column = area.minCols; column < area.maxCols; column++)
            {
                if (Vector2.Distance(area.interpolatedPos, new Vector2(column, row)) < area.arrayRadius)
                {
                    Set(column, row, isAdding);
                }
            }
        }
    }

    protected override void OnTick()
    {
        if (App.Mouse.IsHeld(Mouse.Button.Right))
        {
            Rake(App.Mouse.Position, isAdding: false);
        }
        else if (TouchHelpers.Fingers is [var finger, ..])
        {
            Rake(finger.currentPosition, isAdding: true);
        }
    }

    /// <summary>By now every sticker has cleared its place, also where a finger has just put leaves.</summary>
    protected override void OnLateTick()
    {
        if (meshHeightsAreDirty)
        {
            UpdateMeshHeights();
            meshHeightsAreDirty = false;
        }
    }

    protected override void OnTeardown() => leafMesh?.Dispose();

    /// <summary>Only what points near the patch has to do with it.</summary>
    void Rake(Vector2 pixel, bool isAdding)
    {
        if (leafMesh == null || Camera.Main?.ScreenRay(pixel) is not { } ray
            || ray.Meet(new Plane(Vector3.UnitY, -Transform.WorldPosition.Y)) is not { } way)
        {
            return;
        }
        var point = ray.At(way);
        var local = Transform.ToLocal(point) / voxelGap;
        var nearest = new Vector2(Math.Clamp(MathF.Round(local.X), 1, width - 2), Math.Clamp(MathF.Round(local.Z), 1, depth - 2));
        if (Vector2.Distance(nearest, new Vector2(local.X, local.Z)) < 2)
        {
            SphereCarve(point, PileRadius, isAdding);
        }
    }

    void Set(int column, int row, bool leafy)
    {
        meshHeightsAreDirty |= isLeafy[column, row] != leafy;
        isLeafy[column, row] = leafy;
    }

    Vector3 PlaceOf(float column, float row) => new(voxelGap * column, 0, voxelGap * row);

    SearchBounds GetSearchBoundsForSphere(Vector3 position, float radius)
    {
        var local = Transform.ToLocal(position);
        float x = local.X / voxelGap, y = local.Z / voxelGap, cut = radius * radius - local.Y * local.Y, r = cut > 0 ? MathF.Sqrt(cut) / voxelGap : 0;
        return new SearchBounds(new Vector2(x, y), r, Within(x - r, width), Within(x + r, width), Within(y - r, depth), Within(y + r, depth));

        static int Within(float at, int count) => (int)Math.Clamp(MathF.Ceiling(at), 1, count - 1);
    }

    /// <summary>The points of the grid row by row, then the middle of each cell: four triangles meet there.</summary>
    Mesh MakeMesh()
    {
        var vertices = new List<Vertex>();
        var triangles = new List<int>();
        Add(width, depth, 0);
        Add(width - 1, depth - 1, .5f);
        for (int row = 0; row < depth - 1; row++)
        {
            for (int column = 0; column < width - 1; column++)
            {
                int e = row * width + column, f = e + width, g = width * depth + row * (width - 1) + column;
                triangles.AddRange([e, f, g, f, f + 1, g, f + 1, e + 1, g, e + 1, e, g]);
            }
        }
        return new Mesh([.. vertices], (int[])[.. triangles]);

        void Add(int columns, int rows, float offset)
        {
            for (int i = 0; i < columns * rows; i++)
            {
                var place = PlaceOf(i % columns + offset, i / columns + offset);
                vertices.Add(new Vertex(place, Vector3.UnitY, new Vector2(place.X, place.Z)));
            }
        }
    }

    void UpdateMeshHeights()
    {
        var vertices = leafMesh.Vertices;
        for (int row = 1; row < depth - 1; row++)
        {
            for (int column = 1; column < width - 1; column++)
            {
                int neighbours = (isLeafy[column - 1, row] ? 1 : 0) + (isLeafy[column + 1, row] ? 1 : 0)
                    + (isLeafy[column, row - 1] ? 1 : 0) + (isLeafy[column, row + 1] ? 1 : 0);
                vertices[row * width + column].Position.Y = isLeafy[column, row] ? neighbourHeights[neighbours] : 0;
            }
        }
        for (int i = 0; i < (width - 1) * (depth - 1); i++)
        {
            int e = i / (width - 1) * width + i % (width - 1), f = e + width;
            vertices[width * depth + i].Position.Y =
                (vertices[e].Position.Y + vertices[e + 1].Position.Y + vertices[f].Position.Y + vertices[f + 1].Position.Y) / 4;
        }
        leafMesh.ComputeNormals();
        leafMesh.Upload();
    }

    /// <summary>A part of the grid, in points; the last column and row don't belong to it.</summary>
    readonly record struct SearchBounds(Vector2 interpolatedPos, float arrayRadius, int minCols, int maxCols, int minRows, int maxRows);
}
