using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A chest is opened card by card: each tap takes the next, and the last shows all of them. What has no chest shows its cards by themselves.
/// Whoever opens it has the reward already, or has asked for it.
[Dialog("Reward/OpenChestModal", FullScreen = true, BackButtonClosesModal = true, UseDefaultFade = false)]
public sealed partial class OpenChestModal : Modal
{
    public const float SKIP_STEP_THRESHOLD_DELAY = 0.25f;                                         // seconds
    private const int LeastForAll = 2;      // cards that are still to come
    private const float FirstTapDelay = 0.05f, SummaryDelay = 0.2f, SummaryStep = 0.05f, FirstCardDelay = 0.2f, FadeTime = 0.2f;

    private readonly MinMaxRange _attentionDelay = new(2.5f, 3.5f);                               // seconds
    private readonly List<CardSetup> _cardsSetupSequence = [];
    private readonly List<CardFromChest> _cardsSequence = [];
    private readonly List<CardBasic> _summaryCards = [];
    private ChestVisual _chestType;
    private bool _waitingForReward, _needToOpenChest, _isWithoutChest, _isInSummary;
    private int _currentCardIndex = -1;
    private double _lastTouchTime, _nextAttentionTime = float.MaxValue;
    private GameplayConfig? _nextLevelConfig;

    public bool HasChest => !_isWithoutChest;
    public bool SomeCardToShow => _currentCardIndex < _cardsSequence.Count;
    private CardFromChest? CurrentCard => _currentCardIndex >= 0 && SomeCardToShow ? _cardsSequence[_currentCardIndex] : null;

    public static OpenChestModal Open() => UIModalService.Open<OpenChestModal>();

    public static OpenChestModal Open(ChestReward chestReward, GameplayConfig? nextLevelConfig = null)
    {
        var modal = Open();
        modal.SetupReward(chestReward);
        modal.SetNextLevelGameplayConfig(nextLevelConfig);
        return modal;
    }

    public static OpenChestModal Open(Prize prize)
    {
        var modal = Open();
        modal.SetupReward(prize);
        return modal;
    }

    /// Shows a closed chest until `SetupReward` says what is in it.
    public static OpenChestModal Open(ChestPrize chestPrize)
    {
        var modal = Open();
        modal.SetupPrize(chestPrize);
        return modal;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _whole.FadeTo(1, FadeTime).SetTime(TweenTime.Unscaled).SetTarget(this);
        _lastTouchTime = Clock.UnscaledTime + FirstTapDelay;
    }

    // What is shown

    public void SetupReward(ChestReward reward)
    {
        CardUtils.GenerateCardsFromChestReward(reward, CardLooks, _cardsSetupSequence);
        BuildPopListFromCardsSetup();
        if (Game.Battle.World.GetChestDef(reward.ChestId) is not { } chest)
        {
            ShowWithoutChest();
            return;
        }
        foreach (var card in _cardsSequence) card.SetupBoost();
        SetupChestVisual(chest);
        if (!_waitingForReward) DropIn();
        else if (_needToOpenChest) _chest.Play(ChestFigure.Open);
        _waitingForReward = false;
    }

    public void SetupReward(Prize? prize)
    {
        if (prize is not null) CardUtils.GenerateCardsFromPrize(prize, CardLooks, _cardsSetupSequence);
        BuildPopListFromCardsSetup();
        ShowWithoutChest();
    }

    public void SetupPrize(ChestPrize chestPrize)
    {
        _waitingForReward = true;
        if (Game.Battle.World.GetChestDef(chestPrize.Id) is { } chest) SetupChestVisual(chest);
        DropIn();
    }

    public void SetNextLevelGameplayConfig(GameplayConfig? gameplayConfig) => _nextLevelConfig = gameplayConfig ?? _nextLevelConfig;

    private void ShowWithoutChest()
    {
        (_isWithoutChest, _waitingForReward) = (true, false);
        _chest.SetLook(ChestVisual.Empty);
        _tapArea.Place(new Vector2(0.5f, 0), _hint.AnchoredPosition, _hint.Size);      // the keys' ring frames what it presses
        foreach (var part in (UiRect[])[_rays, _cardsRoot, _summaryRoot]) part.Center(new Vector2(0.5f, LoneCardHeight), Vector2.Zero, part.Size);
        Tweens.Sequence().InsertCall(FirstCardDelay, () => ShowNextCard(true)).SetTime(TweenTime.Unscaled).SetTarget(this);
    }

    private void SetupChestVisual(Chest chest)
    {
        _chestType = chest.ChestVisual;
        _chest.SetLook(_chestType == ChestVisual.Empty ? ChestVisual.Free : _chestType);
        SetTitle(chest);
    }

    private void DropIn()
    {
        Lift(1);
        _chest.Play(ChestFigure.FallDown);
        ChestSounds.PlayAppear(_chestType);
    }

    // The chest

    private void OnChestMoved(string motion)
    {
        switch (motion)
        {
            case ChestFigure.FallDown when _waitingForReward: _needToOpenChest = true; break;
            case ChestFigure.FallDown: _chest.Play(ChestFigure.Open); break;
            case ChestFigure.Open: ShowNextCard(true); break;
            case ChestFigure.Click or ChestFigure.Attention1 or ChestFigure.Attention2:
                _chest.Play(_currentCardIndex + 1 < _cardsSequence.Count ? ChestFigure.Idle : ChestFigure.Depleted);
                break;
        }
    }

    private void OnChestEvent(string happening)
    {
        if (happening != ChestFigure.OpenEvent) return;
        ShowCardsCount(true);
        Tweens.Value(1, 0, DropTime, Lift).SetDelay(LidTime).SetEase(Ease.InOutQuad).SetTarget(this);
        ChestSounds.PlayOpen(_chestType);
    }

    /// A chest with more in it calls for the player now and then.
    protected override void Update()
    {
        base.Update();
        _hint.Object.ActiveSelf = !TutorialRunner.Instance.TutorialInProgress;      // the lesson says it, and its hand would cover it
        if (_waitingForReward || _isInSummary || Clock.UnscaledTime < _nextAttentionTime) return;
        _nextAttentionTime = Clock.UnscaledTime + _attentionDelay.RandomValue();
        _chest.Play(Rng.Range(0f, 1f) > 0.5f ? ChestFigure.Attention2 : ChestFigure.Attention1);
    }

    // Cards

    /// False when there is nothing more to come.
    private bool ShowNextCard(bool playChestClickAnim)
    {
        if (_isInSummary || _isWithoutChest && _currentCardIndex >= _cardsSequence.Count - 1) return false;
        if (CurrentCard is { } shown)
        {
            shown.HideCard(true);
            if (_currentCardIndex > 0) _cardsSequence[_currentCardIndex - 1].HideCard(false);
        }
        _currentCardIndex++;
        if (CurrentCard is not { } next)
        {
            ShowSummary();
            return true;
        }
        _nextAttentionTime = _currentCardIndex + 1 < _cardsSequence.Count && !_isWithoutChest
            ? Clock.UnscaledTime + _attentionDelay.RandomValue() : float.MaxValue;
        if (playChestClickAnim)
        {
            _chest.Play(ChestFigure.Click);
            ChestSounds.PlayItem(next.CardSetup.Rarity);
        }
        _allButton.Object.ActiveSelf = !_isWithoutChest && _cardsSequence.Count - _currentCardIndex > LeastForAll;
        next.ShowCard(_chest.Mouth, _isWithoutChest ? [] : WaypointsOf(next.CardSetup.IsItNewCard));
        if (next.CardSetup is HeroCardSetup) Shell.Instance?.Onboarding?.OnCollectCardInChest();
        RefreshCardsCount();
        return true;
    }

    /// The chest has to land, and a new card is to be seen: everything else can be hurried.
    public bool CanSkipCard =>
        !_waitingForReward && (_isWithoutChest || _currentCardIndex >= 0) && (CurrentCard is not { CardSetup.IsItNewCard: true } card || card.IsCardVisible);

    public void OnTapOnScreen()
    {
        float pause = _isInSummary ? SummaryDelay + SummaryStep * _summaryCards.Count : SKIP_STEP_THRESHOLD_DELAY;
        if (!CanSkipCard || Clock.UnscaledTime <= _lastTouchTime + pause || IsClosing) return;
        _lastTouchTime = Clock.UnscaledTime;
        if (!ShowNextCard(true))
        {
            Shell.Instance?.Onboarding?.OnContinueFromChest();
            if (_nextLevelButton.Object.ActiveSelf) ReturnToMainMenu();
            else Close();
        }
    }

    /// To the summary, with a stop only where somebody joins.
    public void ShowAll()
    {
        if (!CanSkipCard || _isInSummary || IsClosing) return;
        _lastTouchTime = Clock.UnscaledTime;
        int stop = _cardsSequence.FindIndex(_currentCardIndex + 1, static card => card.CardSetup is HeroCardSetup { IsItNewUnlock: true });
        CurrentCard?.HideCard(true);
        _currentCardIndex = (stop < 0 ? _cardsSequence.Count : stop) - 1;
        ShowNextCard(true);
    }

    public override void OnBackPressed() => OnTapOnScreen();

    public void PlayNextLevel()
    {
        if (_nextLevelConfig is null) return;
        Shell.Instance?.Onboarding?.OnContinueFromChest();
        Close();
    }

    private void ReturnToMainMenu()
    {
        Shell.PreloadMainMenuScene();
        Shell.Instance!.GameActions.Queue(new GameActionPopSceneStackAndLoad());
        Close();
    }

    public override void OnClosing()
    {
        base.OnClosing();
        MainMenuScene.Instance?.AwaitRest();
        Rozaru.Player.Get()?.InvokeInventoryChanged();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Tweens.Kill(this);
    }
}
