/*
 * Reads lists of solids, the building blocks of figures and props, and checks that each makes
 * sense. ReadAll goes through a list; for each item the private Read fills a SolidText field by
 * field, counts the shapes on the way, and checks the whole at the end. Moved makes a shifted copy
 * of a solid that was read.
 */
namespace Engine.Figures;

using System.Numerics;

/// One radius, or one for each end.
internal readonly record struct Radii(float Start, float? End)
{
    /// <summary>
    /// A lone number has no items: 5 gives Start 5 and no End, while the pair 5 and 2 gives Start 5
    /// and End 2.
    /// </summary>
    public static Radii Read(Entry text) => text.Items.Count == 0 ? new Radii(text.Number, null) : new Radii(text.Vector2.X, text.Vector2.Y);
}

/// A solid as the files describe it: one of seven shapes, and how it is bent, placed and painted.
internal sealed class SolidText
{
    /// <summary>
    /// The member that isn't null tells which shape it is, so a new shape needs a member, a case in
    /// Read and a place in its count.
    /// </summary>
    public Vector3? Sphere, Box;
    public Radii? Capsule, Cylinder, Cone;
    public Vector2? Torus;
    public Vector2[]? Lathe;

    public float Long, Arc = 360, Ends = 1, Bend, Line = 1;
    /// <summary>
    /// Null means that the text says nothing, which is different from 0.
    /// </summary>
    public float? Round;
    public int Sides;
    public Vector2 Top = Vector2.One;
    public Vector3 Stretch = Vector3.One, Turn, At;
    public Vector3? To;
    public bool Mirror;
    public Paint Paint;

    // Only for props. A solid with a light is a lamp, and has no shape; one that reaches 0 units only glows.
    public string? Pattern;
    public float Tile = 200, Strength = 1, Glow = 60;
    public float? Light;

    /// <summary>
    /// To stays null if there is none, since adding to null gives null.
    /// </summary>
    public SolidText Moved(Vector3 by)
    {
        // A shallow copy: the solid itself stays where it was, but both share one Lathe array, so
        // don't change its points in place.
        var moved = (SolidText)MemberwiseClone();
        (moved.At, moved.To) = (At + by, To + by);
        return moved;
    }

    public static SolidText[] ReadAll(Entry list, FigureLibrary library) => [.. list.Items.Select(item => Read(item, library))];

    private static SolidText Read(Entry text, FigureLibrary library)
    {
        var solid = new SolidText();
        int shapes = 0;
        foreach (var field in text.Fields)
        {
            // Counts fields, not filled members. A light counts too, so a solid with "sphere" and
            // "light" comes to 2 and is refused below.
            if (field.Name is "sphere" or "box" or "capsule" or "cylinder" or "cone" or "torus" or "lathe" or "light") shapes++;
            switch (field.Name)
            {
                case "sphere": solid.Sphere = field.Vector3; break;
                case "box": solid.Box = field.Vector3; break;
                case "capsule": solid.Capsule = Radii.Read(field); break;
                case "cylinder": solid.Cylinder = Radii.Read(field); break;
                case "cone": solid.Cone = Radii.Read(field); break;
                case "torus": solid.Torus = field.Vector2; break;
                case "lathe": solid.Lathe = [.. field.Items.Select(point => point.Vector2)]; break;
                case "long": solid.Long = field.Number; break;
                case "arc": solid.Arc = field.Number; break;
                case "ends": solid.Ends = field.Number; break;
                case "bend": solid.Bend = field.Number; break;
                case "line": solid.Line = field.Number; break;
                case "round": solid.Round = field.Number; break;
                case "sides": solid.Sides = field.Whole; break;
                case "top": solid.Top = field.Vector2; break;
                case "stretch": solid.Stretch = field.Vector3; break;
                case "turn": solid.Turn = field.Vector3; break;
                case "at": solid.At = field.Vector3; break;
                case "to": solid.To = field.Vector3; break;
                case "mirror": solid.Mirror = field.Flag; break;
                case "paint": solid.Paint = library.Palette[field]; break;
                case "pattern": solid.Pattern = field.Known("pattern", library.Patterns); break;
                case "tile": solid.Tile = field.Number; break;
                case "strength": solid.Strength = field.Number; break;
                case "glow": solid.Glow = field.Number; break;
                case "light": solid.Light = field.Number; break;
                default: field.NoField<SolidText>(); break;
            }
        }
        if (shapes != 1) text.Fault($"expected one shape, not {shapes}.");
        // The smallest side decides, and the bound is 0.02: a box of 10, 0.01 and 10 is refused.
        // The "box" entry must exist here, as Box is set from nothing else.
        if (solid.Box is { } size && MathF.Min(size.X, MathF.Min(size.Y, size.Z)) < 0.02f) text["box"]!.Fault("expected sizes above 0.");
        // Doesn't match null, so solids of other shapes pass.
        if (solid.Lathe is { Length: < 2 }) text.Fault("expected at least two points for the lathe.");
        // Without this, a missing paint would go on as the default, black wood. Lamps need one
        // too.
        if (text["paint"] is null) text.Fault("expected a paint.");
        return solid;
    }
}
