namespace Engine.Figures;

using System.Numerics;

/// What a paint looks like in the light. The shader tells them apart by their number.
public enum Finish { Wood, Paint, Metal, Glow, Matte, Glass }

internal readonly record struct Paint(Vector3 Colour, Finish Finish)
{
    public Paint Tinted(Vector3 tint) => this with { Colour = Vector3.Min(Vector3.One, Colour * tint) };
}

/// All paints by name.
internal sealed class Palette
{
    private readonly Dictionary<string, Paint> _paints = [];

    public static Palette Read(Entry text)
    {
        var palette = new Palette();
        foreach (var group in text.Fields)
        {
            if (!Enum.TryParse<Finish>(group.Name, ignoreCase: true, out var finish)) group.Unknown("finish", group.Name, Enum.GetNames<Finish>());
            foreach (var paint in group.Fields)
                if (!palette._paints.TryAdd(paint.Name, new Paint(paint.Colour, finish))) paint.Fault("there are two paints of this name.");
        }
        return palette;
    }

    public IEnumerable<string> Names => _paints.Keys;

    public Paint this[string name] => _paints[name];

    /// The paint that an entry names.
    public Paint this[Entry entry] => _paints.GetValueOrDefault(entry.Known("paint", _paints.Keys));
}
