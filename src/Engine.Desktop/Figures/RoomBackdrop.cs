using Engine.Figures;

namespace Engine.Desktop;

/// What is behind a room and in its air: sky, the shine of lamps, the dark corners of the view.
internal sealed class RoomBackdrop(RaylibGraphics graphics)
{
    private const int Side = 128;      // pixels of a gradient

    private static readonly int[] Square = [0, 1, 2, 0, 2, 3];
    private static readonly Vector2[] Corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    private readonly DrawVertex[] _vertices = new DrawVertex[4];
    private int _glow, _corners;

    public void DrawSky(Room room)
    {
        var back = graphics.ToClip.Inverse;
        for (int i = 0; i < 4; i++)
            _vertices[i] = new DrawVertex(OnScreen(back, Corners[i]), default, Corners[i].Y > 0 == graphics.View.Target > 0 ? room.SkyBottom : room.SkyTop);
        graphics.Draw(_vertices, Square, new DrawState());
    }

    public void DrawCorners()
    {
        if (_corners == 0)
            _corners = Gradient(new Color(0.078f, 0.039f, 0.157f),
                (x, y) => Maths.Clamp01((new Vector2(x * 128, y * 128 - 3).Length / 93 - 0.56f) / 0.44f) * 0.59f);
        var back = graphics.ToClip.Inverse;
        for (int i = 0; i < 4; i++) _vertices[i] = new DrawVertex(OnScreen(back, Corners[i]), Corners[i], Color32.White);
        graphics.Draw(_vertices, Square, new DrawState { Texture = _corners });
    }

    /// Light that faces the viewer, and shines over what is near.
    public void DrawGlows(Room room, in Matrix toWorld)
    {
        if (_glow == 0) _glow = Gradient(Color.White, (x, y) => Shine(new Vector2(x, y).Length * 2));
        var fromEye = graphics.View.ToEye.Inverse;
        float size = toWorld.MultiplyVector(Vector3.Up).Length;
        var (right, up) = (fromEye.MultiplyVector(Vector3.Right) * size, fromEye.MultiplyVector(Vector3.Up) * size);
        foreach (var glow in room.Glows)
        {
            var (middle, colour) = (toWorld.MultiplyPoint3x4(glow.At), new Color(glow.Colour.X, glow.Colour.Y, glow.Colour.Z, 0.47f));
            for (int i = 0; i < 4; i++)
                _vertices[i] = new DrawVertex(middle + (right * (Corners[i].X * 2 - 1) + up * (Corners[i].Y * 2 - 1)) * glow.Radius, Corners[i], colour);
            graphics.Draw(_vertices, Square, new DrawState { Texture = _glow, Blend = Blend.Add, DepthTest = true });
        }

        static float Shine(float away) => away < 0.35f ? 1 - away / 0.35f * 0.65f : MathF.Max(0, 0.35f * (1 - (away - 0.35f) / 0.65f));
    }

    private static Vector3 OnScreen(in Matrix back, Vector2 corner) => back.MultiplyPoint(new Vector3(corner.X * 2 - 1, corner.Y * 2 - 1, 0));

    /// One colour, with an alpha for each place between -0.5 and 0.5.
    private int Gradient(Color colour, Func<float, float, float> alpha)
    {
        var pixels = new Color32[Side * Side];
        for (int i = 0; i < pixels.Length; i++) pixels[i] = colour.WithAlpha(alpha((i % Side + 0.5f) / Side - 0.5f, (i / Side + 0.5f) / Side - 0.5f));
        return graphics.CreateTexture(new Vector2Int(Side, Side), pixels);
    }
}
