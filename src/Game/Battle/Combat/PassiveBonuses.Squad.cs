/*
 * Works out and hands out stat bonuses that depend on who else is in the squad. When a control
 * group is created, each SquadCreation entry that belongs to it goes straight to
 * GivePassiveStatBonuses, past TriggerPassive, so chance, stock and cooldown play no part. The sum
 * itself is done by GetSquadPassiveStatBonuses, which needs only definitions and type IDs and
 * therefore works without a battle.
 */
using Proto;
using static Game.Battle.PassiveDef;
using PassiveTrigger = Game.Battle.PassiveDef.TriggerType;

namespace Game.Battle;

/// Passives that reward how a squad is made up. Screens ask too, to show a team's power.
public partial class PassiveBonuses
{
    /// <summary>
    /// The squad list has to include the owner, because the conditions count the owner along with
    /// the others.
    /// </summary>
    public static StatBonusDef GetSquadPassiveStatBonuses(PassiveDef passive, int passiveLevelIndex, CharacterTypeId passiveOwnerId, bool ownerIsLeader,
        List<CharacterTypeId> squadMemberIds)
    {
        var bonuses = new StatBonusDef();
        // The bonus of the level is added as many times as it was earned. It goes into a new
        // object, which leaves the shared definition unchanged.
        bonuses.AddBonuses(ForLevel(passive.StatBonuses, passiveLevelIndex + 1) ?? StatBonusDef.Empty,
            TimesEarned(passive.EnableWhen, World.GetHeroDef(passiveOwnerId), ownerIsLeader, squadMemberIds));
        return bonuses;
    }

    private static int TimesEarned(EnableType when, Proto.Config.Hero? owner, bool ownerIsLeader, List<CharacterTypeId> squad)
    {
        switch (when)
        {
            case EnableType.Never: return 0;
            case EnableType.Always: return 1;
            case EnableType.Leader: return ownerIsLeader ? 1 : 0;
            case EnableType.IsOnlyTank: return IsOnly(HeroRoleType.RoleTank);
            case EnableType.IsOnlyDamage: return IsOnly(HeroRoleType.RoleDamage);
            case EnableType.IsOnlySupport: return IsOnly(HeroRoleType.RoleSupport);
            case EnableType.IsOnlyHealer: return IsOnly(HeroRoleType.RoleHealer);
            // Counts the owner too: a tank with one other tank and a healer earns the bonus twice.
            // Without a definition for the owner nothing matches, even members whose definition is
            // missing as well.
            case EnableType.HeroRoleMatch: return squad.Count(id => owner is not null && World.GetHeroDef(id)?.RoleType == owner.RoleType);
            case EnableType.HeroElementMatch: return squad.Count(id => owner is not null && World.GetHeroDef(id)?.ElementalType == owner.ElementalType);
            case EnableType.HeroAttackTypeMatch: return 0;      // nothing says what would match
            default: throw new ArgumentOutOfRangeException(nameof(when), $"Unsuported squad passive bonus {when}");
        }

        // The owner must have the role itself and be the only one: a lone tank earns 1, two tanks
        // earn 0, and so does a healer beside a lone tank.
        int IsOnly(HeroRoleType role) => owner?.RoleType == role && squad.Count(id => World.GetHeroDef(id)?.RoleType == role) == 1 ? 1 : 0;
    }

    public void OnControlGroupCreated(CharacterControlGroup controlGroup)
    {
        // Belongs here if the owner is a member, or if the group is the one that the owning player
        // controls. The second way also lets in entries without an Owner, which are turned away
        // with a warning below.
        foreach (var entry in EntriesFor(PassiveTrigger.SquadCreation))
            if (entry.Owner is not null && controlGroup.Characters.Contains(entry.Owner) || entry.OwnerPlayer?.ControlledCharacters == controlGroup)
                GivePassiveStatBonuses(entry.Def, entry.EffectPowerIndex, entry.Owner, controlGroup.Characters);
    }

    private static void GivePassiveStatBonuses(PassiveDef passive, int passiveLevelIndex, CharacterGo? passiveOwner, IReadOnlyList<CharacterGo> squadMembers)
    {
        if (passiveOwner is null)
        {
            Log.Characters?.ReportWarning($"Passive '{passive.Id}' rewards its owner's place in the squad, but belongs to a player: nobody gets it");
            return;
        }

        var bonus = GetSquadPassiveStatBonuses(passive, passiveLevelIndex, passiveOwner.TypeId, passiveOwner.IsLeader,
            [.. squadMembers.Select(member => member.TypeId)]);
        // The effect type overrides the condition of the definition, as it does in Act.
        var condition = passive.Effect == PassiveDef.EffectType.GainSpecialAbilityStats
            ? StatBonusComponent.StatBonusCondition.SpecialAbility : passive.ApplyStatBonusFor;
        switch (passive.EffectAppliesTo)
        {
            // Members all receive the same bonus, worked out once from the owner's point of view
            // rather than from their own.
            case AppliesTo.Squad:
                foreach (var member in squadMembers) member.ApplyPassiveStatBonus(bonus, condition, true);
                break;
            case AppliesTo.Owner:
                passiveOwner.ApplyPassiveStatBonus(bonus, condition, true);
                break;
            // Other roles need an event with a source or target, and the creation of a squad has
            // none.
            default:
                throw new ArgumentOutOfRangeException(nameof(passive), passive.EffectAppliesTo, null);
        }
    }
}
