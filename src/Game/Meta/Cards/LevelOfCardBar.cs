/*
 * Shows a count of cards as text, as a filled bar and by an arrow. Setup takes a BarConfig, resets
 * what the last one left and draws the first state; after that, tweens or callers push new counts
 * through UpdateCardsTextAndProgressBar, which decides on readiness, fill and text. The pictures
 * and the label must be assigned before Setup. _lastCardsOwned holds the count last written, so
 * that text and arrow change only when a whole card is reached.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using ProgressBar = Engine.Ui.ProgressBar;
using static Game.Floor.LocalizationEntries;
using ArrowMode = Game.Meta.CardLayoutOption.ELevelUpArrowMode;

namespace Game.Meta;

/// How many cards the player holds of those that the next step needs.
public sealed partial class LevelOfCardBar : Component
{
    private const int Ready = 0, NotReady = 1, Complete = 2;        // pictures of the bar; the arrow has the first two

    /// <summary>
    /// The numbers are copied when the config is made, but the questions stay functions and are
    /// answered when asked.
    /// </summary>
    public readonly record struct BarConfig
    {
        public int CardsOwned { get; init; }
        public int CardsRequired { get; init; }
        public int Amount { get; init; }
        public int StarLevel { get; init; }
        public bool IsNew { get; init; }
        public CardType CardType { get; init; }
        public ArrowMode LevelUpArrowMode { get; init; }
        public Func<bool> CanLevelUp { get; init; }
        public Func<bool> IsMaxLevel { get; init; }
        public Func<bool> CanEvolveCard { get; init; }
        public Func<bool> IsMaxStarRank { get; init; }

        /// <summary>
        /// StarLevel is -1 for all but heroes, so that they can't be taken for a hero of star rank
        /// 0, which gets a text of its own in ShowReady.
        /// </summary>
        public BarConfig(CardBasic card, CardSetup cardModel)
        {
            (CardsOwned, CardsRequired, Amount, IsNew) = (cardModel.CardsOwned, cardModel.CardsRequired, cardModel.Amount, cardModel.IsItNewCard);
            (CardType, LevelUpArrowMode, StarLevel) = (cardModel.CardType, card.LevelUpArrowMode, cardModel is HeroCardSetup hero ? hero.StarRank : -1);
            (CanLevelUp, IsMaxLevel, CanEvolveCard, IsMaxStarRank) =
                (cardModel.CanLevelUpCard, cardModel.IsMaxLevel, cardModel.CanEvolveCard, cardModel.IsMaxStarRank);
        }

        /// <summary>
        /// For bars without a card model. Amount is NotSet, so Setup shows the whole count at once
        /// and TriggerCardsToAddAnimation(duration) has nothing to play.
        /// </summary>
        public BarConfig(int numOwned, int numRequired, bool canLevelUp, ArrowMode levelUpArrowMode)
        {
            (CardsOwned, CardsRequired, Amount, StarLevel) = (numOwned, numRequired, CardSetup.NotSet, -1);
            (CardType, LevelUpArrowMode) = (CardType.Unknown, levelUpArrowMode);
            (CanLevelUp, IsMaxLevel, CanEvolveCard, IsMaxStarRank) = (() => canLevelUp, Never, Never, Never);
        }

        private static bool Never() => false;
    }

    private static readonly Color _borderColorBlue = ColorTools.FromHex(0xFF44C8FF), _borderColorGreen = ColorTools.FromHex(0xFF2DA123);

    public ImageHost? CardProgressBar { get; set; }
    public Label? CardsText { get; set; }
    public ImageHost? LevelUpArrow { get; set; }
    [Authored] private LocalizedTextLabel? _infoText;
    [Authored] private Image? _outerBorderImage;
    [Authored] private bool _levelUpIdling = true;

    private BarConfig _config;
    private ProgressBar? _cardProgress;
    private bool _isLevelUpReady, _canLevelUpCard, _isShowingNewUnlocking;
    private int _lastCardsOwned = -1;

    // Motion
    private Vector2? _arrowOrigin;      // from the anchor: the bar gets its width later
    private bool? _isLevelUpArrowBouncing;
    private Tween? _amountTween, _punchTweener;
    private Sequence? _bounce;

    public void Setup(BarConfig config)
    {
        (_config, _lastCardsOwned, _isLevelUpArrowBouncing) = (config, -1, null);
        // Both counts at -1 mean that there is nothing to count, and the bar hides until a later
        // Setup.
        if (config is { CardsOwned: -1, CardsRequired: -1 })
        {
            Object.ActiveSelf = false;
            return;
        }
        SetInfoText(!config.IsNew
            ? EMPTY : config.CardType switch { CardType.Hero => UI_NEW_HERO_UNLOCKED, CardType.Spell => UI_NEW_SPELL_UNLOCKED, _ => EMPTY });
        // Made once and kept, however often Setup runs.
        if (CardProgressBar is { } image) _cardProgress ??= Object.Add<ProgressBar>(bar => (bar.FillRect, bar.Glide) = (image.Image.Rect, 0));
        if (LevelUpArrow is { } arrow)
        {
            // Read on the first Setup only: later the arrow may be in the middle of a bounce, and
            // its home would drift.
            _arrowOrigin ??= arrow.Rect.AnchoredPosition;
            arrow.Object.ActiveSelf = false;
        }
        // UpdateCardsTextAndProgressBar leaves the fill alone when no cards are required, as it
        // would divide by zero, so the full bar is set here.
        if (config.CardsRequired < 1) ShowFill(Complete, 1);
        if (CardsText is not null) CardsText.Object.ActiveSelf = true;
        // Has to be known before the update below, which may start the bounce. The old tween must
        // be gone by then too, or it would write its counts over the new ones.
        _canLevelUpCard = config.CanLevelUp();
        _amountTween?.Kill();

        // The cards that just came are counted in later.
        bool countsLater = config.LevelUpArrowMode != ArrowMode.OnlyWhenUpdateIsAvailable && config.Amount != CardSetup.NotSet;
        // With 12 owned of which 5 just came, the bar starts at 7 and TriggerCardsToAddAnimation
        // takes it to 12. A negative Amount makes it count down instead.
        UpdateCardsTextAndProgressBar(countsLater ? config.CardsOwned - config.Amount : config.CardsOwned, false);
        Object.ActiveSelf = true;
    }

    public void CardsOwnedUpdate(float value) => UpdateCardsTextAndProgressBar(value, false);
    public void CardProgressBarUpdate(float value) => UpdateCardsTextAndProgressBar(value, true);

    public void UpdateCardsTextAndProgressBar(float value, bool updateOnlyProgressBar)
    {
        float fill = Math.Max(value, 0);
        // Tweens pass fractions. 7.9 still reads as 7, while the fill moves smoothly.
        int count = (int)fill;
        // Takes off the surplus so that the bar ends exactly full: with 12 owned and 10 required,
        // a value of 12 fills 10 / 10 and a value of 5 fills 3 / 10.
        if (_isShowingNewUnlocking) fill -= _config.CardsOwned - _config.CardsRequired;
        if (_config.CardsRequired > 0)
        {
            // Updates of the bar alone don't touch _lastCardsOwned, so they can't tell by it
            // whether the count changed, and check readiness each time.
            if (count != _lastCardsOwned || updateOnlyProgressBar) ShowReady(count >= _config.CardsRequired && !_config.IsMaxStarRank());
            ShowFill(_isLevelUpReady ? Ready : NotReady, fill / _config.CardsRequired);
            if (_outerBorderImage is { } border) border.Color = _isLevelUpReady ? _borderColorGreen : _borderColorBlue;
        }
        if (count != _lastCardsOwned && !updateOnlyProgressBar)
            SetCardsText(_config.Amount >= 0 && _config.IsMaxLevel() ? UI_MAX_LEVEL_PLUS.GetLocalizedString([count])
                : _config.CardsRequired < 1 ? $"{count}" : $"{count} / {_config.CardsRequired}");
        // A new punch waits until the last has ended, so that fast counting doesn't pile them up.
        // Spending, with a negative Amount, gets none.
        if (_config.Amount > 0 && _punchTweener is null or { IsDone: true }) _punchTweener = Transform.PunchScale(0.055f, 0.1f, 10);
        if (!updateOnlyProgressBar) _lastCardsOwned = count;
    }

    private void ShowReady(bool isReady)
    {
        // Set first, because both calls below read it.
        _isLevelUpReady = isReady;
        SwitchLevelUpIdling();
        RefreshLevelUpArrowVisual();
        if (isReady && !_isShowingNewUnlocking) SetInfoText(_config.StarLevel == 0 ? UI_READY_TO_COLLECT : UI_READY_TO_EVOLVE);
    }

    private void ShowFill(int picture, float share)
    {
        if (CardProgressBar is not { } image) return;
        image.Object.ActiveSelf = share > 0;
        image.SelectSpriteByIndex(picture, false, false);
        // Setup has made the progress bar if there is a picture, so this must not run before
        // Setup.
        _cardProgress!.Value = share;
    }

    public void SetMaxLevel()
    {
        if (LevelUpArrow is not null) LevelUpArrow.Object.ActiveSelf = false;
        if (CardProgressBar is not null) CardProgressBar.Object.ActiveSelf = false;
        // Uses the count last written, so it belongs after Setup. With -1 or 0 there is no surplus
        // to name.
        SetCardsText(_lastCardsOwned < 1 ? UI_MAX_LEVEL.GetLocalizedString() : UI_MAX_LEVEL_PLUS.GetLocalizedString([_lastCardsOwned]));
    }

    /// <summary>
    /// Set this before Setup or a count: both the fill and the info text depend on it, and Setup
    /// doesn't reset it.
    /// </summary>
    public void SetShowingNewUnlocking(bool show) => _isShowingNewUnlocking = show;
    public void SetInfoText(LocalizedKey text) => _infoText?.SetLocalizationReference(text, null);

    public void SetCardsText(string cardsText)
    {
        if (CardsText is not null) CardsText.Text = cardsText;
    }
}
