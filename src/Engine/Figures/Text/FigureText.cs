/*
 * Reads a figure's file into plain data: its texts and sizes, its tree of joints with their
 * solids, and named points on them. FigureText.Read goes through the fields, handing each joint to
 * JointText and each point to PointText, and then checks the whole against what its build needs
 * and what can be drawn. Faults are noted on the entries and don't stop it, so a figure with
 * faults is still returned. A file with a "like" field takes the way of ReadDressed instead.
 */
namespace Engine.Figures;

using System.Numerics;

/// <summary>
/// The file may write these names in any case; the first holds when it gives none.
/// </summary>
public enum Rarity { Common, Rare, Epic }

/// A figure as its file describes it.
internal sealed partial class FigureText
{
    /// <summary>
    /// Entry.NoField offers the public field names as suggestions, with a small first letter, so
    /// they must match the names in the switch below.
    /// </summary>
    public string Name = "", About = "", Build = "", Colour = "";
    public string? Style;
    public Rarity Rarity;
    public float Height = 150, Shadow = 44;
    public List<JointText> Joints = [];
    public List<PointText> Points = [];

    /// <summary>
    /// Counted after pairs and mirrored solids are doubled.
    /// </summary>
    private const int MostSolids = 45;
    private const int MostJoints = 40;      // with the root; the shader holds no more

    /// The joints that the motions of a build count on.
    private static readonly Dictionary<string, string[]> NeededJoints = new()
    {
        ["biped"] = ["hips", "chest", "head", "armL", "armR", "foreL", "foreR", "handL", "handR", "legL", "legR", "shinL", "shinR"],
        ["crawler"] = ["body", "head", "legAL", "legAR", "legBL", "legBR", "legCL", "legCR"],
        ["floater"] = ["body", "armL", "armR"],
    };

    public static FigureText Read(Entry text, FigureLibrary library)
    {
        if (text["like"] is { } model) return ReadDressed(text, model, library);
        var figure = new FigureText();
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                case "name": figure.Name = field.Text; break;
                case "about": figure.About = field.Text; break;
                case "build": figure.Build = field.Known("build", library.Builds); break;
                case "style": figure.Style = field.Text; break;
                case "rarity": figure.Rarity = field.Choice<Rarity>(); break;
                case "colour": figure.Colour = field.Known("paint", library.Palette.Names); break;
                case "height": figure.Height = field.Number; break;
                case "shadow": figure.Shadow = field.Number; break;
                case "joints": figure.ReadJoints(field, library); break;
                // A point names its joint, and the file may put points before joints, so they are
                // read once all joints are known.
                case "points": break;      // they need the joints
                default: field.NoField<FigureText>(); break;
            }
        foreach (var needed in (string[])["name", "about", "build", "colour", "joints"])
            if (text[needed] is null) text.Fault($"expected a field \"{needed}\".");

        // Full names with sides: a pair called "arm" stands here as armL and armR, next to "root".
        var joints = figure.JointNames.ToList();
        foreach (var point in text["points"]?.Fields ?? []) figure.Points.Add(PointText.Read(point, joints));
        // An unknown build has no needs here, as it has been noted already.
        foreach (var missing in NeededJoints.GetValueOrDefault(figure.Build, []).Except(joints))
            (text["joints"] ?? text).Fault($"a {figure.Build} needs {missing}.");
        if (joints.Count > MostJoints) text["joints"]!.Fault($"{joints.Count} with the root, but only {MostJoints} can be drawn.");
        // A pair with three solids, one of them mirrored, counts 2 * (1 + 1 + 2) = 8.
        int solids = figure.Joints.Sum(joint => joint.Solids.Sum(solid => (joint.Pair ? 2 : 1) * (solid.Mirror ? 2 : 1)));
        if (solids > MostSolids) text["joints"]!.Fault($"{solids} solids, but only {MostSolids} are allowed.");
        // Comes after the counts, and only while there is room for one more joint.
        if (joints.Count < MostJoints) EyeFinder.GiveJoint(figure, library.Palette);
        return figure;
    }

    /// <summary>
    /// Worked out anew at each use, so during ReadJoints it holds just the joints read so far.
    /// </summary>
    public IEnumerable<string> JointNames => Joints.SelectMany(joint => joint.Sides, (joint, side) => joint.Name + side).Prepend("root");

    private void ReadJoints(Entry text, FigureLibrary library)
    {
        foreach (var entry in text.Fields)
        {
            var joint = JointText.Read(entry, library);
            // Taken before the joint is added, so a joint can hang only on an earlier one and
            // circles can't arise.
            var above = JointNames.ToList();
            // A pair looks for its own side first: "fore" in "arm" finds armL, while "arm" in
            // "chest" finds the single chest. Testing the first side is enough, as pairs have
            // both. The default "root" is in the list, so a fault means that the field "in" is
            // there.
            if (!above.Contains(joint.In + joint.Sides[0]) && !above.Contains(joint.In)) entry["in"]!.Unknown("joint", joint.In, above);
            Joints.Add(joint);
        }
    }
}

/// <summary>
/// One entry of the file, which stands for two joints if it is a pair.
/// </summary>
internal sealed class JointText
{
    public string Name = "", In = "root";
    public Vector3 At, Turn, Tip = new(0, 20, 0);
    /// <summary>
    /// What the file leaves out keeps these values.
    /// </summary>
    public float Size = 1, Level, Loose, Limit = 50;
    public bool Pair;
    public SolidText[] Solids = [];

    /// <summary>
    /// The empty side of a single joint leaves its name as it is, so callers can add a side without
    /// asking.
    /// </summary>
    public string[] Sides => Pair ? ["L", "R"] : [""];

    public static JointText Read(Entry text, FigureLibrary library)
    {
        // The name is the key in the file, not a field of its own.
        var joint = new JointText { Name = text.Name };
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                case "in": joint.In = field.Text; break;
                case "at": joint.At = field.Vector3; break;
                case "turn": joint.Turn = field.Vector3; break;
                case "tip": joint.Tip = field.Vector3; break;
                case "size": joint.Size = field.Number; break;
                case "level": joint.Level = field.Number; break;
                case "loose": joint.Loose = field.Number; break;
                case "limit": joint.Limit = field.Number; break;
                case "pair": joint.Pair = field.Flag; break;
                case "solids": joint.Solids = SolidText.ReadAll(field, library); break;
                default: field.NoField<JointText>(); break;
            }
        return joint;
    }
}

/// A place that moves along with a joint: where the weapon is, or where to aim.
internal sealed class PointText
{
    public string Name = "", On = "root";
    public Vector3 At;

    /// <summary>
    /// The names in joints carry their sides, so a point on a pair must choose one, such as handR.
    /// </summary>
    public static PointText Read(Entry text, List<string> joints)
    {
        var point = new PointText { Name = text.Name };
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                case "on": point.On = field.Known("joint", joints); break;
                case "at": point.At = field.Vector3; break;
                default: field.NoField<PointText>(); break;
            }
        return point;
    }
}
