/*
 * Draws a building from a live figure and keeps its shadow, footprint and touch area in line with
 * it. ShowModel picks a model address and loads it; once it is there, a LivePicture supplies the
 * sprite, and Live, called in turns by the city, advances it and casts the shadow anew when the
 * building has turned. PlaceOnLand puts the picture where the camera sees the cell, while shadow
 * and footprint lie in other layers and are moved, hidden and destroyed by hand. SizeOnGrid
 * depends on ShownYaw, so the yaw must be set before the place is worked out.
 */
using Engine.Figures;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;
using static Proto.Player.PlayerHomeBase.CityElementState;

namespace Game.Meta;

/// Its picture, its shadow, and the ground that it stands on.
public sealed partial class HomeBaseBuilding : ILively
{
    private const float PixelsPerUnit = 2, Lift = 14;      // logical units that it hangs above its cells
    private const float ColourTime = 0.08f;

    private static readonly Color Shade = Color.Parse("#1C3A5E").WithAlpha(0.30f);

    private readonly List<Image> _cells = [];
    [Authored] private Image _picture = null!;
    [Authored] private UiRect _walls = null!;
    private Image _shadow = null!;
    private UiRect _footprint = null!;
    private LivePicture? _live;
    /// <summary>
    /// The address last asked for, which may still be loading; empty until the first one.
    /// </summary>
    private string _model = "";
    private Vector2Int _shownSize;      // of its ground, in cells
    private Vector2 _rest;      // where its picture hangs
    /// <summary>
    /// Null makes the next Live cast the shadow, whatever the yaw.
    /// </summary>
    private float? _shadowYaw;
    /// <summary>
    /// The view for which _roof was measured; Live measures again when it differs.
    /// </summary>
    private Eye _seenBy;
    /// <summary>
    /// Set when a finished parcel gives way to the building, and cleared once its arrival has
    /// played through.
    /// </summary>
    private bool _isArriving;

    /// Of its roof, from the middle of its footprint on the land; and of its model.
    private float _roof = 60, _scale = 1;

    private static HomeBaseConfig HomeBaseConfig => HomeBaseServerRepository.HomeBaseConfig;

    public Sprite? Picture => _picture.Sprite;

    /// Where it stands on the land.
    public float Depth => Rect.AnchoredPosition.Y;

    /// Where the tip of a sign over it goes, from the middle of the view.
    public Vector2 SignPlace => _homeBase.CalcWorldPosition(this, _roof);

    /// What lies on the ground is not among what stands there.
    private void LayOut()
    {
        // Both go into layers of the city and not under this object, so they don't follow it when
        // it moves, hides or is destroyed.
        _footprint = _homeBase.Marks.AddRect("Footprint").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        _footprint.Object.ActiveSelf = false;
        _shadow = _homeBase.Shadows.AddRect("Shadow").Object.Add<Image>(image => (image.TakesHits, image.Color) = (false, Shade));
        _shadow.Object.ActiveSelf = false;      // until it is cast
    }

    /// <summary>
    /// May run before LayOut has made the shadow, hence the check. Without a sprite there is
    /// nothing to show yet.
    /// </summary>
    protected override void OnEnabled() { if (_shadow.Exists()) _shadow.Object.ActiveSelf = _shadow.Sprite is not null; }
    protected override void OnDisabled() { if (_shadow.Exists()) _shadow.Object.ActiveSelf = false; }

    protected override void OnDestroyed()
    {
        _live?.Destroy();
        if (_footprint.Exists()) _footprint.Object.Destroy();
        if (_shadow.Exists()) _shadow.Object.Destroy();
    }

    public void SetVisualPosition(Vector2Int cell)
    {
        ShownCell = cell;
        PlaceOnLand();
    }

    public void PlaceOnLand()
    {
        var (size, eye) = (SizeOnGrid, _homeBase.CameraControl);
        var (sin, cos) = MathF.SinCos(eye.Yaw * Maths.Deg2Rad);
        // The box around the footprint as the camera sees it, flattened in depth. A size of 2 by 3
        // is 2 wide and 3 deep at yaw 0, but 3 wide and 2 deep at yaw 90. With a Flat of 0.5 the
        // first gives 120 by 90, and 30 more in height.
        var seen = new Vector2(size.X * MathF.Abs(cos) + size.Y * MathF.Abs(sin), (size.X * MathF.Abs(sin) + size.Y * MathF.Abs(cos)) * eye.Flat);
        Rect.Center(new Vector2(0.5f, 0.5f), eye.ToLand(Place), seen * HomeBase.Cell + new Vector2(0, 30));
        // The touch area is no wider than Rect, which has just changed.
        TakeTouches();
        // These two take the plain place on the land, not the one turned by the camera through
        // ToLand.
        _footprint.AnchoredPosition = _shadow.Rect.AnchoredPosition = Place * HomeBase.Cell;
    }

    /// <summary>
    /// Needs _live and the _scale that belongs to it, so ShowModel sets both before it calls this.
    /// </summary>
    private void MeasureRoof()
    {
        (_seenBy, _roof) = (_homeBase.Eye, _live!.Roof * _scale);
        TakeTouches();
    }

    /// From the ground up to its roof.
    private void TakeTouches() =>
        _walls.Center(new Vector2(0.5f, 0.5f), new Vector2(0, _roof / 2), new Vector2(MathF.Min(Rect.Width, _picture.Rect.Width), MathF.Max(0, _roof)));

    public void SetVisualRotation(float yaw)
    {
        // Brings any angle into 0 up to 360: -90 becomes 270, 450 becomes 90 and 360 becomes 0.
        // Live(0) then redraws without letting time pass, and does nothing while no model is
        // there. The cell is not laid out again here; ReturnToPlace does that next with
        // SetVisualPosition.
        ShownYaw = (yaw % 360 + 360) % 360;
        Live(0);
    }

    public void SwitchToState(ESelectableState state)
    {
        bool isLifted = state == ESelectableState.EditMode;
        // The picture moves only on the way into or out of edit mode; between Idle and Selected it
        // stays at rest.
        if (isLifted != (_currentState == ESelectableState.EditMode))
            _picture.Rect.AnchorTo(_rest + new Vector2(0, isLifted ? Lift : 0), 0.15f).SetEase(Ease.OutBack);
        _currentState = state;
        _footprint.Object.ActiveSelf = isLifted;
        // Takes away the red that UpdatePositionValidity may have left.
        _picture.Color = Color.White;
    }

    private void ShowFootprint()
    {
        var size = _shownSize = SizeOnGrid;
        // Cells are kept and used again; a building that turns from 2 by 3 to 3 by 2 needs the
        // same six in other places.
        while (_cells.Count < size.X * size.Y)
            _cells.Add(_footprint.AddRect("Cell").Object.Add<Image>(image => (image.TakesHits, image.CornerRadius) = (false, 8)));
        for (int i = 0; i < _cells.Count; i++)
        {
            // Row by row, measured from the middle. For 3 by 2, cell 4 is column 1 in row 1: (1.5,
            // 1.5) less (1.5, 1) is (0, 0.5), which is 30 units above the middle.
            var cell = new Vector2(i % size.X + 0.5f, i / size.X + 0.5f) - new Vector2(size.X, size.Y) / 2;
            _cells[i].Rect.Center(new Vector2(0.5f, 0.5f), cell * HomeBase.Cell, new Vector2(HomeBase.Cell - 4, HomeBase.Cell - 4));
            _cells[i].Color = HomeBaseConfig.ValidPositionColor.WithAlpha(0.8f);
        }
    }

    /// Green where it may stand, red where it can't.
    public void UpdatePositionValidity(List<Vector2Int> invalidCells)
    {
        // The invalid cells are counted from the footprint's own corner, not from that of the
        // grid, and in the same row order in which ShowFootprint lays them.
        int width = SizeOnGrid.X;
        if (_shownSize != SizeOnGrid) ShowFootprint();
        for (int i = 0; i < _cells.Count; i++)
            _cells[i].ColorTo((invalidCells.Contains(new Vector2Int(i % width, i / width))
                ? HomeBaseConfig.InvalidPositionColor : HomeBaseConfig.ValidPositionColor).WithAlpha(0.8f), ColourTime);
        // A single bad cell is enough to tint the whole building.
        _picture.ColorTo(invalidCells.Count == 0 ? Color.White : Color.Lerp(Color.White, HomeBaseConfig.InvalidPositionColor, 0.6f), ColourTime);
    }

    public void PlayPlacementEffectOnBuilding()
    {
        _picture.Transform.LocalScale = new Vector3(1.15f, 0.8f, 1);
        _picture.Transform.ScaleTo(1, 0.5f).SetEase(Ease.OutElastic);
        AudioWrapper.Instance?.PostEvent("play_ui_reward_chest_wood_small_appear");
        // The dust lies on the ground layer at the building's place; if the template yields
        // nothing, only the dust is left out.
        var dust = Engine.Assets.LoadNow<Template>(HomeBaseConfig.BuildingPlacementFX.Address).Result?.Instantiate(_homeBase.Ground,
            made => ((UiRect)made.Transform).AnchoredPosition = Place * HomeBase.Cell);
        dust?.Get<LandingDust>()?.Play(SizeOnGrid.X * HomeBase.Cell);
    }

    /// It answers the finger.
    private void Hop()
    {
        _picture.Transform.LocalScale = new Vector3(1.06f, 0.92f, 1);
        _picture.Transform.ScaleTo(1, 0.35f).SetEase(Ease.OutBack);
    }

    private void ShowModel()
    {
        string model = ModelOf(LocalData);
        // Updates from the backend often change nothing visible, and this keeps them from loading
        // and starting the figure again.
        if (model == _model) return;
        // Both look at the model shown before, so they must be read ahead of the assignment below.
        bool isOpened = _model == HomeBaseConfig.ReadyToOpenModel.Address, isFirst = _model.Length == 0 && !IsLocalObject;
        _model = model;
        var loading = Engine.Assets.Load<Figure>(model);
        loading.Completed += _ =>
        {
            // By the time it has loaded, the building may be gone or another model may have been
            // asked for. Then, or if loading failed, the present picture stays.
            if (!this.Exists() || _model != model || loading.Result is not { } figure) return;
            _live?.Destroy();
            float scale = ScaleOf(model, SizeOnGrid);
            // Enlarged models are drawn with more pixels to stay sharp: scale 2 gives 4 per unit,
            // while scale 0.5 still gets 2.
            _live = new LivePicture(figure, PixelsPerUnit * MathF.Max(1, scale), range: ScrollAndPinch.Tilts);
            _picture.Sprite = _live.Sprite;
            var size = _live.Sprite.Size * scale;
            // Shifts the picture so that the figure's middle falls on the middle of the footprint.
            // At scale 1, a size of 200 by 300 with its middle at (100, 80) is moved by (0, 70).
            _picture.Rect.Center(new Vector2(0.5f, 0.5f), size / 2 - _live.Middle * scale, size);
            // SwitchToState lifts from here and comes back to here.
            _rest = _picture.Rect.AnchoredPosition;
            (_scale, _isArriving, _shadowYaw) = (scale, isOpened, null);
            MeasureRoof();
            // The first time, its turn will come: a whole town at once would take too long.
            if (isFirst) _picture.Object.ActiveSelf = false;
            else Live(0);
        };
    }

    /// What it looks like: while somebody works on it, a building site.
    public static string ModelOf(CityElement element)
    {
        // A config that isn't known still gets a picture, so the element stays visible.
        if (HomeBaseServerRepository.GetHomeBaseObjectConfig(element.ObjectId) is not { } config) return HomeBaseConfig.MissingBuildingModel.Address;
        if (element.State is Constructing or Upgrading) return HomeBaseConfig.GetUnderConstructionModel(SizeOf(config)).Address;
        return element.State is ConstructionReady or UpgradeReady ? HomeBaseConfig.ReadyToOpenModel.Address : ModelOf(config, element.UpgradeLevel);
    }

    /// What its step names, or the highest of the drawn steps that it has reached.
    public static string ModelOf(HomeBaseObject config, int upgradeLevel)
    {
        var drawn = Host.Current.Part<AssetStore>().Index;
        string named = config.Upgrades.ElementAtOrDefault(upgradeLevel)?.Model?.Address ?? "", name = "figures/city/" + NameOf(config);
        // Levels count from 0 and drawings from 1. At level 2 it tries -3, then -2, then -1, and
        // takes the first in the index. A named model skips this search, and if it isn't drawn the
        // missing one is shown.
        for (int level = upgradeLevel + 1; level > 0 && named.Length == 0; level--)
            if (drawn.Find($"{name}-{level}.json") is not null) return $"{name}-{level}";
        if (named.Length > 0 && drawn.Find(named) is not null) return named;
        return HomeBaseConfig.MissingBuildingModel.Address;
    }

    /// The parcel is made for four cells, what stands for lost buildings for one.
    public static float ScaleOf(string model, Vector2Int size) =>
        model == HomeBaseConfig.ReadyToOpenModel.Address ? Math.Max(size.X, size.Y) / 4f
        : model == HomeBaseConfig.MissingBuildingModel.Address ? Math.Max(size.X, size.Y) : 1;

    /// `export/home_base/objects/WoodPile.asset` is drawn in `wood-pile`.
    public static string NameOf(HomeBaseObject config) => VantorTools.GetAuthoredName(config.Header, '-');

    /// Smoke rises, wheels turn, a house grows.
    public bool Live(float seconds)
    {
        // Without a picture it reports no movement, so it costs none of the city's moves for the
        // frame.
        if (_live is null) return false;
        var eye = _homeBase.Eye;
        if (_isArriving && _live.IsDone) _isArriving = false;
        // Building work is shown by the share of its timer that is done and not by the seconds
        // passed, so it is right even after a long time out of sight.
        bool hasMoved = !IsLocalObject && LocalData.State is Constructing or Upgrading
            ? _live.ShowAt("Build", HomeBaseTimers.ShareDone(LocalData.Timer), ShownYaw, eye)
            : _live.Show(_isArriving ? "Arrive" : _model == HomeBaseConfig.ReadyToOpenModel.Address ? "Ready" : IsAtWork ? "Active" : "Stand",
                seconds, ShownYaw, eye);
        if (_seenBy != eye) MeasureRoof();
        if (_shadowYaw != ShownYaw) CastShadow();
        // ShowModel hides the first picture of a building until this turn, when it has been drawn
        // and can pop up.
        if (!_picture.Object.ActiveSelf) Appear();
        return hasMoved;
    }

    private void Appear()
    {
        _picture.Object.ActiveSelf = true;
        _picture.Transform.LocalScale = new Vector3(0.7f, 0.5f, 1);
        _picture.Transform.ScaleTo(1, 0.3f).SetEase(Ease.OutBack);
    }

    /// It makes something just now.
    private bool IsAtWork => LocalData.State == Producing || HomeBaseServerRepository.SecondsLeft(MetaData?.ProductionTimer) > 0;

    private void CastShadow()
    {
        _shadowYaw = ShownYaw;
        _shadow.Sprite = _live!.CastShadow();
        _shadow.Rect.Center(new Vector2(0.5f, 0.5f), Place * HomeBase.Cell, _shadow.Sprite.Size * _scale);
        // If the building is hidden just now, the shadow waits for OnEnabled.
        _shadow.Object.ActiveSelf = Object.ActiveSelf;
    }
}
