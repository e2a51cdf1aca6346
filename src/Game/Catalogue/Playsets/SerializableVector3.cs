/*
 * Converts implicitly to and from Vector3, so that saved records can take and give places without
 * casts.
 */
namespace Orvane.Data;

/// <summary>A place as it is stored.</summary>
public readonly record struct SerializableVector3(float x, float y, float z)
{
    public Vector3 Vector3 => new(x, y, z);

    public static implicit operator SerializableVector3(Vector3 place) => new(place.X, place.Y, place.Z);
    public static implicit operator Vector3(SerializableVector3 place) => place.Vector3;
}
