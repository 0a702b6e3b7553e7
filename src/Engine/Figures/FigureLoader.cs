namespace Engine.Figures;

/// Loads figures: `figures/cast/odo`, with `[fine]` behind it for a hero that fills the screen, with `[coarse]` for a crowd.
internal sealed class FigureLoader(FigureLibrary library) : AssetLoader<Figure>(".json")
{
    protected internal override bool IsFor(string address) => address.StartsWith("figures/cast/", StringComparison.Ordinal);

    protected override object Read(AssetFile file)
    {
        float detail = file.Part switch
        {
            "" => Figure.BattleDetail,
            "fine" => 1.7f,
            "coarse" => 0.6f,
            _ => throw new AssetException($"{file.Address}[{file.Part}]: a figure is \"fine\" or \"coarse\"."),
        };
        var figure = library.ReadFigure(file);
        AssetFile[] texts = [file, library.FileOf("palette"), .. figure.Like is { } model ? [library.FileOf("cast/" + model)] : (AssetFile[])[]];
        return new Figure(figure, library, detail, new Baked(file.Address + file.Part, texts)) { _file = file };
    }
}
