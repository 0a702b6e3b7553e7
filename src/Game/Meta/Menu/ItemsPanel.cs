using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// What heroes take along: the spells that the player has or could have.
public sealed class ItemsPanel : CollectionPanel
{
    private static int _spellSortIndex;

    private LocalizedTextLabel _sortText = null!;

    public override MenuPanel TutorialPanelId => MenuPanel.Items;

    public override int GetBadgeInfoCount() => CountSteps();

    /// Spells that could have their next level now.
    public static int CountSteps() => Rozaru.Player.Get() is { MetaGame: { } rules } player ? player.Inventory.Spells.Count(rules.CanSpellLevelUp) : 0;

    private static SaveGame.Types.Options? Options => Rozaru.SaveGame.Get()?.Load().Options;

    protected override void OnCreated()
    {
        base.OnCreated();
        _spellSortIndex = (int)Math.Min(Options?.SpellSortIndex ?? 0, SortingTools.DefaultSpellSorters.Length - 1u);
        _sortText = HeroListTools.AddSort(HeroListTools.AddRow(Rect), OnSortClicked);
        BuildList(LocalizationEntries.MENU_NO_SPELLS);
    }

    public override void OnPlayerInventoryChanged()
    {
        if (Rozaru.Player.Get() is not { MetaGame: { } rules } player) return;
        var sorter = SortingTools.DefaultSpellSorters[_spellSortIndex];
        _sortText.SetLocalizationReference(LocalizationGlobals.GetLocalizedKey(sorter));
        var order = Comparer<Proto.Player.Inventory.Types.Spell?>.Create(SortingTools.SpellSorters[sorter]);
        rules.GetUncollectedSpellIds(out var uncollected, Rarity.Invalid);
        rules.GetLockedSpellIds(out var locked, Rarity.Invalid);
        var along = SpellsAlong.Of(player);
        Show([.. player.Inventory.Spells.Where(spell => IsMade(spell.TypeId)).OrderByDescending(spell => along.Contains(spell.TypeId))
            .ThenBy(spell => spell, order).Select(spell => CardOf(spell.TypeId))],
            InOrder(uncollected.Where(id => IsMade(id) && player.Inventory.FindSpell(id) is null).Select(CardOf)),
            InOrder(locked.Where(IsMade).Select(CardOf), card => rules.GetPlayerLevelToUnlockSpell(((SpellCardSetup)card).SpellId)));
    }

    private static bool IsMade(SpellTypeId id) => NewCharacterAssets.Instance?.GetSpellAsset(id) is not null;

    private protected override bool ComesAlong(CardSetup card) => card is SpellCardSetup spell && SpellsAlong.Of(Rozaru.Player.Get()!).Contains(spell.SpellId);

    private protected override void OnCardClick(CardBasic card)
    {
        if (!SayLocked(card, LocalizationEntries.MSG_REACH_LEVEL_TO_UNLOCK_SPELL)) InspectSpellModal.Open()?.SetSpell(card.CardSetupNode);
    }

    private void OnSortClicked()
    {
        _spellSortIndex = (_spellSortIndex + 1) % SortingTools.DefaultSpellSorters.Length;
        if (Options is { } options) options.SpellSortIndex = (uint)_spellSortIndex;
        Rozaru.SaveGame.Get()?.Save();
        OnPlayerInventoryChanged();
    }
}
