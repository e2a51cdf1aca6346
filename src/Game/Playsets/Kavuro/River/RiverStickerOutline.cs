namespace Orvane.Playset.Kavuro;

/// <summary>
/// The edge that water makes round a sticker's feet: a flat strip whose two ends keep their shape while its middle stretches.
/// </summary>
public sealed class RiverStickerOutline : Component
{
    const float meshDepth = .6f, sideWidth = .4f, extraWidth = .2f;

    static readonly int[] triangles = [0, 1, 4, 1, 5, 4, 1, 2, 5, 2, 6, 5, 2, 3, 6, 3, 7, 6];

    /// <summary>Along the picture, from its left to its right end.</summary>
    static readonly float[] columns = [0, .25f, .75f, 1];

    Mesh mesh = null!;
    MeshRenderer meshRenderer = null!;
    Vector2 extents;

    protected override void OnCreate()
    {
        mesh = new Mesh(new Vertex[8], triangles);
        CalculateMeshVertices(Vector2.One, mesh.Vertices);
        mesh.Upload();
        meshRenderer = Object.Get<MeshRenderer>()!;
        meshRenderer.Mesh = mesh;
    }

    protected override void OnTeardown() => mesh.Dispose();

    /// <param name="extents">Half the width of what stands in the water, half the depth of the strip.</param>
    public static void CalculateMeshVertices(Vector2 extents, Span<Vertex> vertices)
    {
        float end = extents.X + extraWidth, middle = MathF.Max(end - sideWidth, 0);
        ReadOnlySpan<float> places = [-end, -middle, middle, end];
        for (int i = 0; i < places.Length; i++)
        {
            vertices[i] = new Vertex(new Vector3(places[i], 0, extents.Y), Vector3.UnitY, new Vector2(columns[i], 1));
            vertices[i + places.Length] = new Vertex(new Vector3(places[i], 0, -extents.Y), Vector3.UnitY, new Vector2(columns[i], 0));
        }
    }

    public void UpdateForBounds(Bounds bounds)
    {
        meshRenderer.Enabled = true;
        Transform.WorldPosition = bounds.Center with { Y = Transform.WorldPosition.Y };
        var wanted = new Vector2(bounds.Extents.X, meshDepth);
        if (Vector2.DistanceSquared(wanted, extents) >= 1e-10f)
        {
            extents = wanted;
            CalculateMeshVertices(extents, mesh.Vertices);
            mesh.Upload();
        }
    }

    public void HideOutline() => meshRenderer.Enabled = false;
}
