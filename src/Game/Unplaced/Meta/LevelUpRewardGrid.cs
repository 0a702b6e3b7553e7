/*
 * Fills one line of the level-up dialog with a text and a grid of cards. The hero and spell
 * overloads turn ids into inventory cards and share the private Setup, whose cards open an inspect
 * dialog when clicked. The overload with a cell size takes finished cards and relies on layout
 * options for clicks instead.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// A line of the level-up dialog that shows what is new as cards.
public sealed class LevelUpRewardGrid : Component
{
    [Authored] private UiRect _gridContent = null!;
    [Authored] private LocalizedTextLabel _rewardText = null!;
    [Authored] private Template _basicCardTemplate = null!;

    public void SetTextKey(LocalizedKey textKey) => _rewardText.SetLocalizationReference(textKey);
    public void SetTextKey(string textKey) => SetTextKey(new LocalizedKey(LocalizationEntries.LOC_GENERAL_TEXTS, textKey));

    public void Setup(string text, IEnumerable<CharacterTypeId> heroesId) =>
        Setup(text, heroesId.Select(hero => (CardSetup?)CardSetup.CreateHeroCardFromInventory(hero, CardSetup.NotSet, CardSetup.FormatType.Cross, null)));
    public void Setup(string text, IEnumerable<SpellTypeId> spellsId) =>
        Setup(text, spellsId.Select(spell => (CardSetup?)CardSetup.CreateSpellCardFromInventory(spell, CardSetup.NotSet, CardSetup.FormatType.Cross, null)));

    private void Setup(string text, IEnumerable<CardSetup?> cards)
    {
        SetTextKey(text);
        // OfType drops null setups, so an id that gives no card leaves no gap in the grid.
        foreach (var card in cards.OfType<CardSetup>())
        {
            var view = _basicCardTemplate.Instantiate<CardBasic>(_gridContent);
            view.Setup(card, CardLayoutOption.ShowAmount(false), CardLayoutOption.LevelUpArrowMode(CardLayoutOption.ELevelUpArrowMode.Hidden));
            // Set after view.Setup, and buttons are enabled last, so the card is filled before it
            // can be clicked.
            view.SetOnClickCallback(OnCardClickCallback);
            view.SetEnableButtons(true);
        }
    }

    public void Setup(string text, IEnumerable<CardSetup> cards, Vector2? cellSize)
    {
        // Without a size, or without a Grid on the content, the authored cell size stays.
        if (cellSize is { } size && _gridContent.Object.Get<Grid>() is { } grid) grid.Cell = size;
        SetTextKey(text);
        // No click callback is set here; the options ask for a toast, merged with the defaults for
        // the card's type.
        foreach (var card in cards)
            _basicCardTemplate.Instantiate<CardBasic>(_gridContent)
                .Setup(card, CardUtils.GetDefaultCardLayoutOption(card.CardType, CardLayoutOption.ShowAmount(false), CardLayoutOption.ShowToastOnClick(true)));
    }

    public void OnCardClickCallback(CardBasic card)
    {
        // Clicks on other card types, or on a card without a setup, do nothing.
        if (card.CardSetup is { CardType: CardType.Hero or CardType.Spell or CardType.Chest } shown) shown.OpenInspectModalInExamineMode();
    }
}
