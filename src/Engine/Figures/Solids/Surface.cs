namespace Engine.Figures;

using System.Numerics;
using System.Runtime.CompilerServices;

/// The triangles of one solid.
internal sealed class Surface(int points = 0, int corners = 0)
{
    public readonly List<Vector3> Positions = new(points);
    public readonly List<Vector3> Normals = new(points);
    public readonly List<int> Corners = new(corners);      // three a triangle

    public int Add(Vector3 position, Vector3 normal)
    {
        Positions.Add(position);
        Normals.Add(normal);
        return Positions.Count - 1;
    }

    public void AddQuad(int a, int b, int c, int d)
    {
        AddTriangle(a, b, c);
        AddTriangle(a, c, d);
    }

    /// At the poles of a ball two corners meet, and the triangle is left out.
    private void AddTriangle(int a, int b, int c)
    {
        bool Meet(int one, int other) => Vector3.DistanceSquared(Positions[one], Positions[other]) < 1e-8f;
        if (!Meet(a, b) && !Meet(b, c) && !Meet(c, a)) Corners.AddRange((ReadOnlySpan<int>)[a, b, c]);
    }

    /// Moves every point. The new normals are found from tiny steps along the old surface.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Warp(Func<Vector3, Vector3> warp)
    {
        for (int i = 0; i < Positions.Count; i++)
        {
            var (position, normal) = (Positions[i], Normals[i]);
            var along = 0.02f * Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.X) < 0.7f ? Vector3.UnitX : Vector3.UnitY));
            var across = Vector3.Cross(normal, along);
            var warped = Vector3.Cross(warp(position + along) - warp(position - along), warp(position + across) - warp(position - across));
            Positions[i] = warp(position);
            if (warped.LengthSquared() > 1e-14f) Normals[i] = Vector3.Normalize(warped);
        }
    }

    public Surface Moved(Matrix4x4 by)
    {
        var moved = new Surface(Positions.Count, Corners.Count);
        for (int i = 0; i < Positions.Count; i++) moved.Add(Vector3.Transform(Positions[i], by), Vector3.Normalize(Vector3.TransformNormal(Normals[i], by)));
        moved.Corners.AddRange(Corners);
        return moved;
    }

    /// The same on the other side. A mirrored triangle would show its back, so its corners change their order.
    public Surface Mirrored()
    {
        var mirrored = Moved(Matrix4x4.CreateScale(-1, 1, 1));
        mirrored.Corners.Reverse();
        return mirrored;
    }
}
