using Engine;
using Engine.Figures;

namespace Gallery;

/// The land around the dungeons' path, built of props. The menu shows a picture of it, which is taken here:
/// GrottoLand --size 1536x3000 --shot land.png, and then kept as content/Menu/Lands/Grotto.webp.
public abstract class Land : IGalleryScene
{
    private const float Width = 768, Height = 1500;      // logical units
    private const float Pitch = 45;                       // degrees that the viewer looks down

    protected record struct Piece(string Prop, float X, float Y, float Size = 1, float Turn = 0);

    /// Where the picture shows them: x from the middle, y from the lower edge.
    protected abstract IReadOnlyList<Piece> Pieces { get; }
    protected abstract string Ground { get; }

    protected virtual Color Air => new(0.70f, 0.90f, 0.90f);
    protected virtual Color Shadow => new(0.105f, 0.11f, 0.20f, 0.42f);

    public void Open(Host host)
    {
        var size = host.Screen.Size;
        var shadows = new TargetTexture("Shadows", size);
        var stage = new SceneObject("Shadows").Transform;
        foreach (var piece in Pieces) LayShadow(stage, piece);
        CameraOver(stage, shadows, Color.Clear).DrawNow();
        stage.Object.ActiveSelf = false;

        stage = new SceneObject("Land").Transform;
        foreach (var piece in Pieces) Place(stage, piece);
        var camera = CameraOver(stage, null, Color.White);
        camera.Enabled = true;
        Behind(camera, Assets.LoadNow<Sprite>(Ground).Result!, Color.White, -10);
        Behind(camera, new Sprite("Shadows", shadows, new RectInt(0, 0, size.X, size.Y)) { Size = new Vector2(Width, Height) },
            new Color(1, 1, 1, Shadow.A), -9);
    }

    private static Camera CameraOver(Transform stage, TargetTexture? target, Color clear)
    {
        var eye = Put(stage, "Camera", 0, Height / 2);
        eye.LocalRotation = Quaternion.Euler(Pitch, 0, 0);
        eye.LocalPosition -= eye.Forward * 3000;
        return eye.Object.Add<Camera>(made =>
            (made.Enabled, made.Target, made.Clear, made.HalfHeight, made.Near, made.Far) = (false, target, clear, Height / 2, 10, 6000));
    }

    private static void Behind(Camera camera, Sprite sprite, Color color, int order)
    {
        var flat = new SceneObject(sprite.Name, camera.Transform);
        flat.Transform.LocalPosition = new Vector3(0, 0, 5500);
        flat.Add<SpriteRenderer>(shown => (shown.Sprite, shown.Color, shown.Order) = (sprite, color, order));
    }

    /// Far away the colours fade into the air.
    private void Place(Transform stage, Piece piece)
    {
        float far = Maths.Clamp01((piece.Y - 880) / 420);
        var at = Put(stage, piece.Prop, piece.X, piece.Y);
        (at.LocalScale, at.LocalRotation) = (Vector3.One * piece.Size, Facing(piece));
        at.Object.Add<PropView>(view => (view.Prop, view.Look, view.Ink) =
            (PropOf(piece), FigureLook.Plain with { Flash = new Vector4(Air.R, Air.G, Air.B, far * 0.62f) }, FigureSetting.BattleInk));
    }

    /// Laid down and pressed flat, a thing is its own shadow.
    private void LayShadow(Transform stage, Piece piece)
    {
        var at = Put(stage, piece.Prop, piece.X, piece.Y);
        at.LocalScale = new Vector3(1, 0.002f, 1);
        var lies = new SceneObject("Lies", at);
        (lies.Transform.LocalScale, lies.Transform.LocalRotation) = (Vector3.One * piece.Size, Quaternion.Euler(24, 0, -52) * Facing(piece));
        lies.Add<PropView>(view =>
            (view.Prop, view.Look) = (PropOf(piece), FigureLook.Silhouette with { Flash = new Vector4(Shadow.R, Shadow.G, Shadow.B, 1) }));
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
