using Economy;
using Game.Backend;
using Game.Battle;
using Proto;
using Proto.Player;

namespace Game.Client;

/// The passive slots of heroes, counted from 0. A passive that is not bought has level 0.
public sealed partial class MetaGameTools
{
    public PassiveId GetPassiveAtIndex(CharacterTypeId hero, int index) =>
        World.GetHeroDef(hero)?.Passives is { } passives && index >= 0 && index < passives.Count ? passives[index] : default;

    /// The hero's level makes a skill free to be learnt: the one before it is known.
    public bool OpensPassive(Inventory.Types.Hero hero) =>
        Setup.PassiveRules?.HeroLevelRequirements.IndexOf(hero.Level) is >= 0 and var slot && (slot == 0 || GetPassiveLevel(hero, slot - 1) > 0);

    public int GetPassiveLevel(Inventory.Types.Hero hero, int index) => index >= 0 && index < hero.PassivesOwned.Count ? hero.PassivesOwned[index].Level : 0;

    /// Never more than the rules allow; a list with an entry for each rank may end before.
    public int GetPassiveRankCount(PassiveDef passive)
    {
        int most = Setup.PassiveRules?.MaxLevel ?? 0;
        foreach (var length in (int?[])[passive.PowerDefs?.Length, passive.StatBonuses?.Length, passive.PassiveAbilities?.Length,
            passive.OverriddenSpecialAbilityIds?.Length, passive.OverriddenSpecialAbilities?.Length])
            if (length > 0 && length < most) return length.Value;
        return most;
    }

    /// Now or later: the special power counts, too.
    public bool HasSkillsLeft(Inventory.Types.Hero hero) =>
        !IsMaxHeroSpecialAbilityLevel(hero.SpecialAbilityLevel, hero.Id, true)
        || World.GetHeroDef(hero.Id)?.Passives.Index().Any(slot =>
            World.GetPassiveDef(slot.Item) is { } passive && GetPassiveLevel(hero, slot.Index) < GetPassiveRankCount(passive)) == true;

    /// The hero level that opens a slot.
    public int GetPassiveHeroLevelUnlockRequirement(int passiveIndex) => Setup.PassiveHeroLevel(passiveIndex);
    public (int Essence, int PureEssence, int PrimalEssence) GetPassiveCost(int level, int passiveIndex) => Setup.PassiveCost(level, passiveIndex);

    public bool CanAffordPassiveAtLevel(ElementalType elementalType, int passiveLevel, int passiveIndex)
    {
        if (passiveLevel is < 1 or > 3) return false;
        var (essence, pure, primal) = GetPassiveCost(passiveLevel, passiveIndex);
        return Inventory.GetTokensCountByType(elementalType, TokenType.Essence) >= essence
            && Inventory.GetTokensCountByType(elementalType, TokenType.PureEssence) >= pure
            && Inventory.GetTokensCountByType(elementalType, TokenType.PrimalEssence) >= primal;
    }
}
