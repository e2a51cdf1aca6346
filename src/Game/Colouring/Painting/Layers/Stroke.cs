namespace Orvane.Painting;

/// <summary>
/// Turns the path of a finger into dabs at even distances. The path bends gently from one point to the next, so a quick scribble has
/// no corners; where dabs fall depends only on the points and the layer's own chance, so they fall there again in a replay.
/// </summary>
sealed class Stroke
{
    const float previousDirectionWeight = 0.2f, maxStepSize = 0.0021f, curveDistanceThreshold = 0.02f;

    /// <summary>A shorter way has no direction.</summary>
    const float NoLength = 0.00001f;

    /// <summary>
    /// What is longer than a tap gets room for half a minute of scribbling at once, so that the finger makes no garbage on its way.
    /// </summary>
    const int PointsOfATap = 8, PointsOfAScribble = 1800;

    /// <summary>A tool that paints in thin coats wobbles a little where it is set down: a tap must leave a blot.</summary>
    const int BlotDabs = 25;
    const float BlotShare = .6f, Wobble = .3f, GoldenAngle = 2.4f;

    readonly float size, stepSize, pressureModifier, flow, opacity;
    readonly int stepsPerDraw;
    readonly BrushTexCoords[] textureUVs;
    readonly List<QuadData> dabs = [];
    RandomInstance random = new();
    List<PointData> points = [];
    int stepPhase, currentDrawIndex;
    Vector2 lastDirection, strokePosition;

    /// <summary>How the walk stands before the first dab.</summary>
    (int Phase, int DrawIndex, Vector2 Direction, Vector2 Position) start;

    /// <param name="pageSide">The page's side in pixels: dabs are never closer than one of them.</param>
    public Stroke(LayerData data, int pageSide)
    {
        size = data.size * PaintingConstants.oneOverImageUnitSize;
        float spacing = MathF.Max(data.spacing * size, 1f / pageSide);
        stepsPerDraw = (int)MathF.Ceiling(spacing / maxStepSize);
        stepSize = spacing / stepsPerDraw;
        pressureModifier = data.pressureModifier;
        textureUVs = BrushTexCoords.GetTexCoordsForBrushCount(data.subTextureCount);
        flow = data.flow;
        opacity = flow > 0 ? MathF.Min(flow * spacing / size, 1) : 1;
        if (data.grain is { } grain)
        {
            grain.Repeat = true;
            Paper.Set("_Grain", grain);
            Paper.Set("_GrainShift",
                new Vector4(random.Range(0, grain.Width) / (float)grain.Width, random.Range(0, grain.Height) / (float)grain.Height, 0, 0));
            random.Reset();
        }
    }

    /// <summary>How the paper lies under this stroke, for the brush's material.</summary>
    public Properties Paper { get; } = new();

    /// <summary>The part of the page below all its dabs.</summary>
    public Area Covered { get; private set; }

    /// <summary>Dabs since the stroke or its replay began.</summary>
    public int QuadCount { get; private set; }

    /// <summary>It goes on where another one ended.</summary>
    public bool IsContinuation => start.DrawIndex > 0;

    /// <returns>false when the point is too close to the last one to count.</returns>
    public bool Add(PointData point)
    {
        if (points.Count > 0 && Vector2.Distance(points[^1].tc, point.tc) < stepSize)
        {
            return false;
        }
        if (points.Count == PointsOfATap)
        {
            points.EnsureCapacity(PointsOfAScribble);
        }
        points.Add(point);
        return true;
    }

    /// <summary>From the first point again, with the same chance.</summary>
    public void Restart()
    {
        random.Reset();
        QuadCount = 0;
        (stepPhase, currentDrawIndex, lastDirection, strokePosition) = start;
    }

    /// <summary>A new one whose dabs fall just where this one's would have fallen next.</summary>
    public Stroke Continue()
    {
        var next = (Stroke)MemberwiseClone();
        (next.random, next.points, next.Covered, next.start) = (new(), [points[^1]], default, (stepPhase, 1, lastDirection, strokePosition));
        next.Restart();
        return next;
    }

    /// <summary>The dabs that have come since the last call. The list is used again.</summary>
    public List<QuadData> Walk()
    {
        dabs.Clear();
        if (currentDrawIndex == 0 && points.Count > 0)
        {
            SetDown(points[0].tc, size / 2 * points[0].pressure);
            (stepPhase, currentDrawIndex, strokePosition) = (1, 1, points[0].tc);
        }
        for (; currentDrawIndex < points.Count; currentDrawIndex++)
        {
            Walk(points[currentDrawIndex - 1], points[currentDrawIndex]);
        }
        Covered = Covered.Union(Dabs.AreaOf(dabs));
        return dabs;
    }

    void Walk(PointData start, PointData end)
    {
        float distance = Vector2.Distance(strokePosition, end.tc), walked = 0;
        var first = Direction(end.tc - strokePosition);
        var (last, before) = (first, previousDirectionWeight * lastDirection);
        bool bends = distance >= curveDistanceThreshold;
        while (Vector2.DistanceSquared(strokePosition, end.tc) > stepSize * stepSize)
        {
            float way = MathF.Min(walked / distance, 1);
            var ahead = Direction(end.tc - strokePosition);
            if (bends)
            {
                last = ahead = Direction(before + (ahead - before) * way);
            }
            if (stepPhase % stepsPerDraw == 0)
            {
                float half = size / 2, following = half * pressureModifier;
                Dab(strokePosition, half - following + following * (start.pressure + (end.pressure - start.pressure) * way), opacity);
            }
            strokePosition += stepSize * ahead;
            stepPhase++;
            walked += stepSize;
        }
        lastDirection = bends ? last : first;
    }

    void SetDown(Vector2 position, float halfSize)
    {
        if (flow <= 0)
        {
            Dab(position, halfSize, 1);
            return;
        }
        for (int i = 0; i < BlotDabs; i++)
        {
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            float off = halfSize * Wobble * MathF.Sqrt(i / (float)BlotDabs);
            Dab(position + new Vector2(cos, sin) * off, halfSize - off, MathF.Min(flow * BlotShare / BlotDabs, 1));
        }
    }

    void Dab(Vector2 position, float halfSize, float strength)
    {
        dabs.Add(QuadData.Around(position, halfSize, textureUVs[random.Range(0, textureUVs.Length)], strength));
        QuadCount++;
    }

    static Vector2 Direction(Vector2 way) => way.Length() is > NoLength and var length ? way / length : Vector2.Zero;
}
