/*
 * Shows a spell and answers level questions from the player's own spell, found by its id; the
 * card's Level has no part in that.
 */
using Game.Meta;
using Game.Ui;
using Proto;

namespace Game.Client;

public sealed class SpellCardSetup(SpellTypeId spellId) : CardSetup
{
    public readonly SpellTypeId SpellId = spellId;
    public int Level = -1;
    private readonly string _sortParam = spellId.ToString();

    public override bool CanLevelUpCard() => Rules?.CanSpellLevelUp(SpellId) ?? false;
    public override bool IsMaxLevel() => Rules?.IsOwnedSpellMaxLevel(SpellId) ?? false;
    public override string GetSortParameter() => _sortParam;
    public override Modal? OpenInspectModalInExamineMode() => InspectSpellModal.Open()?.SetSpell(SpellId);

    /// <summary>
    /// Level and amount don't count, so two cards of one spell are one key.
    /// </summary>
    public override bool Equals(object? other) => other is SpellCardSetup spell && spell.SpellId == SpellId;
    public override int GetHashCode() => SpellId.GetHashCode();
}
