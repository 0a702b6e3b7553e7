/*
 * Finds the texts under `figures/` through the content index and parses them, holding on to what
 * many figures need: palette, props and motions. The names of builds and patterns are listed once
 * in the constructor, while figures and rooms are listed anew at each call and not kept here.
 * `Check` reads the shared texts and the figures and gathers faults as lines, which `FigureRule`
 * passes on.
 */
using System.Collections.Concurrent;

namespace Engine.Figures;

/// What all figures and rooms of a content folder share: paints, patterns, props and motions. Read when first asked for, from any thread.
public sealed class FigureLibrary
{
    private const string Folder = "figures/";

    private readonly ContentIndex _index;
    private readonly Lazy<Palette> _palette;
    private readonly Lazy<Dictionary<string, SolidText[]>> _props;
    private readonly ConcurrentDictionary<string, Lazy<BuildText>> _builds = [];

    public FigureLibrary(ContentIndex index)
    {
        _index = index;
        _palette = new(() => Entry.Read(FileOf("palette"), Palette.Read));
        _props = new(() => Entry.Read(FileOf("rooms/props"), ReadSolids));
        Builds = NamesIn("motions");
        Patterns = NamesIn("patterns");
    }

    public IReadOnlyList<string> Figures => NamesIn("cast");
    public IReadOnlyList<string> Rooms => [.. NamesIn("rooms").Where(name => name != "props")];
    public IReadOnlyList<string> Builds { get; }
    public IReadOnlyList<string> Patterns { get; }

    internal Palette Palette => _palette.Value;
    internal Dictionary<string, SolidText[]> Props => _props.Value;

    /// The files that lie under `figures/`, by their names without extension.
    public AssetFile FileOf(string name, string extension = ".json") =>
        _index.Find(Folder + name, [extension]) ?? throw new AssetException(_index.Explain(Folder + name + extension));

    /// <summary>
    /// Threads that race for a name may each make a `Lazy`, but only the stored one is asked, so
    /// the file is parsed once; a failure is kept too and thrown again.
    /// </summary>
    internal BuildText Build(string name) => _builds.GetOrAdd(name, _ => new(() => Entry.Read(FileOf("motions/" + name), BuildText.Read))).Value;

    internal bool IsDressed(string figure) => Entry.Read(FileOf("cast/" + figure), text => text["like"] is not null);

    internal FigureText ReadFigure(AssetFile file) => Entry.Read(file, text => FigureText.Read(text, this));

    internal RoomText ReadRoom(AssetFile file) => Entry.Read(file, text => RoomText.Read(text, this));

    /// What is wrong in the texts that figures and rooms share, and with the joints that motions name.
    public List<string> Check()
    {
        var faults = new List<string>();
        var joints = Builds.ToDictionary(build => build, _ => new HashSet<string>());
        Try(() => _ = (Palette, Props));
        // A file in `city` counts as a figure only when it has a `build` field.
        var inTown = NamesIn("city").Select(static name => "city/" + name).Where(name => Entry.Read(FileOf(name), static text => text["build"] is not null));
        foreach (var name in Figures.Select(static name => "cast/" + name).Concat(inTown)) Try(() =>
            {
                var figure = ReadFigure(FileOf(name));
                joints[figure.Build].UnionWith(figure.JointNames);
            });
        // Has to follow the loop above, which fills the joint sets; a build that no figure uses is
        // checked against an empty set.
        foreach (var name in Builds) Try(() => Build(name).Check(joints[name], faults));
        return faults;

        void Try(Action read)
        {
            // One exception may carry several faults, a line each; other kinds of exception end
            // the check.
            try { read(); }
            catch (AssetException fault) { faults.AddRange(fault.Message.Split(Environment.NewLine)); }
        }
    }

    private Dictionary<string, SolidText[]> ReadSolids(Entry text) => text.Fields.ToDictionary(prop => prop.Name, prop => SolidText.ReadAll(prop, this));

    /// <summary>
    /// Takes only files directly in the folder: for "cast", `figures/cast/odo.json` gives "odo",
    /// but `figures/cast/old/odo.json` is left out.
    /// </summary>
    private List<string> NamesIn(string folder) =>
        [.. _index.Files.Where(file => Path.GetDirectoryName(file)!.Replace('\\', '/') == Folder + folder)
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .Order()];
}

internal sealed class FigureRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        var library = new FigureLibrary(host.Part<AssetStore>().Index);
        // Content without motions passes unchecked, so it needs no palette or props.
        return library.Builds.Count > 0 ? library.Check() : [];
    }
}
