/*
 * Reads the description of a room into plain objects for its light, floor, lamps and pieces.
 * RoomText.Read walks the fields and hands each part to the Read of its own class, passing the
 * library on where paints, patterns or props are named. What the text leaves out keeps the value
 * its member starts with. After the loop, a reader asks for the fields it can't do without.
 */
namespace Engine.Figures;

using System.Numerics;

/// A room as its file describes it.
internal sealed class RoomText
{
    public string Name = "";
    public LightText Light = new();
    /// <summary>
    /// Without stones until FloorText.Read has put in its own.
    /// </summary>
    public FloorText Floor = new();
    public LampText[] Lamps = [];
    public PieceText[] Pieces = [];
    public PieceText[] Apart = [];      // they cast their shadows on the ground, and are drawn by somebody else
    public int Seed = 1;
    public float Detail = 0.6f;

    /// <summary>
    /// The library must have its palette, patterns and props by now, because names are looked up
    /// while reading.
    /// </summary>
    public static RoomText Read(Entry text, FigureLibrary library)
    {
        var room = new RoomText();
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                case "name": room.Name = field.Text; break;
                case "seed": room.Seed = field.Whole; break;
                case "detail": room.Detail = field.Number; break;
                case "light": room.Light = LightText.Read(field); break;
                case "floor": room.Floor = FloorText.Read(field, library); break;
                case "lamps": room.Lamps = [.. field.Items.Select(LampText.Read)]; break;
                case "pieces": room.Pieces = [.. field.Items.Select(piece => PieceText.Read(piece, library))]; break;
                case "apart": room.Apart = [.. field.Items.Select(piece => PieceText.Read(piece, library))]; break;
                default: field.NoField<RoomText>(); break;
            }
        // Asks the text, not the room: Light and Floor hold an object even if their fields are
        // missing, and would look as if they had been given.
        foreach (var needed in (string[])["name", "light", "floor"])
            if (text[needed] is null) text.Fault($"expected a field \"{needed}\".");
        return room;
    }
}

/// The sun stays where it is while figures turn, so that backs are lit too.
internal sealed class LightText
{
    /// <summary>
    /// Colours without a value here start as black, Sun and Tone as white. From starts straight up
    /// and is stored at the length given, without normalising.
    /// </summary>
    public Vector3 From = Vector3.UnitY, Shade, Rim, Sun = Vector3.One, Tone = Vector3.One, SkyTop, SkyBottom;
    public float Strength = 1.08f, ToneStrength = 1, Shadow = 0.45f, Leaves;
    public float Pixel = 4;      // units of the ground that share their light
    public float Margin = 0.2f;  // how much darker the ground is there

    /// <summary>
    /// An entry without fields gives a light with all the starting values.
    /// </summary>
    public static LightText Read(Entry text)
    {
        var light = new LightText();
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                case "from": light.From = field.Vector3; break;
                case "shade": light.Shade = field.Colour; break;
                case "rim": light.Rim = field.Colour; break;
                case "sun": light.Sun = field.Colour; break;
                case "tone": light.Tone = field.Colour; break;
                case "skyTop": light.SkyTop = field.Colour; break;
                case "skyBottom": light.SkyBottom = field.Colour; break;
                case "strength": light.Strength = field.Number; break;
                case "toneStrength": light.ToneStrength = field.Number; break;
                case "shadow": light.Shadow = field.Number; break;
                case "leaves": light.Leaves = field.Number; break;
                case "pixel": light.Pixel = field.Number; break;
                case "margin": light.Margin = field.Number; break;
                default: field.NoField<LightText>(); break;
            }
        return light;
    }
}

internal sealed class FloorText
{
    /// <summary>
    /// Read demands at least one.
    /// </summary>
    public Paint[] Stones = [];
    /// <summary>
    /// When left out, this is the default of Paint: black, with the finish Wood, which has the
    /// number 0.
    /// </summary>
    public Paint Bed;
    public string? Pattern;
    public float Broken = 0.2f, Gap = 5, Jitter = 0.05f, Tile = 300;
    public InlayText[] Inlay = [];

    public static FloorText Read(Entry text, FigureLibrary library)
    {
        var floor = new FloorText();
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                // Order and repeats are kept: two entries of one paint and one of another make
                // three stones.
                case "stones": floor.Stones = [.. field.Items.Select(stone => library.Palette[stone])]; break;
                case "bed": floor.Bed = library.Palette[field]; break;
                // Checked against the known patterns but kept as a name, whereas paints are
                // replaced by their values at once.
                case "pattern": floor.Pattern = field.Known("pattern", library.Patterns); break;
                case "broken": floor.Broken = field.Number; break;
                case "gap": floor.Gap = field.Number; break;
                case "jitter": floor.Jitter = field.Number; break;
                case "tile": floor.Tile = field.Number; break;
                case "inlay": floor.Inlay = [.. field.Items.Select(inlay => InlayText.Read(inlay, library))]; break;
                default: field.NoField<FloorText>(); break;
            }
        // Looks at the result, and so covers both a missing field and an empty list.
        if (floor.Stones.Length == 0) text.Fault("expected stones.");
        return floor;
    }
}

/// Cells with other stones, from one corner to the other.
internal sealed record InlayText(Vector2 From, Vector2 To, Paint[] Stones)
{
    public static InlayText Read(Entry text, FigureLibrary library)
    {
        // A missing field becomes an empty array, so that the check below serves for both.
        var stones = text["stones"]?.Items.Select(stone => library.Palette[stone]).ToArray() ?? [];
        if (stones.Length == 0) text.Fault("expected stones.");
        // A corner left out is (0, 0). The corners aren't sorted: from (4, 1) to (2, 3) stays that
        // way, so don't count on From being the lower one.
        return new InlayText(text["from"]?.Vector2 ?? default, text["to"]?.Vector2 ?? default, stones);
    }
}

internal sealed record LampText(Vector3 At, Vector3 Color, float Strength, float Reach)
{
    /// <summary>
    /// Each field may be missing: an empty entry is a white lamp at the origin with strength 1 and
    /// reach 300. A strength of 0 that is given stays 0, as only a missing field gets the other
    /// value.
    /// </summary>
    public static LampText Read(Entry text) =>
        new(text["at"]?.Vector3 ?? default, text["color"]?.Colour ?? Vector3.One, text["strength"]?.Number ?? 1, text["reach"]?.Number ?? 300);
}

internal sealed class PieceText
{
    /// <summary>
    /// A key of the library's Props; empty only as long as none has been read.
    /// </summary>
    public string Prop = "";
    /// <summary>
    /// Size and Tint start at one in each part, the others at zero.
    /// </summary>
    public Vector3 At, Size = Vector3.One, Tint = Vector3.One, Step, Over;
    public float Turn, Wild;
    /// <summary>
    /// Whole numbers, unlike Turn and Wild; a piece that doesn't say how often has Times 1.
    /// </summary>
    public int Times = 1, Scatter;
    public bool Mirror, Flat;

    /// <summary>
    /// Serves the pieces of a room and those apart alike, so a new field is at once allowed in both
    /// lists.
    /// </summary>
    public static PieceText Read(Entry text, FigureLibrary library)
    {
        var piece = new PieceText();
        foreach (var field in text.Fields)
            switch (field.Name)
            {
                // Keeps the name and not the prop, so whoever uses the piece looks it up again.
                case "prop": piece.Prop = field.Known("prop", library.Props.Keys); break;
                case "at": piece.At = field.Vector3; break;
                case "size": piece.Size = field.Vector3; break;
                case "tint": piece.Tint = field.Colour; break;
                case "step": piece.Step = field.Vector3; break;
                case "over": piece.Over = field.Vector3; break;
                case "turn": piece.Turn = field.Number; break;
                case "wild": piece.Wild = field.Number; break;
                case "times": piece.Times = field.Whole; break;
                case "scatter": piece.Scatter = field.Whole; break;
                case "mirror": piece.Mirror = field.Flag; break;
                case "flat": piece.Flat = field.Flag; break;
                default: field.NoField<PieceText>(); break;
            }
        // Asks whether the field is there, not whether its name was good; that was Known's
        // question above.
        if (text["prop"] is null) text.Fault("expected a prop.");
        return piece;
    }
}
