/*
 * Gathers surfaces into flat lists of vertices and triangles, which `Build` copies into a
 * `SolidMesh`. Each surface is appended behind what is there, followed by its outline if it has a
 * line. The sign of `Shade` tells the two apart: an outline vertex holds its line width, above 0,
 * while a surface vertex starts at -1, which `ContactShade` replaces with a value that is never
 * above 0. That has to happen before `Build`, which copies the shade as it stands.
 */
namespace Engine.Figures;

using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

internal record struct BuildVertex(Vector3 Position, Vector3 Normal, Vector3 Colour, Finish Finish, int Joint, float Shade, Vector2 Pattern)
{
    public readonly bool IsOutline => Shade > 0;
}

/// Gathers painted solids into one mesh.
internal sealed class MeshBuilder(Palette palette)
{
    public readonly List<BuildVertex> Vertices = new(4096);
    public readonly List<int> Corners = new(16384);      // three a triangle

    /// Adds solids to a joint, and to the right joint of a pair their mirror images.
    public MeshBuilder Add(IEnumerable<SolidText> solids, SolidMaker maker, int joint = 0, bool right = false)
    {
        foreach (var solid in solids)
        {
            var surface = maker.Make(solid);
            // A solid with `Mirror` goes in twice, whichever side is asked for. Any other goes in
            // once: as it is, or mirrored for the right.
            if (!right || solid.Mirror) Add(surface, solid.Paint, solid.Line, joint);
            if (right || solid.Mirror) Add(surface.Mirrored(), solid.Paint, solid.Line, joint);
        }
        return this;
    }

    public void Add(Surface surface, Paint paint, float line, int joint = 0, Func<Vector3, Vector3, Vector2>? pattern = null)
    {
        int first = Vertices.Count;
        for (int i = 0; i < surface.Positions.Count; i++)
        {
            var (position, normal) = (surface.Positions[i], surface.Normals[i]);
            Vertices.Add(new BuildVertex(position, normal, paint.Colour, paint.Finish, joint, -1, pattern?.Invoke(position, normal) ?? default));
        }
        foreach (int corner in surface.Corners) Corners.Add(first + corner);
        if (line > 0) AddOutline(surface, paint, line, joint);
    }

    /// The same solid inside out. The shader blows it up, and what sticks out behind the surface is the outline.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void AddOutline(Surface surface, Paint paint, float line, int joint)
    {
        var ink = paint.Finish == Finish.Glow
            ? paint.Colour * paint.Colour * paint.Colour / 2
            : Vector3.Lerp(paint.Colour * new Vector3(0.30f, 0.24f, 0.30f), palette["ink"].Colour, 0.45f);

        // Vertices that meet become one with a common normal, or the outline would tear open at edges.
        int first = Vertices.Count;
        var merged = new Dictionary<Vector3, int>(surface.Positions.Count);
        var places = new int[surface.Positions.Count];
        for (int i = 0; i < places.Length; i++)
        {
            // Places count as one if they round to the same fiftieth of a unit: 1.001 and 1.004
            // become 50.05 and 50.2, so both 50. The value kept is an index into all of
            // `Vertices`, not just this outline's.
            ref int place = ref CollectionsMarshal.GetValueRefOrAddDefault(merged, Vector3.Round(surface.Positions[i] * 50), out bool known);
            if (known) CollectionsMarshal.AsSpan(Vertices)[place].Normal += surface.Normals[i];
            else
            {
                place = Vertices.Count;
                Vertices.Add(new BuildVertex(surface.Positions[i], surface.Normals[i], ink, Finish.Paint, joint, line, default));
            }
            places[i] = place;
        }
        // Normals that cancel out leave no direction, and normalising them would give NaN, so such
        // a vertex points up.
        foreach (ref var vertex in CollectionsMarshal.AsSpan(Vertices)[first..])
            vertex.Normal = vertex.Normal.Length() < 0.001f ? Vector3.UnitY : Vector3.Normalize(vertex.Normal);
        // Going backwards turns a, b, c into c, b, a, which makes each triangle face the other
        // way.
        for (int i = surface.Corners.Count - 1; i >= 0; i--) Corners.Add(places[surface.Corners[i]]);
    }

    public SolidMesh Build()
    {
        var vertices = new SolidVertex[Vertices.Count];
        for (int i = 0; i < vertices.Length; i++)
        {
            var (position, normal, colour, finish, joint, shade, pattern) = Vertices[i];
            // The finish travels in alpha, in the middle of a step of 32, so that small rounding
            // doesn't change it: 2 gives 80 / 255. From 8 on, alpha would exceed 1.
            vertices[i] = new SolidVertex(position, normal, new Color(colour.X, colour.Y, colour.Z, ((int)finish * 32 + 16) / 255f), joint, shade, pattern);
        }
        return new SolidMesh(vertices, [.. Corners]);
    }
}
