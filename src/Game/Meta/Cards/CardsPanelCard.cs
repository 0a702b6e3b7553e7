/*
 * Gives a card a second face for what is not collected and switches between the two by mode. A new
 * card starts as Collected; Setup then fills it and looks up the unlocking level, and SetMode
 * chooses the face, tint and text. Setup must come before Uncollected or Locked, since SetMode
 * reads the card counts for the one and UnlockedAtLevel for the other.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A card of a collection, which also shows what the player does not have yet.
public sealed class CardsPanelCard : CardBasic
{
    public enum Mode { Collected, Uncollected, Locked }

    private static readonly Color LockedColor = new(0.5f, 0.5f, 0.5f, 1);
    private static readonly Material Grey = new("Grey");

    [Authored] private SceneObject? _uncollectedRoot;
    [Authored] private Image? _uncollectedCardImage;
    [Authored] private LocalizedTextLabel? _uncollectedText;
    [Authored] private Image[] _greyImages = [];

    public Mode CurrentMode { get; private set; }

    /// The player level that brings it; the largest number when none does.
    public int UnlockedAtLevel { get; set; }
    public UIGenericButton? Button => _button;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var image in _greyImages) image.Material = Grey;
        // There is no card yet, but Collected returns from SetMode before CardSetup is read.
        SetMode(Mode.Collected);
    }

    public override void Setup(CardSetup card, params CardLayoutOption[]? options)
    {
        base.Setup(card, options);
        if (_uncollectedCardImage is not null) _uncollectedCardImage.Sprite = card.IconAsSprite;
        // Without a player's rules, or for a card that is neither a spell nor a hero,
        // UnlockedAtLevel keeps the value it had.
        if (Rozaru.Player.Get()?.MetaGame is not { } rules) return;
        if (card is SpellCardSetup spell) UnlockedAtLevel = rules.GetPlayerLevelToUnlockSpell(spell.SpellId);
        else if (card is HeroCardSetup hero) UnlockedAtLevel = rules.GetPlayerLevelToUnlockHero(hero.HeroId);
    }

    public void SetMode(Mode newMode)
    {
        CurrentMode = newMode;
        if (newMode == Mode.Locked && UnlockedAtLevel == int.MaxValue) SetEnableButtons(false);      // there is nothing to tell
        if (_cardRoot is not null) _cardRoot.ActiveSelf = newMode == Mode.Collected;
        if (_uncollectedRoot is not null) _uncollectedRoot.ActiveSelf = newMode != Mode.Collected;
        // This has to come before the text is decided: once the bar is hidden, the next check
        // finds it inactive and shows the text.
        if (_progressOfCardBar is not null && newMode == Mode.Locked) _progressOfCardBar.Object.ActiveSelf = false;
        // The bar says more, where there is one.
        if (_uncollectedText is not null) _uncollectedText.Object.ActiveSelf = _progressOfCardBar is not { Object.ActiveSelf: true };
        if (newMode == Mode.Collected)
        {
            _notificationBadge?.ForceCheckConditions();
            return;
        }
        // White is set explicitly, so that a card that was locked loses its grey tint when it
        // becomes Uncollected.
        if (_uncollectedCardImage is not null) _uncollectedCardImage.Color = newMode == Mode.Locked ? LockedColor : Color.White;
        // An uncollected card with 3 of 10 cards gets UI_UNCOLLECTED_HEROES; with 10 of 10 it gets
        // UI_CLICK_TO_COLLECT.
        if (newMode == Mode.Locked) _uncollectedText?.SetLocalizationReference(LocalizationEntries.UI_NOT_FOUND);
        else
            _uncollectedText?.SetLocalizationReference(CardSetup.CardsOwned < CardSetup.CardsRequired
                ? LocalizationEntries.UI_UNCOLLECTED_HEROES : LocalizationEntries.UI_CLICK_TO_COLLECT);
    }
}
