using Engine.Figures;
using Engine.Ui;

namespace Game.Meta;

/// The land around the dungeon's path: built of props, drawn once for this size of the window, and shown as a picture.
public sealed partial class DungeonMap : Component
{
    public const float Width = 768, Height = 1500;      // logical units
    private const float Pitch = 45;                      // degrees that the viewer looks down
    private const int Layer = 20;
    private const int Finer = 2;                         // pixels drawn for each that is shown, along one side

    private static readonly Color ShadowColor = new(0.7f, 1, 1, 0.42f);

    private readonly List<(MapPiece Piece, Prop Prop)> _pieces = [];
    private Sprite? _ground;
    private TargetTexture? _picture;
    private Image _image = null!;
    private float _drawnScale;

    /// The turn of figures that stand on the map, before their own.
    public static Quaternion Lean { get; } = Quaternion.Euler(-Pitch, 0, 0);

    protected override void OnCreated() => _image = Object.Add<Image>(image => (image.TakesHits, image.Color) = (false, Color.Parse("#9BEBAE")));

    protected override void OnEnabled()
    {
        if (_ground is null) StartRoutine(Load());
    }

    private System.Collections.IEnumerator Load()
    {
        var ground = Engine.Assets.Load<Sprite>("Menu/dungeon-ground");
        var props = Engine.Assets.LoadAll<Prop>(Pieces.Select(piece => piece.Prop).Distinct().Select(name => $"figures/rooms/props[{name}]"));
        yield return ground;
        yield return props;
        _ground = ground.Result;
        foreach (var piece in Pieces)
            if (props.Results.FirstOrDefault(prop => prop.Name == piece.Prop) is { } prop) _pieces.Add((piece, prop));
        Draw();
    }

    protected override void OnResized()
    {
        if (_ground is not null && Host.Screen.Scale != _drawnScale) Draw();
    }

    protected override void OnDestroyed() => _picture?.Destroy();

    private void Draw()
    {
        _drawnScale = Host.Screen.Scale;
        _picture?.Destroy();
        var size = new Vector2Int((int)(Width * _drawnScale) * Finer, (int)(Height * _drawnScale) * Finer);
        _picture = new TargetTexture("Dungeon map", size);
        var shadows = new TargetTexture("Shadows on the map", size);

        DrawStage(shadows, Color.Clear, PlaceShadow);
        DrawStage(_picture, Color.White, PlacePiece, _ground, SpriteOf(shadows));
        shadows.Destroy();
        (_image.Sprite, _image.Color) = (SpriteOf(_picture), Color.White);
    }

    private static Sprite SpriteOf(Texture texture) => new(texture.Name, texture, new RectInt(0, 0, texture.Size.X, texture.Size.Y)) { Size = new Vector2(Width, Height) };

    private void DrawStage(TargetTexture target, Color clear, Action<Transform, MapPiece, Prop> place, params ReadOnlySpan<Sprite?> ground)
    {
        var stage = new SceneObject("Map stage", scene: Scene).Transform;
        var eye = Put(stage, "Camera", new Vector2(0, Height / 2));
        eye.LocalRotation = Quaternion.Euler(Pitch, 0, 0);
        eye.LocalPosition -= eye.Forward * 3000;
        for (int i = 0; i < ground.Length; i++)
        {
            var (sprite, order) = (ground[i], i);
            var flat = Put(eye, "Ground", default);
            flat.LocalPosition = new Vector3(0, 0, 5500);
            flat.Object.Add<SpriteRenderer>(shown => (shown.Sprite, shown.Order, shown.Color) = (sprite, order - 10, order == 0 ? Color.White : ShadowColor));
        }
        foreach (var (piece, prop) in _pieces) place(Put(stage, piece.Prop, piece.At), piece, prop);
        eye.Object.Add<Camera>(made =>
        {
            (made.Enabled, made.Target, made.Clear, made.LayerMask) = (false, target, clear, 1 << Layer);
            (made.HalfHeight, made.Near, made.Far) = (Height / 2, 10, 6000);
        }).DrawNow();
        stage.Object.ActiveSelf = false;      // at once: the next camera would see it
        stage.Object.Destroy();
    }

    private static void PlacePiece(Transform at, MapPiece piece, Prop prop)
    {
        (at.LocalScale, at.LocalRotation) = (Vector3.One * piece.Size, Facing(piece));
        at.Object.Add<PropView>(view => (view.Prop, view.Look, view.Ink) = (prop, Hazy(piece.At.Y), Finer * FigureSetting.BattleInk));
    }

    /// Laid down and pressed flat, a thing is its own shadow.
    private static void PlaceShadow(Transform at, MapPiece piece, Prop prop)
    {
        at.LocalScale = new Vector3(1, 0.002f, 1);
        var lies = Put(at, "Lies", default);
        (lies.LocalScale, lies.LocalRotation) = (Vector3.One * piece.Size, Quaternion.Euler(24, 0, -52) * Facing(piece));
        lies.Object.Add<PropView>(view => (view.Prop, view.Look) = (prop, FigureLook.Silhouette));
    }

    private static Quaternion Facing(MapPiece piece) => Quaternion.Euler(0, 180 + piece.Turn, 0);

    /// Far away the colours fade into the air.
    private static FigureLook Hazy(float height)
    {
        float far = Maths.Clamp01((height - 880) / 420);
        return FigureLook.Plain with { Flash = new Vector4(0.70f, 0.90f, 0.90f, far * 0.62f) };
    }

    /// On the ground, where the picture shows it: x from the middle, y from the lower edge.
    private static Transform Put(Transform parent, string name, Vector2 at)
    {
        var made = new SceneObject(name, parent) { Layer = Layer }.Transform;
        made.LocalPosition = new Vector3(at.X, 0, at.Y / MathF.Sin(Pitch * Maths.Deg2Rad));
        return made;
    }
}
