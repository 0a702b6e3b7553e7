/*
 * Reads a figure that borrows everything from another one and then changes parts of it.
 * ReadDressed loads the model afresh through the library, overwrites its plain fields and paints,
 * and last replaces whole joints. The order matters, as replaced joints must not be repainted.
 */
namespace Engine.Figures;

/// A figure in other clothes: it is like another one, but for some paints and joints.
internal sealed partial class FigureText
{
    public string? Like;

    private static FigureText ReadDressed(Entry text, Entry model, FigureLibrary library)
    {
        string name = model.Known("figure", library.Figures);
        // Known has noted an unknown name but returned it, so it is tested again here. Likeness
        // goes one step deep: a model that is itself dressed is refused.
        if (!library.Figures.Contains(name) || library.IsDressed(name))
        {
            model.Fault("expected a figure that isn't like another one.");
            return new FigureText();
        }
        // From here on this figure is changed in place.
        var figure = library.ReadFigure(library.FileOf("cast/" + name));
        figure.Like = name;
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                case "like": break;
                case "name": figure.Name = field.Text; break;
                case "about": figure.About = field.Text; break;
                case "colour": figure.Colour = field.Known("paint", library.Palette.Names); break;
                case "paints": figure.Repaint(field, library.Palette); break;
                case "joints": break;      // they come in their own paints
                default: field.NoField<FigureText>(); break;
            }
        foreach (var entry in text["joints"]?.Fields ?? [])
        {
            // The new joint takes the old one's index, so joints after it keep their order.
            // Nothing of the old one is merged in.
            int at = figure.Joints.FindIndex(joint => joint.Name == entry.Name);
            if (at < 0) entry.Unknown("joint", entry.Name, figure.Joints.Select(joint => joint.Name));
            else figure.Joints[at] = JointText.Read(entry, library);
        }
        return figure;
    }

    private void Repaint(Entry paints, Palette palette)
    {
        // The whole table is made before any solid changes, so two paints can swap: each solid is
        // looked up once, by its old paint.
        var others = new Dictionary<Paint, Paint>();
        foreach (var paint in paints.Fields)
        {
            if (palette.Names.Contains(paint.Name)) others[palette[paint.Name]] = palette[paint];
            else paint.Unknown("paint", paint.Name, palette.Names);
        }
        foreach (var solid in Joints.SelectMany(joint => joint.Solids)) solid.Paint = others.GetValueOrDefault(solid.Paint, solid.Paint);
    }
}
