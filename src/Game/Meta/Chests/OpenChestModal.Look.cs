using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public sealed partial class OpenChestModal
{
    private const float CardHeight = 0.64f, LoneCardHeight = 0.54f, ChestHeight = 0.21f, ClosedHeight = 0.45f;      // shares of the screen's height
    private const float ClosedSize = 1.6f, LidTime = 0.32f, DropTime = 0.3f;      // against the open one; seconds
    private const float RoomyHeight = 1340;      // logical units: in lower windows a card's last line would lie on the lid

    private static readonly Vector2 ChestSize = new(330, 330), SummaryRoom = new(740, 660), SummaryCard = new(160, 204), SummarySpacing = new(16, 78);
    private static readonly Color Backdrop = Color.Parse("#6A32B4"), RayColor = Color.Parse("#B77CF2");

    private ChestFigure _chest = null!;
    private UiRect _tapArea = null!, _hint = null!, _rays = null!, _cardsRoot = null!, _summaryRoot = null!, _badge = null!;
    private CanvasGroup _whole = null!, _cardsCountCanvasGroup = null!;
    private Label _cardsCountText = null!;
    private LocalizedTextLabel _title = null!;
    private ScalingButton _nextLevelButton = null!, _allButton = null!;
    private Template? _cardFromChestTemplate, _cardFromChestLevelBoostTemplate, _cardBasicTemplate;
    private bool _cardsCountVisible;

    private static CardSpriteSettings? CardLooks => GlobalAssets.Instance.CardSpriteSettings;

    protected override void Build()
    {
        GameKit.Cover(Transform.AddRect("Ground").Fill(), Backdrop);
        var screen = Transform.AddRect("Screen").Fill();
        _whole = screen.Object.Add<CanvasGroup>(group => group.Alpha = 0);
        var rays = Kit.Picture(screen, "rays", 4.6f);
        rays.Rect.Center(new Vector2(0.5f, CardHeight), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend, rays.Alpha) = (RayColor, Blend.Screen, 0.7f);
        _rays = rays.Rect;

        _tapArea = screen.AddRect("Tap");      // where the first lesson points; taps count everywhere
        _tapArea.AddRect("Everywhere").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, 12 * ChestSize).Object.Add<HitArea>();
        _tapArea.Object.Add<InvisibleButton>(area =>
        {
            area.SetClickSfx(ButtonBase.Sfx.None);      // what comes out is heard
            area.OnClick.AddListener(OnTapOnScreen);
        });
        TutorialUiElement.Mark(_tapArea.Object, UIElementId.ElementOpenchestClickArea);

        var (cloth, title) = GameKit.Ribbon(screen, 56, 112);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -104), new Vector2(590, 118));
        (_title = title).Wraps = false;
        title.SetLocalizationReference(LocalizationEntries.UI_REWARD);

        _cardsRoot = screen.AddRect("Cards").Center(new Vector2(0.5f, CardHeight), Vector2.Zero, Vector2.Zero);
        _chest = ChestFigure.Create(screen, ChestSize.X);
        Lift(0);
        _chest.Completed += OnChestMoved;
        _chest.Happened += OnChestEvent;
        BuildBadge(_chest.Transform);

        _cardsRoot.SiblingIndex = int.MaxValue;      // over the chest
        _summaryRoot = screen.AddRect("Summary").Center(new Vector2(0.5f, CardHeight - 0.02f), Vector2.Zero, SummaryRoom);
        _summaryRoot.Object.Add<Grid>(grid =>
            (grid.Cell, grid.Spacing, grid.Alignment, grid.CentersLastRow) = (SummaryCard, SummarySpacing, new Vector2(0.5f, 0.5f), true));
        _summaryRoot.Object.ActiveSelf = false;

        var hint = Kit.Picture(screen, "pill");
        hint.Kind = ImageKind.Sliced;
        (_hint = hint.Rect).Place(new Vector2(0.5f, 0), new Vector2(0, 34), new Vector2(360, 64));
        GameKit.Text(hint.Transform, 32, LocalizationEntries.UI_TAP_TO_CONTINUE).Wraps = false;

        _allButton = GameKit.Round<ScalingButton>(screen, "fast", ShowAll);
        _allButton.OnlyWhenMeant = true;
        _allButton.Rect.Center(new Vector2(1, 0), new Vector2(-74, 112), _allButton.Rect.Size);
        var all = GameKit.Text(_allButton.Transform, 28, LocalizationEntries.UI_ALL);
        all.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, -18), new Vector2(130, 36));
        (all.Wraps, all.TakesHits) = (false, true);      // part of the button
        _allButton.Object.ActiveSelf = false;

        _nextLevelButton = GameKit.Button(screen, "go", LocalizationEntries.UI_NEXT, PlayNextLevel, 50);
        _nextLevelButton.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 120), new Vector2(340, 130));
        _nextLevelButton.Object.ActiveSelf = false;
    }

    /// 1: closed, it stands large in the middle. 0: it makes room for what comes out.
    private void Lift(float way)
    {
        float size = MathF.Min(1, Host.Screen.Size.Y / Host.Screen.Scale / RoomyHeight);
        foreach (var part in (UiRect[])[_chest.Rect, _tapArea])
        {
            part.Center(new Vector2(0.5f, Maths.Lerp(ChestHeight, ClosedHeight, way)), Vector2.Zero, ChestSize);
            part.LocalScale = Vector3.One * Maths.Lerp(size, ClosedSize, way);
        }
        _cardsRoot.LocalScale = Vector3.One * size;
        _rays.Center(new Vector2(0.5f, Maths.Lerp(CardHeight, ClosedHeight, way)), Vector2.Zero, _rays.Size);
    }

    private void SetTitle(Chest chest) => _title.SetLocalizationReference(LocalizationGlobals.MetaGame(chest.Title));

    // How many cards are left in the chest

    private void BuildBadge(Transform parent)
    {
        var picture = Kit.Picture(parent, "badge", 1.7f);
        _badge = picture.Rect;
        _badge.Center(new Vector2(0.86f, 0.24f), Vector2.Zero, _badge.Size);
        _cardsCountText = Kit.Text(_badge, "", 46);
        _cardsCountText.Rect.Fill();
        _cardsCountCanvasGroup = _badge.Object.Add<CanvasGroup>(group => group.Alpha = 0);
    }

    private void ShowCardsCount(bool shows)
    {
        if (shows == _cardsCountVisible) return;
        _cardsCountVisible = shows;
        _cardsCountCanvasGroup.FadeTo(shows ? 1 : 0, shows ? 0.45f : 0.2f).SetTarget(this);
        if (!shows) return;
        _badge.LocalScale = Vector3.Zero;
        _badge.ScaleTo(1, 0.5f).SetEase(Ease.OutBack, 3).SetTarget(this);
    }

    private void RefreshCardsCount()
    {
        if (_isWithoutChest) return;
        _badge.LocalScale = Vector3.One;
        Tweens.Sequence().Insert(0.1f, _badge.PunchScale(0.3f, 0.3f, 1)).InsertCall(0.175f, ShowWhatIsLeft).SetTarget(this);
    }

    private void ShowWhatIsLeft()
    {
        int left = _cardsSequence.Count - _currentCardIndex - 1;
        if (left > 0) _cardsCountText.SetNumber(left);
        else ShowCardsCount(false);
    }

    // Cards

    private void BuildPopListFromCardsSetup()
    {
        _cardFromChestTemplate ??= Engine.Assets.LoadNow<Template>("Cards/CardFromChest").Result;
        _cardFromChestLevelBoostTemplate ??= Engine.Assets.LoadNow<Template>("Cards/CardFromChestLevelBoost").Result;
        _cardBasicTemplate ??= Engine.Assets.LoadNow<Template>("Cards/SmallRewardCard").Result;
        foreach (var model in _cardsSetupSequence)
        {
            if (model.CardType == CardType.Chest) continue;
            var card = (model.CardType == CardType.LevelBoost
                ? _cardFromChestLevelBoostTemplate : _cardFromChestTemplate)!.Instantiate<CardFromChest>(_cardsRoot);
            card.InitCard();
            CardUtils.ConfigureCardViews(model, CardUtils.OpenChestCardSettings, card, null);
            card.Object.ActiveSelf = false;
            _cardsSequence.Add(card);

            var small = _cardBasicTemplate!.Instantiate<CardBasic>(_summaryRoot);
            // Essences speak for themselves, as currencies do.
            small.Setup(model, CardUtils.GetDefaultCardLayoutOption(model.CardType == CardType.Unknown ? CardType.GameCurrency : model.CardType,
                CardLayoutOption.LevelUpArrowMode(CardLayoutOption.ELevelUpArrowMode.OnlyWhenUpdateIsAvailable)));
            small.Object.ActiveSelf = false;
            _summaryCards.Add(small);
        }
        _cardsCountText.SetNumber(_cardsSequence.Count);
        FitSummary();
    }

    /// Between title and chest, however many there are.
    private void FitSummary()
    {
        int columns = _summaryCards.Count > 15 ? 6 : _summaryCards.Count > 12 ? 5 : 4, rows = (_summaryCards.Count + columns - 1) / columns;
        var pitch = SummaryCard + SummarySpacing;
        _summaryRoot.SizeDelta = new Vector2(columns * pitch.X, SummaryRoom.Y);
        _summaryRoot.LocalScale = Vector3.One * Math.Min(1, Math.Min(SummaryRoom.X / (columns * pitch.X), SummaryRoom.Y / (rows * pitch.Y)));
    }

    /// Cards come up in an arc; new ones take the longer way.
    private List<Vector3> WaypointsOf(bool isNew)
    {
        Vector3 from = _chest.Mouth, to = _cardsRoot.Position, way = to - from;
        float side = Host.Screen.Scale * (isNew ? 260 : 130);
        return isNew
            ? [from + way * 0.45f + new Vector3(-side, 0, 0), from + way * 0.9f + new Vector3(side * 0.6f, 0, 0)]
            : [from + way * 0.6f + new Vector3(side, 0, 0)];
    }

    private void ShowSummary()
    {
        _isInSummary = true;
        _allButton.Object.ActiveSelf = false;
        _nextLevelButton.Object.ActiveSelf = _nextLevelConfig is not null;
        _summaryRoot.Object.ActiveSelf = true;
        for (int i = 0; i < _summaryCards.Count; i++) _summaryCards[i].ShowCard(SummaryDelay + SummaryStep * (i + 1));
        ShowCardsCount(false);
    }
}
