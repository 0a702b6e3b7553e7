using Engine.Ui;
using Direction = Game.Meta.HomeBase.Direction;

namespace Game.Meta;

/// The ring around a building that is carried about, with what can be done to it.
public sealed class UIEditModeOverlay : Component, IPressed, IReleased
{
    private const float Size = 330, Dash = 30;
    private const int Dashes = 22;

    private readonly Dictionary<Direction, CurrencyPaymentButton> _acceptAndCreateButtons = [];
    private HomeBase _homeBase = null!;
    private HomeBaseBuilding? _homeBaseObject;
    private UIGenericButton _closeButton = null!, _deleteButton = null!, _rotateButton = null!, _multiAddButton = null!;
    private CurrencyPaymentButton _acceptButton = null!;
    private SceneObject _basicUiRoot = null!, _multiAddUiRoot = null!;

    public bool IsMultiAddUiActive => _multiAddUiRoot.ActiveSelf;

    public void Init(HomeBase homeBase) => _homeBase = homeBase;

    protected override void OnCreated()
    {
        Rect.SizeDelta = new Vector2(Size, Size);
        Object.Add<HitArea>();
        for (int i = 0; i < Dashes; i++)
        {
            float angle = 360f * i / Dashes;
            var (sin, cos) = MathF.SinCos(angle * Maths.Deg2Rad);
            var dash = Transform.AddRect("Dash").Center(new Vector2(0.5f, 0.5f), new Vector2(cos, sin) * (Size / 2), new Vector2(16, Dash + 8));
            dash.LocalAngles = new Vector3(0, 0, angle);
            dash.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink, 8, false));
            dash.AddRect("Paint").Fill(4, 4, 4, 4).Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.White, 4, false));
        }

        const float corner = Size * 0.39f;
        var basic = Transform.AddRect("Basic").Fill();
        _basicUiRoot = basic.Object;
        _closeButton = Corner(Transform, "close-edit", "close", new Vector2(-corner, corner), OnCloseClick);
        _deleteButton = Corner(basic, "take-down", "hammer", new Vector2(corner, corner), OnDeleteClick);
        _rotateButton = Corner(basic, "turn", "auto", new Vector2(-corner, -corner), () => _homeBase.OnEditModeRotateAction(_homeBaseObject!));
        _multiAddButton = Corner(basic, "add-more", "plus", new Vector2(corner, -corner), () => ShowMultiAdd(true));
        _acceptButton = Accept(basic, new Vector2(0, -Size / 2 - 84), 0.8f, HomeBaseTexts.PutHere, Direction.None);

        var multi = Transform.AddRect("Many").Fill();
        _multiAddUiRoot = multi.Object;
        foreach (var (direction, way) in HomeBase.DirectionVectorOffsets)
            _acceptAndCreateButtons[direction] = Accept(multi, new Vector2(way.X, way.Y) * (Size / 2 + 20), 0.5f, null, direction);
        Object.ActiveSelf = false;
    }

    private static UIGenericButton Corner(Transform parent, string name, string icon, Vector2 at, Action clicked)
    {
        var button = GameKit.Round<UIGenericButton>(parent, icon, clicked);
        button.Object.Name = name;
        button.Rect.Center(new Vector2(0.5f, 0.5f), at, button.Rect.Size);
        return button;
    }

    private CurrencyPaymentButton Accept(Transform parent, Vector2 at, float scale, LocalizedKey? text, Direction direction)
    {
        var button = CurrencyPaymentButton.Create(parent, "go", 46);
        button.Object.Name = direction == Direction.None ? "accept" : $"accept-{direction}";
        button.Rect.Center(new Vector2(0.5f, 0.5f), at, new Vector2(direction == Direction.None ? 440 : 260, 120));
        button.Transform.LocalScale = new Vector3(scale, scale, 1);
        if (text is null) button.ButtonText.SetNonLocalizedText("+");
        else button.ButtonText.SetLocalizationReference(text);
        button.FreeText = LocalizationEntries.EMPTY;
        button.OnPurchase = _ => { if (_homeBaseObject is { } building) _homeBase.OnEditModeAcceptAction(building, direction); };
        return button;
    }

    public void Setup(HomeBaseBuilding building, bool switchToMultiAdd)
    {
        _homeBaseObject = building;
        bool hasLike = building.Config?.CanAddMultiple ?? false;
        _deleteButton.Object.ActiveSelf = !building.IsLocalObject && building.CanBeDeleted;
        _rotateButton.Object.ActiveSelf = building.CanBeMoved;
        _multiAddButton.Object.ActiveSelf = hasLike;
        var construction = building.Config?.Upgrades.FirstOrDefault()?.CostAndTime;
        var price = Rozaru.SaveGame.Get()?.Load().Dev?.EnableHomeBaseDeveloperMapEditor == true ? null : construction?.Cost + construction?.InputResources;
        _acceptButton.Setup(building.IsLocalObject ? price : null, false);
        foreach (var button in _acceptAndCreateButtons.Values) button.Setup(building.IsLocalObject ? price : null, false);
        ShowMultiAdd(hasLike && (switchToMultiAdd || IsMultiAddUiActive && Object.ActiveSelf));
        Object.ActiveSelf = true;
        Follow();
        Transform.LocalScale = new Vector3(0.8f, 0.8f, 1);
        Transform.ScaleTo(1, 0.2f).SetEase(Ease.OutBack);
    }

    private void ShowMultiAdd(bool show) => (_basicUiRoot.ActiveSelf, _multiAddUiRoot.ActiveSelf) = (!show, show);

    public void EnableAcceptButton(bool enable, Vector2Int cell)
    {
        _acceptButton.Button.Interactable = enable;
        if (_homeBaseObject is not { } building) return;
        foreach (var (direction, button) in _acceptAndCreateButtons)
        {
            var (way, size) = (HomeBase.DirectionVectorOffsets[direction], building.SizeOnGrid);
            button.Button.Interactable = enable && _homeBase.Grid.CanPlaceObjectToGrid(cell + new Vector2Int(way.X * size.X, way.Y * size.Y), building);
        }
    }

    public void FinishEditMode() => Object.ActiveSelf = false;

    private void OnCloseClick()
    {
        if (IsMultiAddUiActive) ShowMultiAdd(false);
        else if (_homeBaseObject is { } building) _homeBase.OnEditModeUndoAction(building);
    }

    private void OnDeleteClick()
    {
        var box = MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.UI_BUILDING_REMOVE_TITLE).SetLocalizedMessage(LocalizationEntries.UI_BUILDING_REMOVE_BODY)
            .SetLocalizedButtonText(LocalizationEntries.UI_REMOVE).SetLocalizedButton2Text(LocalizationEntries.UI_CANCEL);
        box.SetClickHandler(() => { if (_homeBaseObject is { } building) _homeBase.OnEditModeDeleteAction(building); });
    }

    /// Inside of the ring, the finger takes the building.
    public void OnPress(PointerEvent pointer) => _homeBase.SwitchToDraggingMode(pointer);
    public void OnRelease(PointerEvent pointer) => _homeBase.OnReleaseObject(pointer);

    protected override void Update() => Follow();

    private void Follow()
    {
        if (_homeBaseObject.Exists()) Rect.AnchoredPosition = _homeBase.PlaceOnScreen(_homeBaseObject!) + new Vector2(0, 20);
    }
}
