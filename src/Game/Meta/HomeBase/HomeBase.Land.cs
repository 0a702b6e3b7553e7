using Engine.Ui;

namespace Game.Meta;

/// The island, in layers: its picture, what lies on the ground, shadows, and what stands there.
public sealed partial class HomeBase
{
    public const float TurnedYaw = -45;      // degrees: from there the second picture was drawn

    private static readonly Vector2 LandSize = new(2640, 2000);
    private static readonly Color Sea = Color.Parse("#71E0F6");

    private UiRect _land = null!, _gridVisual = null!;
    private Image _island = null!, _islandTurned = null!, _sea = null!;
    private AssetHandle<Sprite>? _picture, _turnedPicture;
    private float _wantedYaw, _shownYaw;

    public UiRect Land => _land;

    /// For what lies flat: here, a cell is as long as it is wide, whatever the eye makes of it.
    public UiRect Ground { get; private set; } = null!;
    public UiRect Shadows { get; private set; } = null!;

    /// Under what is carried about, over everything else.
    public UiRect Marks { get; private set; } = null!;
    private UiRect _standing = null!;

    private void BuildLand()
    {
        Object.Add<HitArea>();
        _sea = Transform.AddRect("Sea").Fill().Object.Add<Image>(image => (image.Color, image.TakesHits) = (Sea, false));
        Object.Add<ClipArea>();
        _land = Transform.AddRect("Land").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, LandSize);
        _island = LayIsland("Island");
        LoadIsland();
        _islandTurned = LayIsland("Island, turned");
        _islandTurned.Object.ActiveSelf = false;
        Ground = LayFlat(_land, "Ground");
        Shadows = Layer("Shadows");
        _standing = Layer("Standing");
        Marks = LayFlat(_standing, "Marks");
        BuildGrid();
    }

    /// Whole only while somebody looks, as it takes 33 MB. Until it is read, the small one stands in.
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
    private static UiRect LayFlat(UiRect parent, string name)
    {
        var flat = parent.AddRect(name).Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        flat.LocalScale = new Vector3(1, Flat, 1);
        return flat.AddRect("Turned").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
    }

    private Image LayIsland(string name)
    {
        var picture = LayFlat(_land, name).AddRect("Picture").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, LandSize);
        picture.LocalScale = new Vector3(1, 1 / Flat, 1);
        return picture.Object.Add<Image>(image => image.TakesHits = false);
    }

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

    /// Goes round the island once the picture from there is at hand.
    public void SetCameraYaw(float yaw, bool instant)
    {
        _wantedYaw = yaw;
        if (yaw == 0)
        {
            CameraControl.SetCameraYaw(0, instant);
            return;
        }
        _turnedPicture ??= Engine.Assets.Load<Sprite>("Menu/Town/island-turned");
        _turnedPicture.Completed += loaded =>
        {
            if (!this.Exists() || _wantedYaw != yaw) return;
            _islandTurned.Sprite = _turnedPicture.Result;
            CameraControl.SetCameraYaw(yaw, instant || IsSleeping);
        };
    }

    /// Beyond the picture's edges there is more of the sea; it takes time to draw what nobody sees.
    private void ShowSea()
    {
        var (place, reach) = (_land.AnchoredPosition, (LandSize * _land.LocalScale.X - Rect.Size) / 2);
        _sea.Object.ActiveSelf = CameraControl.Yaw is not (0 or TurnedYaw) || MathF.Abs(place.X) > reach.X || MathF.Abs(place.Y) > reach.Y;
    }

    /// On the way, one picture fades into the other; both lie on the ground.
    private void FollowEye()
    {
        if (CameraControl.Yaw == _shownYaw) return;
        _shownYaw = CameraControl.Yaw;
        float share = _shownYaw / TurnedYaw;
        Ground.LocalAngles = Marks.LocalAngles = _island.Rect.Parent!.LocalAngles = new Vector3(0, 0, _shownYaw);
        _islandTurned.Rect.Parent!.LocalAngles = new Vector3(0, 0, _shownYaw - TurnedYaw);
        _islandTurned.Color = Color.White.WithAlpha(share);
        (_island.Object.ActiveSelf, _islandTurned.Object.ActiveSelf) = (share < 1, share > 0);
        foreach (var lively in _order) lively.PlaceOnLand();
    }
}
