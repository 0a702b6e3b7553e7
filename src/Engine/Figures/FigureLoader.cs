namespace Engine.Figures;

/// Loads figures: `figures/cast/odo`, and `figures/cast/odo[fine]` for a hero that fills the screen.
internal sealed class FigureLoader(FigureLibrary library) : AssetLoader<Figure>(".json")
{
    protected override object Read(AssetFile file) => file.Part == "fine"
        ? new Figure(library.ReadFigure(file), library, detail: 1.7f)
        : new Figure(library.ReadFigure(file), library);
}
