using Engine;
using Engine.Figures;

namespace Gallery;

/// The land around the dungeons' path, built of props. The menu shows a picture of it, which is taken here:
/// GrottoLand --size 1536x3000 --shot land.png, and then kept as content/Menu/Lands/Grotto.webp.
public abstract class Land : IGalleryScene
{
    protected const float Width = 768, Height = 1500;      // logical units
    private const float Pitch = 45;                       // degrees that the viewer looks down

    protected internal record struct Piece(string Prop, float X, float Y, float Size = 1, float Turn = 0);

    /// Where the picture shows them: x from the middle, y from the lower edge.
    protected abstract IReadOnlyList<Piece> Pieces { get; }
    protected abstract string Ground { get; }

    protected virtual Color Air => new(0.70f, 0.90f, 0.90f);
    protected virtual Color Shadow => new(0.105f, 0.11f, 0.20f, 0.42f);

    public virtual void Open(Host host) => Show(host, new Rect(-Width / 2, 0, Width, Height), new Rect(0, 0, 1, 1));

    /// A part of the land in a part of the window.
    protected Camera Show(Host host, Rect part, Rect viewport)
    {
        var size = new Vector2Int((int)(host.Screen.Size.X * viewport.Width), (int)(host.Screen.Size.Y * viewport.Height));
        var shadows = new TargetTexture("Shadows", size);
        var stage = new SceneObject("Shadows").Transform;
        foreach (var piece in Pieces) LayShadow(stage, piece);
        CameraOver(stage, part, shadows, Color.Clear).DrawNow();
        stage.Object.ActiveSelf = false;

        stage = new SceneObject("Land").Transform;
        foreach (var piece in Pieces)
            if (piece.X > part.X - 200 && piece.X < part.X + part.Width + 200) Place(stage, piece);
        var camera = CameraOver(stage, part, null, Color.White);
        (camera.Enabled, camera.Viewport) = (true, viewport);
        Flat(camera, Assets.LoadNow<Sprite>(Ground).Result!, -10).LocalPosition = new Vector3(-part.Center.X, Height / 2 - part.Center.Y, 5500);
        Flat(camera, new Sprite("Shadows", shadows, new RectInt(0, 0, size.X, size.Y)) { Size = part.Size }, -9, new Color(1, 1, 1, Shadow.A));
        return camera;
    }

    private static Camera CameraOver(Transform stage, Rect part, TargetTexture? target, Color clear)
    {
        var eye = Put(stage, "Camera", part.Center.X, part.Center.Y);
        eye.LocalRotation = Quaternion.Euler(Pitch, 0, 0);
        eye.LocalPosition -= eye.Forward * 3000;
        return eye.Object.Add<Camera>(made =>
            (made.Enabled, made.Target, made.Clear, made.HalfHeight, made.Near, made.Far) = (false, target, clear, part.Height / 2, 10, 6000));
    }

    /// A picture that faces the camera, behind all things.
    protected static Transform Flat(Camera camera, Sprite sprite, int order, Color? color = null, Blend blend = Blend.Normal)
    {
        var flat = new SceneObject(sprite.Name, camera.Transform);
        flat.Transform.LocalPosition = new Vector3(0, 0, 5500);
        flat.Add<SpriteRenderer>(shown => (shown.Sprite, shown.Color, shown.Order, shown.Blend) = (sprite, color ?? Color.White, order, blend));
        return flat.Transform;
    }

    /// Far away the colours fade into the air.
    protected PropView Place(Transform stage, Piece piece, Vector4? air = null)
    {
        float far = Maths.Clamp01((piece.Y - 880) / 420);
        var at = Put(stage, piece.Prop, piece.X, piece.Y);
        (at.LocalScale, at.LocalRotation) = (Vector3.One * piece.Size, Facing(piece));
        return at.Object.Add<PropView>(view => (view.Prop, view.Look, view.Ink) =
            (PropOf(piece), FigureLook.Plain with { Flash = air ?? new Vector4(Air.R, Air.G, Air.B, far * 0.62f) }, FigureSetting.BattleInk));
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

    public virtual void Visit(Visitor visitor) =>
        visitor.Expect(visitor.Look().Colors(new Rect(100, 400, 560, 600)) > 1000, "the land and its trees are drawn");
}
