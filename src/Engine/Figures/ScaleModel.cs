namespace Engine.Figures;

/// Draws things as one sees them on the island: from the front and from above, without perspective.
internal static class ScaleModel
{
    private const float Room = 4;          // units around them, for their outlines

    private static readonly FigureLight Sun = new(
        new Vector3(-0.62f, 0.86f, 0.36f), new Vector3(1.06f, 1.03f, 0.96f), new Vector3(0.56f, 0.63f, 0.82f), new Vector3(0.36f, 0.44f, 0.53f));

    private static readonly FigureLook White = new(new Vector4(1, 1, 1, 1), default, Outline: new Vector4(1, 1, 1, 1));

    /// What a picture has to show, from the middle of the thing's ground, whichever way it is turned.
    public static Rect FrameOf(ThingSize thing, EyeRange eye)
    {
        var (low, high) = (eye.Lowest * Maths.Deg2Rad, eye.Highest * Maths.Deg2Rad);
        float near = thing.Reach * MathF.Sin(high), bottom = thing.Lowest * MathF.Cos(low) - near - Room, top = thing.Height * MathF.Cos(low) + near + Room;
        return new Rect(-thing.Reach - Room, bottom, 2 * (thing.Reach + Room), top - bottom);
    }

    public static Vector2Int PixelsOf(Rect frame, float pixelsPerUnit) =>
        new((int)MathF.Ceiling(frame.Width * pixelsPerUnit), (int)MathF.Ceiling(frame.Height * pixelsPerUnit));

    /// `min` is the lower left corner of what `area` of the picture shows.
    public static void Draw(SolidMesh mesh, ReadOnlySpan<Matrix> joints, TargetTexture picture, RectInt area, Vector2 min, float pixelsPerUnit, Eye eye) =>
        Draw(mesh, joints, picture, area, min, pixelsPerUnit, eye.LookDown, SunFrom(eye.Yaw), 1.2f, FigureLook.Plain);

    /// On the ground, seen from right above. Every joint is pressed onto it along the light.
    public static void DrawShadow(FigurePlayer player, TargetTexture picture, Vector2 min, float pixelsPerUnit)
    {
        var way = Sun.From / Sun.From.Y;
        var press = new Matrix(1, -way.X, 0, 0, 0, 0, 0, 0, 0, -way.Z, 1, 0, 0, 0, 0, 1);
        var joints = new Matrix[player.JointMatrices.Length];
        for (int i = 0; i < joints.Length; i++) joints[i] = press * player.JointMatrices[i];
        Draw(player.Figure.Mesh, joints, picture, new RectInt(Vector2Int.Zero, picture.Size), min, pixelsPerUnit, 90, Sun, 0, White);
        Soften(picture);
    }

    /// Once all is drawn that the picture shows.
    public static void Soften(TargetTexture picture)
    {
        if (Host.Current.TryPart<IGraphics>(out var graphics)) graphics.Soften(picture.DeviceId);
    }

    /// How far a shadow reaches for each unit of height.
    public static float ShadowLength => new Vector2(Sun.From.X, Sun.From.Z).Length / Sun.From.Y;

    /// It stays where it is while the eye goes round the island.
    private static FigureLight SunFrom(float eyeYaw) => eyeYaw == 0 ? Sun : Sun with { From = Quaternion.Euler(0, eyeYaw, 0) * Sun.From };

    private static void Draw(SolidMesh mesh, ReadOnlySpan<Matrix> joints, TargetTexture picture, RectInt area, Vector2 min, float pixelsPerUnit, float lookDown,
        FigureLight light, float ink, FigureLook look)
    {
        if (!Host.Current.TryPart<IGraphics>(out var graphics) || !Host.Current.TryPart<IFigureGraphics>(out var solids)) return;

        var (sin, cos) = MathF.SinCos(lookDown * Maths.Deg2Rad);
        graphics.Begin(new View
        {
            Target = picture.DeviceId,
            Area = area,
            ToEye = Matrix.LookAt(new Vector3(0, sin, cos) * 1000, Vector3.Zero, new Vector3(0, cos, -sin)) * FigureSetting.PlainToWorld,
            Projection = Matrix.Ortho(min.X, min.X + area.Width / pixelsPerUnit, min.Y, min.Y + area.Height / pixelsPerUnit, 10, 2000),
            Clear = Color.Clear,
            ClearDepth = true,
        });
        solids.Draw(mesh, joints, new FigureSetting(FigureSetting.PlainToWorld, light, ink * pixelsPerUnit), look, Vector3.One);
    }
}
