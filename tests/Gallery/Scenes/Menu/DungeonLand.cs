using Engine;
using Engine.Figures;

namespace Gallery;

/// The land around the dungeon's path, built of props. The menu shows a picture of it, which is taken here:
/// DungeonLand --size 1536x3000 --shot land.png, and then kept as content/Menu/dungeon-land.webp.
public sealed class DungeonLand : IGalleryScene
{
    private const float Width = 768, Height = 1500;      // logical units
    private const float Pitch = 45;                       // degrees that the viewer looks down

    private static readonly Color ShadowColor = new(0.7f, 1, 1, 0.42f);

    private record struct Piece(string Prop, float X, float Y, float Size = 1, float Turn = 0);

    // Where the picture shows them: x from the middle, y from the lower edge.
    private static readonly Piece[] Pieces =
    [
        new("castle", 0, 925), new("footbridge", -60, 690, 1.12f, 38),

        new("fir", 166, 745, 1.15f), new("fir", 345, 800, 1.1f), new("fir", 285, 695, 1.1f), new("fir", 330, 560, 1.05f), new("fir", -275, 770, 1.1f),
        new("fir", -330, 870, 1.1f), new("fir", -392, 455, 1.3f), new("fir", 392, 470, 1.4f), new("fir", 352, 1185, 0.8f),
        new("young fir", 84, 812, 0.9f), new("young fir", 180, 925, 0.85f), new("young fir", 240, 820, 0.95f), new("young fir", -218, 800, 1.15f),
        new("young fir", -290, 990), new("young fir", -332, 965, 0.9f), new("young fir", -372, 540, 1.2f),
        new("old fir", 132, 985, 0.8f), new("old fir", 185, 1015, 0.8f), new("old fir", 305, 1090, 0.85f), new("old fir", -235, 1025, 0.8f), new("old fir", -328, 1040),
        new("old fir", -385, 1020, 0.9f), new("old fir", -205, 1085, 0.85f), new("old fir", -152, 1075, 0.8f), new("old fir", -78, 1100, 0.8f), new("old fir", 230, 170, 1.1f),
        new("old fir", 190, 120, 1.2f), new("old fir", -300, 1190, 0.7f), new("old fir", 40, 1210, 0.7f), new("old fir", 240, 1230, 0.7f), new("old fir", -120, 1260, 0.65f),
        new("old fir", 150, 1300, 0.6f), new("old fir", -340, 1310, 0.6f),
        new("maple", -250, 950), new("maple", -208, 915, 1.1f, 40), new("maple", 388, 975, 0.9f), new("maple", -345, 1100, 0.7f), new("maple", 60, 1330, 0.5f),

        new("toadstool", -276, 850, 0.9f), new("toadstool", -162, 810, 0.8f), new("toadstool", -213, 672, 0.95f, 30), new("toadstool", -315, 610, 0.95f),
        new("toadstool", -278, 455, 1.2f, -20), new("toadstool", 372, 735, 0.8f),
        new("boulder", 60, 712, 1.1f), new("boulder", 190, 780, 0.7f, 40), new("boulder", 205, 850, 0.9f, 200), new("boulder", 208, 935, 0.7f), new("boulder", -232, 565, 1, 50),
        new("boulder", -308, 535, 1.1f, 170), new("boulder", 262, 525, 0.9f, 120), new("boulder", 340, 185, 1.2f, 20), new("boulder", -60, 300, 0.8f, 70),
    ];

    public void Open(Host host)
    {
        var size = host.Screen.Size;
        var shadows = new TargetTexture("Shadows", size);
        var stage = new SceneObject("Shadows").Transform;
        foreach (var piece in Pieces) LayShadow(stage, piece);
        CameraOver(stage, shadows, Color.Clear).DrawNow();
        stage.Object.ActiveSelf = false;

        stage = new SceneObject("Land").Transform;
        foreach (var piece in Pieces) Place(stage, piece, host.Screen.Scale);
        var camera = CameraOver(stage, null, Color.White);
        camera.Enabled = true;
        Behind(camera, Assets.LoadNow<Sprite>("Menu/dungeon-ground").Result!, Color.White, -10);
        Behind(camera, new Sprite("Shadows", shadows, new RectInt(0, 0, size.X, size.Y)) { Size = new Vector2(Width, Height) }, ShadowColor, -9);
    }

    private static Camera CameraOver(Transform stage, TargetTexture? target, Color clear)
    {
        var eye = Put(stage, "Camera", 0, Height / 2);
        eye.LocalRotation = Quaternion.Euler(Pitch, 0, 0);
        eye.LocalPosition -= eye.Forward * 3000;
        return eye.Object.Add<Camera>(made => (made.Enabled, made.Target, made.Clear, made.HalfHeight, made.Near, made.Far) = (false, target, clear, Height / 2, 10, 6000));
    }

    private static void Behind(Camera camera, Sprite sprite, Color color, int order)
    {
        var flat = new SceneObject(sprite.Name, camera.Transform);
        flat.Transform.LocalPosition = new Vector3(0, 0, 5500);
        flat.Add<SpriteRenderer>(shown => (shown.Sprite, shown.Color, shown.Order) = (sprite, color, order));
    }

    /// Far away the colours fade into the air.
    private static void Place(Transform stage, Piece piece, float scale)
    {
        float far = Maths.Clamp01((piece.Y - 880) / 420);
        var at = Put(stage, piece.Prop, piece.X, piece.Y);
        (at.LocalScale, at.LocalRotation) = (Vector3.One * piece.Size, Facing(piece));
        at.Object.Add<PropView>(view => (view.Prop, view.Look, view.Ink) =
            (PropOf(piece), FigureLook.Plain with { Flash = new Vector4(0.70f, 0.90f, 0.90f, far * 0.62f) }, FigureSetting.BattleInk));
    }

    /// Laid down and pressed flat, a thing is its own shadow.
    private static void LayShadow(Transform stage, Piece piece)
    {
        var at = Put(stage, piece.Prop, piece.X, piece.Y);
        at.LocalScale = new Vector3(1, 0.002f, 1);
        var lies = new SceneObject("Lies", at);
        (lies.Transform.LocalScale, lies.Transform.LocalRotation) = (Vector3.One * piece.Size, Quaternion.Euler(24, 0, -52) * Facing(piece));
        lies.Add<PropView>(view => (view.Prop, view.Look) = (PropOf(piece), FigureLook.Silhouette));
    }

    private static Prop? PropOf(Piece piece) => Assets.LoadNow<Prop>($"figures/rooms/props[{piece.Prop}]").Result;
    private static Quaternion Facing(Piece piece) => Quaternion.Euler(0, 180 + piece.Turn, 0);

    private static Transform Put(Transform parent, string name, float x, float y)
    {
        var made = new SceneObject(name, parent).Transform;
        made.LocalPosition = new Vector3(x, 0, y / MathF.Sin(Pitch * Maths.Deg2Rad));
        return made;
    }

    public void Visit(Visitor visitor) =>
        visitor.Expect(visitor.Look().Colors(new Rect(100, 400, 560, 600)) > 1000, "the land and its trees are drawn");
}
