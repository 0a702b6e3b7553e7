using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class HomeBaseUI
{
    private const float TopBarHeight = MainMenuPanelBase.TopBarHeight, NavigationHeight = MainMenuPanelBase.NavigationHeight;

    private SceneObject _idleRoot = null!, _editModeRoot = null!, _cityNotAvailable = null!, _doneButton = null!, _buildMoreButton = null!, _store = null!,
        _turn = null!, _devModeSign = null!, _screenVignette = null!;
    private UIObstacleCleanOverlay _obstacleCleanUi = null!;
    private UIObstacleBattleOverlay _obstacleBattleUi = null!;
    private UiRect _questLineButtonsRoot = null!, _hintPill = null!;
    private HomeBaseStatsWidgetUI _statsWidget = null!;
    private LocalizedTextLabel _question = null!, _hint = null!, _doneText = null!;

    /// Has the signs over the buildings; its middle is that of the view. It belongs to the city: whoever pulls at a sign moves the land.
    public UiRect RootObjectsUi { get; private set; } = null!;

    /// Where goods are put away.
    public Transform StorageButtonTransform => _store.Transform;

    private void BuildLook()
    {
        RootObjectsUi = _homeBase.Transform.AddRect("Signs").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);

        var idle = Transform.AddRect("Idle").Fill();
        _idleRoot = idle.Object;
        _statsWidget = idle.AddRect("Name").Place(new Vector2(0.5f, 1), new Vector2(0, -TopBarHeight - 8), new Vector2(370, 76))
            .Object.Add<HomeBaseStatsWidgetUI>();
        _statsWidget.Setup(Repository);
        Round(idle, "edit-town", "pencil", new Vector2(0, 0), new Vector2(66, NavigationHeight + 86), () => _homeBase.TryToStartEditMode());
        _turn = Round(idle, "turn-town", "auto", new Vector2(1, 0), new Vector2(-66, NavigationHeight + 86), OnToggleViewpointButtonClick);
        _store = Round(idle, "store", "chest-silver", Vector2.One, new Vector2(-66, -TopBarHeight - 54), OnGameCurrencyStorageButtonClick);
        GameKit.CaptionBelow(_store.Transform, LocalizationEntries.UI_STORAGE);
        var build = GameKit.Button(idle, "go", LocalizationEntries.MENU_HOME_BUILD, () => _homeBase.OpenAddBuilding(0), 56);
        build.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, NavigationHeight + 24), new Vector2(360, 126));
        BuildingDetailModal.Adorn(build, "hammer", 74);
        _questLineButtonsRoot = idle.AddRect("Narrators").Place(new Vector2(0, 1), new Vector2(14, -TopBarHeight - 30), new Vector2(116, 480));
        _questLineButtonsRoot.Object.Add<Column>(column => column.Spacing = new Vector2(0, 12));

        var sign = GameKit.Text(idle, 24);
        sign.SetNonLocalizedText("Map editor");
        sign.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -TopBarHeight - 88), new Vector2(370, 34));
        _devModeSign = sign.Object;

        var edit = Transform.AddRect("EditMode").Fill();
        _editModeRoot = edit.Object;
        var question = Kit.Frame(edit, "plank");
        question.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -32), new Vector2(430, 80));
        _question = GameKit.Print(question.Transform, 36);
        _question.Wraps = false;
        var hint = Kit.Picture(edit, "pill");
        (hint.Kind, _hintPill) = (ImageKind.Sliced, hint.Rect);
        hint.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 172), new Vector2(480, 66));
        _hint = GameKit.Text(hint.Transform, 34);
        _hint.Wraps = false;
        var done = GameKit.Button(edit, "neutral", LocalizationEntries.UI_DONE, _homeBase.OnFinishEditMode, 52);
        done.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 36), new Vector2(320, 110));
        (_doneButton, _doneText) = (done.Object, done.Object.GetInChildren<LocalizedTextLabel>()!);
        _buildMoreButton = Round(edit, "build-more", "hammer", new Vector2(1, 0), new Vector2(-66, 91), () => _homeBase.OpenAddBuilding(0));
        _editModeRoot.ActiveSelf = false;

        var vignette = Kit.Picture(Transform, "vignette");
        vignette.Rect.Fill();
        vignette.Color = Palette.NightDark.WithAlpha(0.75f);
        vignette.Object.Add<HitArea>();
        vignette.Object.Add<InvisibleButton>().OnClick.AddListener(OnCloseObstacleCleanCallback);
        _screenVignette = vignette.Object;
        _screenVignette.ActiveSelf = false;
        _obstacleCleanUi = ObstacleOverlay.Create<UIObstacleCleanOverlay>((UiRect)Transform, _homeBase);
        _obstacleBattleUi = ObstacleOverlay.Create<UIObstacleBattleOverlay>((UiRect)Transform, _homeBase);

        var notice = Kit.Frame(Transform, "plank");
        notice.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(520, 110));
        GameKit.Print(notice.Transform, 34, LocalizationEntries.MENU_HOME_NO_CITY);
        _cityNotAvailable = notice.Object;
        _cityNotAvailable.ActiveSelf = false;
    }

    /// The arrows go the other way round from the other side.
    private void ViewportToggleGraphicUpdate(float yaw) => _turn.Get<ScalingButton>()!.Face!.Content!.LocalScale = new Vector3(yaw == 0 ? 1 : -1, 1, 1);

    private static SceneObject Round(Transform parent, string name, string icon, Vector2 anchor, Vector2 at, Action clicked)
    {
        var button = GameKit.Round<ScalingButton>(parent, icon, clicked);
        button.Object.Name = name;
        button.Rect.Center(anchor, at, button.Rect.Size);
        return button.Object;
    }
}
