/*
 * Answers what a spell needs for its next level, which spells the player lacks, and how strong a
 * spell is. Checks by id look into the inventory first, so a spell that is not owned is neither at
 * its highest level nor ready for the next.
 */
using Economy;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Config;
using Proto.Player;
using Spell = Proto.Config.Spell;

namespace Game.Client;

/// Spells: what their next steps take, which ones the player has, and their power.
public sealed partial class MetaGameTools
{
    private const float SpellPowerWeight = 5.5f;

    public int CalcSpellCardRequirementForNextLevel(int currentSpellLevel) => Upgrades.SpellCards(currentSpellLevel);

    public bool IsOwnedSpellMaxLevel(SpellTypeId spellId) => Inventory.FindSpell(spellId) is { } spell && IsMaxSpellLevel(spell.Level);
    public bool CanSpellLevelUp(SpellTypeId spellId) => Inventory.FindSpell(spellId) is { } spell && CanSpellLevelUp(spell);
    /// <summary>
    /// Gold and cards are separate conditions; CanAffordSpellLevelUp looks at the gold alone.
    /// </summary>
    public bool CanSpellLevelUp(Inventory.Types.Spell spellStats) =>
        !IsMaxSpellLevel(spellStats.Level) && CanAffordSpellLevelUp(spellStats)
            && spellStats.CardsOwned >= CalcSpellCardRequirementForNextLevel(spellStats.Level);
    public bool CanAffordSpellLevelUp(Inventory.Types.Spell spellStats) => Gold >= GetGoldRequiredForLevelingUpCard(spellStats.Level, spellStats.TypeId);

    /// An invalid rarity stands for all.
    public bool SpellMatchesRarity(Spell? spellDef, Rarity rarity) => spellDef is not null && (rarity == Rarity.Invalid || spellDef.Rarity == rarity);
    public void GetUncollectedSpellIds(out List<SpellTypeId> uncollected, Rarity rarity) =>
        uncollected = [.. Inventory.SpellIdsNotOwned.Where(id => SpellMatchesRarity(World.GetSpellDef(id), rarity))];
    /// <summary>
    /// Locked spells are the configured ones that are neither owned nor listed as not owned.
    /// Without configured spells the list is empty, not null.
    /// </summary>
    public void GetLockedSpellIds(out List<SpellTypeId> locked, Rarity rarity) =>
        locked = [.. WorldConfiguration.Spells?.Spells_.Where(spell => SpellMatchesRarity(spell, rarity)).Select(spell => spell.TypeId)
            .Where(id => Inventory.FindSpell(id) is null && !Inventory.SpellIdsNotOwned.Contains(id)) ?? []];

    /// <summary>
    /// An aspect level weighs as much as a spell level: level 3 with aspect level 2 has the
    /// exponent 4, and level 1 with 0 has 0, which leaves the base power times the weight.
    /// </summary>
    public static float CalcSpellPower(SpellDef def, int level, int aspectLevel) =>
        level < 1 ? 0 : MathF.Pow(Globals.STAT_MULTIPLIER_PER_LEVEL, level + aspectLevel - 1) * def.BaseSpellPower * SpellPowerWeight;

    public static HeroBackstory? GetHeroBackstory(CharacterTypeId hero) =>
        Rozaru.Player.Get()?.GameConfiguration?.World?.HeroBackstories?.HeroBackstories_.FirstOrDefault(story => story.Hero == hero);
}
