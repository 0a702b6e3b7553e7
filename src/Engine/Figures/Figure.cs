namespace Engine.Figures;

using System.Numerics;

/// A figure, loaded once and shared by all who look like it: one mesh on a tree of joints, and what it can do.
public sealed class Figure : EngineObject
{
    internal const float BattleDetail = 0.85f;

    private readonly FigureText _text;
    private readonly Dictionary<string, Motion> _motions;
    private readonly BuildText _build;
    private readonly Dictionary<string, (int Joint, Vector3 At)> _points = [];

    /// What hangs on the joints. The finer kind is for close-ups.
    public readonly SolidMesh Mesh;

    internal readonly Skeleton Skeleton;

    internal AssetFile? _file;

    internal Figure(FigureText text, FigureLibrary library, float detail, Baked kept)
    {
        _text = text;
        _build = library.Build(text.Build);
        Skeleton = new Skeleton(text);
        _motions = new MotionMaker(_build, text, Skeleton).Make();
        for (int i = 0; i < Skeleton.Joints.Length; i++) _points[Skeleton.Joints[i].Name] = (i, default);
        foreach (var point in text.Points) _points[point.Name] = (Skeleton.IndexOf(point.On), point.At);
        if (_points.TryGetValue("head", out var head)) _points.TryAdd("stars", head);      // who lies down to see them has them elsewhere
        Name = text.Name;
        Colour = library.Palette[text.Colour].Colour is var colour ? new Color(colour.X, colour.Y, colour.Z) : default;
        Mesh = kept.Get(reader => reader.Mesh(), () => MakeMesh(library.Palette, detail), (writer, mesh) => writer.Mesh(mesh));
    }

    public override string Name { get; set; }
    public string About => _text.About;
    public Rarity Rarity => _text.Rarity;
    public float Height => _text.Height;
    public float ShadowRadius => _text.Shadow;

    /// On its cards and trails.
    public Color Colour { get; }

    /// Where it would lie in another state: `figures/cast/crate-cracked`, as fine as this one.
    public string AddressWhen(string state) => _file is null ? ""
        : $"{System.IO.Path.ChangeExtension(_file.Address, null)}-{state}" + (_file.Part.Length > 0 ? $"[{_file.Part}]" : "");

    /// By name, without the root.
    public IReadOnlyList<string> Joints => field ??= [.. Skeleton.Joints.Skip(1).Select(joint => joint.Name)];

    /// Joints that hang in a hand.
    public IReadOnlyList<string> HeldThings =>
        field ??= [.. Skeleton.Joints.Where(joint => joint.Parent > 0 && Skeleton.Joints[joint.Parent].Name.StartsWith("hand")).Select(joint => joint.Name)];

    public IReadOnlyCollection<string> Motions => _motions.Keys;

    /// How long a motion takes, and more. None when the figure can't do it.
    public MotionInfo? Find(string motion) => _motions.TryGetValue(motion, out var found) ? found.Info : null;

    public bool CanDo(string motion) => _motions.ContainsKey(motion);
    internal Motion? Motion(string name) => _motions.GetValueOrDefault(name);

    internal string? MotionFor(string trigger) => _build.Triggers.GetValueOrDefault(trigger);

    /// Whether something can be attached there.
    public bool HasPoint(string name) => _points.ContainsKey(name);

    /// A named point or joint, or else the feet.
    internal (int Joint, Vector3 At) Point(string name) => _points.GetValueOrDefault(name);

    /// What hangs on each joint, in its space.
    internal (Vector3 Middle, Vector3 Half)[] Boxes => _boxes ??= MeasureJoints();
    private (Vector3, Vector3)[]? _boxes;

    private (Vector3, Vector3)[] MeasureJoints()
    {
        var (least, most) = (new Vector3[Skeleton.Joints.Length], new Vector3[Skeleton.Joints.Length]);
        Array.Fill(least, new Vector3(float.MaxValue));
        Array.Fill(most, new Vector3(float.MinValue));
        foreach (ref readonly var vertex in Mesh.Vertices.AsSpan())
        {
            int joint = (int)vertex.Joint;
            (least[joint], most[joint]) = (Vector3.Min(least[joint], vertex.Position), Vector3.Max(most[joint], vertex.Position));
        }
        var boxes = new (Vector3, Vector3)[least.Length];
        for (int i = 0; i < boxes.Length; i++)
            if (most[i].X >= least[i].X) boxes[i] = ((least[i] + most[i]) / 2, (most[i] - least[i]) / 2);
        return boxes;
    }

    private SolidMesh MakeMesh(Palette palette, float detail)
    {
        var solids = Build(palette, detail);

        // The coarse mesh casts the shade in close-ups too: a finer one would only take longer.
        var shade = new ContactShade(reach: _text.Height * 0.13f);
        var joints = ArmsRaised();
        shade.AddCasters(detail > BattleDetail ? Build(palette, BattleDetail) : solids, joints);
        shade.Apply(solids, joints);
        return solids.Build();
    }

    private MeshBuilder Build(Palette palette, float detail)
    {
        var (mesh, maker) = (new MeshBuilder(palette), new SolidMaker(detail));
        for (int i = 0; i < Skeleton.Joints.Length; i++) mesh.Add(Skeleton.Joints[i].Text.Solids, maker, i, Skeleton.Joints[i].Right);
        return mesh;
    }

    /// The pose for contact shade: arms away from the body, nothing hidden.
    private Matrix4x4[] ArmsRaised()
    {
        var pose = new Pose(Skeleton);
        for (int i = 0; i < pose.Joints.Length; i++)
        {
            pose.Joints[i].Size = 1;
            var joint = Skeleton.Joints[i];
            if (joint.Name.StartsWith("arm")) pose.Joints[i].Turn = Turns.Quaternion(new Vector3(0, 0, joint.Right ? -28 : 28));
        }
        var joints = new Matrix4x4[pose.Joints.Length];
        Skeleton.Place(pose, Matrix4x4.Identity, joints);
        return joints;
    }
}
