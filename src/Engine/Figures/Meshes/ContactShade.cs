namespace Engine.Figures;

using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

/// Soft shade where parts come close: how much light nearby triangles keep from each vertex. Worked out once, at load.
internal sealed class ContactShade(float reach)
{
    private const int Lanes = 8;      // casters that are looked at in one go
    private const int Around = 2;     // columns on each side, each as wide as the reach

    private readonly record struct Caster(Vector3 Centre, Vector3 Normal, float Area);

    // Casters are kept by upright columns of space, so that a vertex asks only those around it.
    private readonly Dictionary<(int, int), List<Caster>> _columns = [];
    private readonly Dictionary<(int, int), float[]> _packed = [];

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void AddCasters(MeshBuilder mesh, ReadOnlySpan<Matrix4x4> joints)
    {
        var places = new Vector3[mesh.Vertices.Count];
        for (int i = 0; i < places.Length; i++) places[i] = Vector3.Transform(mesh.Vertices[i].Position, joints[mesh.Vertices[i].Joint]);
        for (int corner = 0; corner < mesh.Corners.Count; corner += 3)
        {
            if (mesh.Vertices[mesh.Corners[corner]] is { IsOutline: true } or { Finish: Finish.Glow }) continue;

            var (a, b, c) = (places[mesh.Corners[corner]], places[mesh.Corners[corner + 1]], places[mesh.Corners[corner + 2]]);
            float area = Vector3.Cross(b - a, c - a).Length() / 2;
            if (area < 0.05f) continue;

            // A triangle counts as one point, so a large one is cut up.
            int cuts = area > 900 ? 4 : area > 200 ? 2 : 1;
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            for (int i = 0; i < cuts; i++)
                for (int j = 0; j < cuts - i; j++)
                    Add(new Caster(a + ((i + 1 / 3f) * (b - a) + (j + 1 / 3f) * (c - a)) / cuts, normal, area * 2 / (cuts * (cuts + 1))));
        }
    }

    private void Add(Caster caster)
    {
        ref var column = ref CollectionsMarshal.GetValueRefOrAddDefault(_columns, Column(caster.Centre), out _);
        (column ??= []).Add(caster);
    }

    private (int X, int Z) Column(Vector3 place) => ((int)MathF.Floor(place.X / reach), (int)MathF.Floor(place.Z / reach));

    public void Apply(MeshBuilder mesh, Matrix4x4[] joints, float strength = 1)
    {
        foreach (var (column, casters) in _columns)
            if (!_packed.ContainsKey(column)) _packed[column] = Pack(casters);

        Parallel.For(0, (mesh.Vertices.Count + 255) / 256, batch =>
        {
            foreach (ref var vertex in CollectionsMarshal.AsSpan(mesh.Vertices)[(batch * 256)..Math.Min(mesh.Vertices.Count, batch * 256 + 256)])
            {
                if (vertex.IsOutline) continue;
                var normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, joints[vertex.Joint]));
                var position = Vector3.Transform(vertex.Position, joints[vertex.Joint]) + 0.3f * normal;
                vertex.Shade = -MathF.Exp(-strength * Hidden(position, normal));
            }
        });
    }

    /// Seven numbers for each caster, eight casters side by side. Those that fill up the last eight have no area.
    private static float[] Pack(List<Caster> casters)
    {
        var packed = new float[(casters.Count + Lanes - 1) / Lanes * Lanes * 7];
        for (int i = 0; i < casters.Count; i++)
        {
            var (centre, normal, area) = casters[i];
            int at = i / Lanes * Lanes * 7 + i % Lanes;
            foreach (float number in (ReadOnlySpan<float>)[centre.X, centre.Y, centre.Z, normal.X, normal.Y, normal.Z, area])
            {
                packed[at] = number;
                at += Lanes;
            }
        }
        return packed;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private float Hidden(Vector3 position, Vector3 normal)
    {
        var (x, z) = Column(position);
        var hidden = Vector256<float>.Zero;
        var falloff = Vector256.Create(-1 / (reach * reach));
        for (int i = x - Around; i <= x + Around; i++)
            for (int j = z - Around; j <= z + Around; j++)
            {
                if (!_packed.TryGetValue((i, j), out var casters)) continue;
                var eights = MemoryMarshal.Cast<float, Vector256<float>>(casters);
                for (int at = 0; at < eights.Length; at += 7)
                {
                    var (wayX, wayY, wayZ) = (eights[at] - Vector256.Create(position.X), eights[at + 1] - Vector256.Create(position.Y),
                        eights[at + 2] - Vector256.Create(position.Z));
                    var facing = Vector256.Max(wayX * normal.X + wayY * normal.Y + wayZ * normal.Z, Vector256<float>.Zero);
                    var turned = Vector256.Abs(wayX * eights[at + 3] + wayY * eights[at + 4] + wayZ * eights[at + 5]);
                    var square = wayX * wayX + wayY * wayY + wayZ * wayZ + Vector256.Create(1e-6f);
                    var area = eights[at + 6];
                    hidden += area * facing * turned / (square * (square * MathF.PI + area)) * Exp(square * falloff);
                }
            }
        return Vector256.Sum(hidden);
    }

    /// e to the power of what is at most 0. Vector256.Exp is slow until the runtime has optimised it, and by then all figures of a start are shaded.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<float> Exp(Vector256<float> power)
    {
        var x = Vector256.Max(power, Vector256.Create(-16f)) / 16;
        var one = Vector256<float>.One;
        var exp = (((x / 4 + one) * x / 3 + one) * x / 2 + one) * x + one;
        exp *= exp;
        exp *= exp;
        exp *= exp;
        return exp * exp;
    }
}
