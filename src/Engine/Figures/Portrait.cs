namespace Engine.Figures;

/// What a portrait shows: the face, the face above a chest that a card writes on, the whole figure, the same with its feet at the lower edge, or the figure on
/// the plinth of its rarity.
public enum PortraitKind { Head, Card, Whole, Standing, Plinth }

/// Draws a figure once into a picture, for cards and lists. Pictures can be asked for by address too: `figures/cast/odo[head]`.
public static class Portrait
{
    private const float FieldOfView = 15, LookDown = 9, Turn = 20;      // degrees
    private const float PlinthRadius = 58, PlinthHeight = 28;
    private const int Finer = 2;      // drawn twice as large, for smooth edges

    private static readonly Vector2Int HeadSize = new(160, 160), CardSize = new(132, 156), WholeSize = new(240, 320);

    /// What the brackets of an address ask for.
    public static PortraitKind KindOf(AssetFile file) => Enum.TryParse<PortraitKind>(file.Part, ignoreCase: true, out var kind)
        ? kind
        : throw new AssetException($"{file.Address}[{file.Part}] is no picture; a figure has [head], [card], [whole], [standing] and [plinth].");

    /// Why an address is no picture; null when it is one.
    public static string? FaultOf(ContentIndex index, string address)
    {
        if (index.Find(address) is not { } file) return index.Explain(address);
        try
        {
            if (file.Address.EndsWith(".json")) KindOf(file);
            return null;
        }
        catch (AssetException fault) { return fault.Message; }
    }

    /// What the figure stands on.
    public static string PlinthOf(Rarity rarity) => $"figures/rooms/props[plinth {rarity.ToString().ToLowerInvariant()}]";

    /// Not while a camera draws. `scale` is how many pixels of the window make a logical unit.
    public static Sprite Draw(Figure figure, PortraitKind kind, float scale = 1)
    {
        var units = kind switch { PortraitKind.Head => HeadSize, PortraitKind.Card => CardSize, _ => WholeSize };
        float pixelsPerUnit = Finer * MathF.Max(1, scale);
        var size = new Vector2Int(Maths.RoundToInt(units.X * pixelsPerUnit), Maths.RoundToInt(units.Y * pixelsPerUnit));
        var picture = new TargetTexture($"{figure.Name} ({kind})", size);
        var sprite = new Sprite(picture.Name, picture, new RectInt(0, 0, size.X, size.Y)) { PixelsPerUnit = pixelsPerUnit };
        if (!Host.Current.TryPart<IGraphics>(out var graphics) || !Host.Current.TryPart<IFigureGraphics>(out var solids)) return sprite;

        var plinth = kind == PortraitKind.Plinth ? Assets.LoadNow<Prop>(PlinthOf(figure.Rarity)).Result : null;
        float plinthSize = MathF.Max(0.62f, 1.12f * figure.ShadowRadius / PlinthRadius), floor = plinth is null ? 0 : PlinthHeight * plinthSize;
        var player = Pose(figure, floor);
        var box = BoxOf(player);
        if (plinth is not null) box = box.Including(Vector3.Left * PlinthRadius * plinthSize).Including(Vector3.Right * PlinthRadius * plinthSize)
            .Including(Vector3.Down * PlinthRadius * plinthSize * MathF.Sin(LookDown * Maths.Deg2Rad) * 1.3f);      // its near edge, seen from above
        if (kind is PortraitKind.Head or PortraitKind.Card) box = kind == PortraitKind.Head ? FaceOf(player, 0.05f, 0.6f) : FaceOf(player, -0.165f, 0.68f);
        if (kind == PortraitKind.Standing) box = box.Including(new Vector3(box.Center.X, box.Center.Y - box.Size.Y / 2 + box.Size.X * size.Y / size.X, 0));
        graphics.Begin(Frame(box, size) with { Target = picture.DeviceId });
        var setting = FigureSetting.CloseUp with { Ink = 2.2f * pixelsPerUnit };
        if (plinth is not null) solids.Draw(plinth.Mesh, [Matrix.Scale(Vector3.One * plinthSize)], setting, FigureLook.Plain, Vector3.One);
        solids.Draw(figure.Mesh, player.JointMatrices, setting, FigureLook.Plain, Vector3.One);
        graphics.Soften(picture.DeviceId);
        return sprite;
    }

    /// How high the eyes are above the floor, in the figure's own units.
    public static float EyeHeight(Figure figure) => Pose(figure, floor: 0).Eyes.Y;

    /// Standing at ease, with hanging parts at rest.
    private static FigurePlayer Pose(Figure figure, float floor)
    {
        var player = new FigurePlayer(figure);
        player.Play("Stand", fade: 0);
        player.Time = 0.3f;
        player.Speed = 0;
        var place = Matrix.Translate(new Vector3(0, floor, 0)) * Matrix.Rotate(Quaternion.AngleAxis(Turn, Vector3.Up));
        for (int i = 0; i < 30; i++)
        {
            player.Advance(1 / 30f);
            player.Place(place);
        }
        return player;
    }

    private static Bounds BoxOf(FigurePlayer player)
    {
        var joints = player.JointMatrices;
        var (min, max) = (Vector3.One * float.MaxValue, Vector3.One * float.MinValue);
        foreach (ref readonly var vertex in player.Figure.Mesh.Vertices.AsSpan())
        {
            var place = joints[(int)vertex.Joint].MultiplyPoint3x4(vertex.Position);
            (min, max) = (Vector3.Min(min, place), Vector3.Max(max, place));
        }
        return Bounds.MinMax(min, max);
    }

    /// Around the eyes, with most of the hat. `above` is how far the middle lies above them, as a share of the figure, as is `size`.
    private static Bounds FaceOf(FigurePlayer player, float above, float size)
    {
        float height = player.Figure.Height;
        var eyes = player.Eyes;
        return new Bounds(new Vector3(eyes.X / 2, eyes.Y + height * above, 0), Vector3.One * height * size);
    }

    /// Looks at the box from the front and a little from above, with some room around it.
    private static View Frame(Bounds box, Vector2Int size)
    {
        float aspect = size.X / (float)size.Y;
        float height = MathF.Max(box.Size.Y * 1.12f, box.Size.X * 1.1f / aspect);
        var target = new Vector3(box.Center.X, box.Center.Y, 0);
        var (sin, cos) = MathF.SinCos(LookDown * Maths.Deg2Rad);
        float distance = height / 2 / MathF.Tan(FieldOfView / 2 * Maths.Deg2Rad);
        return new View
        {
            Area = new RectInt(0, 0, size.X, size.Y),
            ToEye = Matrix.LookAt(target + new Vector3(0, sin, cos) * distance, target, Vector3.Up) * FigureSetting.PlainToWorld,
            Projection = Matrix.Perspective(FieldOfView, aspect, distance / 4, distance * 4),
            Clear = Color.Clear,
            ClearDepth = true,
        };
    }
}
