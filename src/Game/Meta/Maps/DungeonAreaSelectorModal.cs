using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.GameMode;
using static Game.Meta.DungeonSelectorItem;

namespace Game.Meta;

/// Leafs through the areas of a game mode, and chooses one of those that the player has reached.
[Dialog("GameModes/DungeonSelectorModal", FullScreen = true, UseDefaultFade = false)]
public sealed class DungeonAreaSelectorModal : Modal
{
    private const float FadeTime = 0.6f;                                  // seconds
    private static readonly Vector2 _slideSize = new(580, 720);           // logical units

    [Authored] private UICarousel _dungeonCarousel = null!;
    private SceneObject _previous = null!, _next = null!;
    [Authored] private UiRect _dungeonRootGroup = null!;
    [Authored] private UIGenericButton _selectButton = null!;
    [Authored] private LocalizedTextLabel _titleText = null!;

    private CanvasGroup _whole = null!;
    private readonly List<SceneObject> _dungeonItems = [];
    private DungeonSelectorItem? _selectedDungeonSelectorItem;
    private ActiveGameModeWrapper? _gameModeWrapper;
    private Action<int>? _onDungeonSelected;

    public static DungeonAreaSelectorModal Open() => UIModalService.Open<DungeonAreaSelectorModal>();

    protected override void OnCreated()
    {
        base.OnCreated();
        _whole.FadeTo(1, FadeTime).SetTime(TweenTime.Unscaled);
        _selectButton.OnClick.AddListener(OnSelectButtonClick);
        _dungeonCarousel.OnSlideSelected += OnSlideSelected;
    }

    protected override void Build()
    {
        GameKit.Cover(Transform.AddRect("Ground").Fill(), Color.Parse("#6C8BE8"));
        var screen = Transform.AddRect("Screen").Fill();
        _whole = screen.Object.Add<CanvasGroup>(group => group.Alpha = 0);
        var rays = Kit.Picture(screen, "rays", 4.6f);
        rays.Rect.Center(new Vector2(0.5f, 0.56f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (Palette.NightLight, Blend.Screen);
        var dusk = screen.AddRect("Dusk").Bottom(520);
        dusk.Object.Add<Image>(image =>
            (image.TakesHits, image.Sprite, image.Color) = (false, Engine.Assets.LoadNow<Sprite>("Menu/dusk").Result, Palette.Night));

        var scroll = Kit.Strip(screen, 0);
        scroll.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 0), new Vector2(768, _slideSize.Y));
        scroll.Object.Get<ClipArea>()!.Destroy();      // the neighbours look in from the sides
        _dungeonRootGroup = scroll.Content!;
        float side = (768 - _slideSize.X) / 2;
        _dungeonRootGroup.Object.Get<Row>()!.Padding = new Vector4(side, 0, side, 0);
        var dots = Kit.Picture(screen, "pill");
        dots.Kind = ImageKind.Sliced;
        dots.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -_slideSize.Y / 2 - 6), new Vector2(0, 56));
        dots.Object.Add<Row>(row => (row.Spacing, row.Padding, row.FitsWidth) = (new Vector2(24, 0), new Vector4(28, 0, 28, 0), true));
        _dungeonCarousel = scroll.Object.Add<UICarousel>(made => made.Configure(scroll, dots.Rect, true));
        _previous = AddArrow(screen, "Back", new Vector2(0, 0.5f), 70, -1);
        _next = AddArrow(screen, "On", new Vector2(1, 0.5f), -70, 1);

        var (cloth, title) = GameKit.Ribbon(screen, 56, 116);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -186), new Vector2(630, 116));      // above the towers
        (_titleText, title.Wraps) = (title, false);
        _selectButton = GameKit.Button<UIGenericButton>(screen, "go", LocalizationEntries.UI_SELECT, textSize: 56);
        _selectButton.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 80), new Vector2(420, 140));
        var back = GameKit.Round<ScalingButton>(screen, "back");
        back.Rect.Center(new Vector2(0, 1), new Vector2(66, -62), back.Rect.Size);
        CloseButton = back;
    }

    private SceneObject AddArrow(UiRect screen, string name, Vector2 anchor, float offset, int way)
    {
        var arrow = GameKit.Arrow<ScalingButton>(screen, way > 0, () => _dungeonCarousel.SetFocusToSlide(_dungeonCarousel.CurrentSlideIndex + way, true));
        arrow.Object.Name = name;
        arrow.Rect.Center(anchor, new Vector2(offset, -_slideSize.Y / 2 - 6), arrow.Rect.Size);
        return arrow.Object;
    }

    public void Setup(ActiveGameModeWrapper gameMode, Action<int>? onDungeonSelected)
    {
        if (!gameMode.UsesDungeonAreas())
        {
            Log.MainMenu?.Error("Dungeon area selector used for game mode which does not use dungeon areas");
            return;
        }
        (_selectedDungeonSelectorItem, _gameModeWrapper, _onDungeonSelected) = (null, gameMode, onDungeonSelected);
        int latest = gameMode.LatestPointer.CurrentDungeonAreaIdx, selected = gameMode.SelectedPointer.CurrentDungeonAreaIdx;
        var dot = Engine.Assets.LoadNow<Template>("Menu/Map/Page").Result;
        SceneObject? focus = null;
        for (int i = 0; i < gameMode.Asset.Selector.DungeonAreaIds.Count; i++)
        {
            if (!Rozaru.GameData.Get()!.GetAssetRaw<DungeonArea>((RawAssetId)gameMode.Asset.Selector.DungeonAreaIds[i], out var area)) continue;
            var item = DungeonSelectorItem.Create(_dungeonRootGroup, _slideSize);
            _dungeonItems.Add(item.Object);
            _dungeonCarousel.AddSlide(item.Object, dot, -1);
            item.Setup(area, i <= latest ? EDungeonState.UNLOCKED : EDungeonState.LOCKED, i);
            if (i == selected) focus = item.Object;
        }
        if (_dungeonItems.Count == 0) return;
        _dungeonRootGroup.Object.Get<Row>()!.Rebuild();
        _dungeonCarousel.Init(focus ?? _dungeonItems[Math.Clamp(selected, 0, _dungeonItems.Count - 1)]);
    }

    private void OnSlideSelected(SceneObject slide)
    {
        if ((_selectedDungeonSelectorItem = slide.Get<DungeonSelectorItem>()) is not { } item) return;
        _titleText.SetNonLocalizedText(item.LocalizedTitle ?? "");
        int place = _dungeonItems.IndexOf(slide);
        (_previous.ActiveSelf, _next.ActiveSelf) = (place > 0, place < _dungeonItems.Count - 1);
        _selectButton.SetDimmed(item.CurrentState != EDungeonState.UNLOCKED);
    }

    private void OnSelectButtonClick()
    {
        if (_selectedDungeonSelectorItem is not { } item) return;
        if (item.CurrentState == EDungeonState.LOCKED)
        {
            TolvenarkFloatingTextManager.Instance?.ShowText("toast_normal", _selectButton.Transform.Position,
                LocalizationEntries.MENU_AREA_CLOSED.GetLocalizedString());
            return;
        }
        _onDungeonSelected?.Invoke(item.IndexInAreaList);
        Close();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        (_selectedDungeonSelectorItem, _gameModeWrapper, _onDungeonSelected) = (null, null, null);
        _dungeonItems.Clear();
    }
}
