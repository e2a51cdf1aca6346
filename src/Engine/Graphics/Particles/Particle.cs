/*
 * State of one flying particle, stored by value in Particles' array.
 */
using System.Numerics;

namespace Engine;

struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Lifetime, Size, Angle, Spin, Turn, Tumble, Phase;
    public Color Color;
    public int Picture;
}
