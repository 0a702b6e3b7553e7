namespace Engine.Figures;

/// What a figure can do, known without making the figure: for whoever only asks how long it takes.
public sealed class FigureMotions(string name, IReadOnlyDictionary<string, MotionInfo> all) : EngineObject
{
    public override string Name { get; set; } = name;
    public IReadOnlyDictionary<string, MotionInfo> All { get; } = all;
}

/// Loads them from the figure's own address.
internal sealed class FigureMotionsLoader(FigureLibrary library) : AssetLoader<FigureMotions>(".json")
{
    /// The figure's loader stands for the file.
    protected internal override bool IsFor(string address) => false;

    protected override object Read(AssetFile file)
    {
        var figure = library.ReadFigure(file);
        return new FigureMotions(file.Address, MotionMaker.Tell(library.Build(figure.Build), figure));
    }
}
