using Engine.Figures;
using Engine.Ui;

namespace Game.Meta;

/// The island, in layers: the sea, its ground, what lies there, shadows, and what stands there.
public sealed partial class HomeBase
{
    public const float TurnedYaw = -45;      // degrees, from the other side

    private const float IslandSize = 2208, Shore = 18.2f;                // units of the land, cells from its middle: whoever sees no farther sees no water
    private const float TiltStep = 1;                                 // degrees: what stands is drawn anew that often
    private const float PropPixels = 1.5f;                            // a unit of the land

    private static readonly Color Water = Color.Parse("#71E0F6");

    private UiRect _land = null!, _gridVisual = null!;
    private Image _island = null!, _sea = null!;
    private IslandShore _shore = null!;
    private IslandWood _woodBehind = null!, _woodInFront = null!;
    private AssetHandle<Sprite>? _picture;
    private AssetHandle<Scenery>? _scenery;
    private PropSheet? _props;
    private (float Pitch, float Yaw) _shown;
    private Eye _propsSeenBy;

    public UiRect Land => _land;

    /// For what lies flat: here, a cell is as long as it is wide, whatever the eye makes of it.
    public UiRect Ground { get; private set; } = null!;
    public UiRect Shadows { get; private set; } = null!;

    /// Around the island.
    public UiRect Sea { get; private set; } = null!;

    /// Under what is carried about, over everything else.
    public UiRect Marks { get; private set; } = null!;
    private UiRect _standing = null!;

    /// From where things are drawn. It jumps a little, so that it pays to keep their pictures.
    public Eye Eye => new(MathF.Round(CameraControl.Pitch / TiltStep) * TiltStep, CameraControl.Yaw);

    private void BuildLand()
    {
        Object.Add<HitArea>();
        _sea = Transform.AddRect("Water").Fill().Object.Add<Image>(image => (image.Color, image.TakesHits) = (Water, false));
        Object.Add<ClipArea>();
        _land = Transform.AddRect("Land").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        _shore = Layer("Shore").Object.Add<IslandShore>();
        _island = LayFlat(_land, "Island").AddRect("Picture").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(IslandSize, IslandSize))
            .Object.Add<Image>(image => image.TakesHits = false);
        LoadIsland();
        Ground = LayFlat(_land, "Ground");
        _woodBehind = Layer("Wood behind").Object.Add<IslandWood>();
        Shadows = LayFlat(_land, "Shadows");
        Sea = Layer("Sea");      // waves move: what rests lies below
        _standing = Layer("Standing");
        Marks = LayFlat(_standing, "Marks");
        _woodInFront = Layer("Wood in front").Object.Add<IslandWood>();
        BuildGrid();
    }

    /// Whole only while somebody looks, as it takes 30 MB. Until it is read, the small one stands in.
    private void LoadIsland()
    {
        var (last, next) = (_picture, Engine.Assets.Load<Sprite>(IsSleeping ? "Menu/Town/island[quarter]" : "Menu/Town/island"));
        _picture = next;
        next.Completed += _ =>
        {
            if (this.Exists() && _picture == next) _island.Sprite = next.Result;
            last?.Release();
        };
    }

    private UiRect Layer(string name) => _land.AddRect(name).Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);

    /// What is put into it can be turned as if it lay on the ground.
    private static UiRect LayFlat(UiRect parent, string name) =>
        parent.AddRect(name).Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero)
            .AddRect("Turned").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);

    private void BuildGrid()
    {
        _gridVisual = Ground.AddRect("Grid").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        var (first, size) = (Grid.First, Grid.Size);
        var middle = ((Vector2)first + (Vector2)size / 2) * Cell;
        void Line(Vector2 at, Vector2 length) =>
            _gridVisual.AddRect("Line").Center(new Vector2(0.5f, 0.5f), at, length)
                .Object.Add<Image>(image => (image.TakesHits, image.Color) = (false, Color.White.WithAlpha(0.5f)));
        for (int x = 0; x <= size.X; x++) Line(new Vector2((first.X + x) * Cell, middle.Y), new Vector2(2, size.Y * Cell));
        for (int y = 0; y <= size.Y; y++) Line(new Vector2(middle.X, (first.Y + y) * Cell), new Vector2(size.X * Cell, 2.8f));
        _gridVisual.Object.ActiveSelf = false;
    }

    /// What grows on the island is drawn once somebody looks.
    private void PlantWood()
    {
        if (_scenery is not null) return;
        _scenery = Engine.Assets.Load<Scenery>("figures/city/island");
        _scenery.Completed += _ =>
        {
            if (_scenery.Result is not { } scenery) return;
            var kinds = scenery.Props.Select(prop => prop.Name).Distinct().Select(name => Engine.Assets.Load<Prop>($"figures/rooms/props[coarse {name}]"))
                .ToList();
            int left = kinds.Count;
            foreach (var kind in kinds) kind.Completed += _ =>
            {
                if (--left > 0 || !this.Exists()) return;
                _props = new PropSheet(kinds.Where(each => each.Result is not null).Select(each => each.Result!), PropPixels, ScrollAndPinch.Tilts);
                _woodBehind.Plant(scenery.Props, _props, isInFront: false);
                _woodInFront.Plant(scenery.Props, _props, isInFront: true);
                _shown = default;
            };
        };
    }

    public void SetCameraYaw(float yaw, bool instant) => CameraControl.SetCameraYaw(yaw, instant || IsSleeping);

    /// It takes time to draw what nobody sees.
    private void ShowSea()
    {
        float farthest = 0;
        for (int i = 0; i < 4; i++)
        {
            var corner = Transform.PointToWorld(new Vector3(Rect.Width * (i % 2 - 0.5f), Rect.Height * (i / 2 - 0.5f), 0));
            farthest = MathF.Max(farthest, CameraControl.PlanePosition((Vector2)corner).Length);
        }
        _sea.Object.ActiveSelf = _shore.Object.ActiveSelf = Sea.Object.ActiveSelf = farthest > Shore;
    }

    /// What lies flat is only laid down otherwise, what stands is drawn anew.
    private void FollowEye()
    {
        var (pitch, yaw) = (CameraControl.Pitch, CameraControl.Yaw);
        if ((pitch, yaw) == _shown) return;
        _shown = (pitch, yaw);
        foreach (var flat in (ReadOnlySpan<UiRect>)[Ground, Shadows, Marks, (UiRect)_island.Transform.Parent!])
        {
            flat.LocalAngles = new Vector3(0, 0, yaw);
            flat.Parent!.LocalScale = new Vector3(1, CameraControl.Flat, 1);
        }
        _shore.Show(CameraControl);
        if (_props is not null && _propsSeenBy != Eye) _props.Draw(_propsSeenBy = Eye);
        _woodBehind.Show(CameraControl);
        _woodInFront.Show(CameraControl);
        foreach (var lively in _order) lively.PlaceOnLand();
    }
}
