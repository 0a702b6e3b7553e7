namespace Engine.Figures;

/// Draws a building once into a picture, as one sees it on the island: from the front, halfway from above, without perspective.
public static class ScaleModel
{
    public const float LookDown = 45;      // degrees
    public const float ShadowLength = 0.84f;      // for each unit of height
    private const float Room = 4;          // units around it, for its outline

    private static readonly FigureLight Sun = new(
        new Vector3(-0.62f, 0.86f, 0.36f), new Vector3(1.06f, 1.03f, 0.96f), new Vector3(0.56f, 0.63f, 0.82f), new Vector3(0.36f, 0.44f, 0.53f));

    private static readonly FigureLook White = new(new Vector4(1, 1, 1, 1), default, Outline: new Vector4(1, 1, 1, 1));

    /// The picture has a unit of the model for each of its own, and the middle of the model's ground at `middle`. Not while a camera draws.
    public static Sprite Draw(Figure figure, float pixelsPerUnit, out Vector2 middle)
    {
        var player = new FigurePlayer(figure);
        if (figure.Motions.Contains("Stand")) player.Play("Stand", fade: 0);
        player.Advance(0.3f);
        player.Place(Matrix.Identity);

        var (sin, cos) = MathF.SinCos(LookDown * Maths.Deg2Rad);
        var (min, max) = (Vector2.One * float.MaxValue, Vector2.One * float.MinValue);
        foreach (ref readonly var vertex in figure.Mesh.Vertices.AsSpan())
        {
            var place = player.JointMatrices[(int)vertex.Joint].MultiplyPoint3x4(vertex.Position);
            var seen = new Vector2(place.X, place.Y * cos - place.Z * sin);
            (min, max) = (Vector2.Min(min, seen), Vector2.Max(max, seen));
        }
        (min, max) = (min - Vector2.One * Room, max + Vector2.One * Room);
        middle = -min;

        var size = new Vector2Int((int)MathF.Ceiling((max.X - min.X) * pixelsPerUnit), (int)MathF.Ceiling((max.Y - min.Y) * pixelsPerUnit));
        var picture = new TargetTexture(figure.Name, size);
        var sprite = new Sprite(figure.Name, picture, new RectInt(0, 0, size.X, size.Y)) { PixelsPerUnit = pixelsPerUnit };
        Draw(player, picture, min, pixelsPerUnit);
        return sprite;
    }

    internal static void Draw(FigurePlayer player, TargetTexture picture, Vector2 min, float pixelsPerUnit, float eyeYaw = 0) =>
        Draw(player.Figure.Mesh, player.JointMatrices, picture, min, pixelsPerUnit, SunFrom(eyeYaw), 1.2f, FigureLook.Plain);

    /// Every joint is pressed onto the ground along the light.
    internal static void DrawShadow(FigurePlayer player, TargetTexture picture, Vector2 min, float pixelsPerUnit, float eyeYaw)
    {
        var sun = SunFrom(eyeYaw);
        var way = sun.From / sun.From.Y;
        var press = new Matrix(1, -way.X, 0, 0, 0, 0, 0, 0, 0, -way.Z, 1, 0, 0, 0, 0, 1);
        var joints = new Matrix[player.JointMatrices.Length];
        for (int i = 0; i < joints.Length; i++) joints[i] = press * player.JointMatrices[i];
        Draw(player.Figure.Mesh, joints, picture, min, pixelsPerUnit, sun, 0, White);
    }

    /// It stays where it is while the eye goes round the island.
    private static FigureLight SunFrom(float eyeYaw) => eyeYaw == 0 ? Sun : Sun with { From = Quaternion.Euler(0, eyeYaw, 0) * Sun.From };

    private static void Draw(SolidMesh mesh, ReadOnlySpan<Matrix> joints, TargetTexture picture, Vector2 min, float pixelsPerUnit, FigureLight light, float ink,
        FigureLook look)
    {
        if (!Host.Current.TryPart<IGraphics>(out var graphics) || !Host.Current.TryPart<IFigureGraphics>(out var solids)) return;

        var (sin, cos) = MathF.SinCos(LookDown * Maths.Deg2Rad);
        var size = picture.Size;
        graphics.Begin(new View
        {
            Target = picture.DeviceId,
            Area = new RectInt(0, 0, size.X, size.Y),
            ToEye = Matrix.LookAt(new Vector3(0, sin, cos) * 1000, Vector3.Zero, Vector3.Up) * FigureSetting.PlainToWorld,
            Projection = Matrix.Ortho(min.X, min.X + size.X / pixelsPerUnit, min.Y, min.Y + size.Y / pixelsPerUnit, 10, 2000),
            Clear = Color.Clear,
            ClearDepth = true,
        });
        solids.Draw(mesh, joints, new FigureSetting(FigureSetting.PlainToWorld, light, ink * pixelsPerUnit), look, Vector3.One);
        graphics.Soften(picture.DeviceId);
    }
}
