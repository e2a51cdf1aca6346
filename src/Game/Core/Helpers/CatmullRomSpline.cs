namespace Orvane;

/// <summary>
/// A smooth line from the second to the third of four points; the outer ones shape it. An alpha of 0 gives the uniform form,
/// 0.5 the centripetal one, which has no loops, 1 the chordal one.
/// </summary>
public struct CatmullRomSpline
{
    const float t0 = 0;
    float alpha, t1, t2, t3;
    Vector3 p0, p1, p2, p3;

    public CatmullRomSpline(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float alpha)
    {
        (this.p0, this.p1, this.p2, this.p3, this.alpha) = (p0, p1, p2, p3, alpha);
        FindKnots();
    }

    public Vector3 P0 { readonly get => p0; set { p0 = value; FindKnots(); } }
    public Vector3 P1 { readonly get => p1; set { p1 = value; FindKnots(); } }
    public Vector3 P2 { readonly get => p2; set { p2 = value; FindKnots(); } }
    public Vector3 P3 { readonly get => p3; set { p3 = value; FindKnots(); } }
    public float Alpha { readonly get => alpha; set { alpha = value; FindKnots(); } }

    /// <summary>0 is the second point, 1 the third; beyond them the line goes on.</summary>
    public readonly Vector3 GetPositionOnCurve(float t)
    {
        float u = t1 + (t2 - t1) * t;
        Vector3 a1 = Between(p0, p1, t0, t1), a2 = Between(p1, p2, t1, t2), a3 = Between(p2, p3, t2, t3);
        Vector3 b1 = Between(a1, a2, t0, t2), b2 = Between(a2, a3, t1, t3);
        return Between(b1, b2, t1, t2);

        // two points in the same place have no way between them
        Vector3 Between(Vector3 a, Vector3 b, float from, float to) => to == from ? b : (to - u) / (to - from) * a + (u - from) / (to - from) * b;
    }

    void FindKnots()
    {
        t1 = GetT(t0, p0, p1);
        t2 = GetT(t1, p1, p2);
        t3 = GetT(t2, p2, p3);
    }

    readonly float GetT(float t, Vector3 a, Vector3 b) => t + MathF.Pow(Vector3.Distance(a, b), alpha);
}
