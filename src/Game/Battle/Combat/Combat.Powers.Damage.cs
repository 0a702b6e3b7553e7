/*
 * Works out a power's damage in three steps: the base damage, what the attacker makes of it, and
 * what the target's defence lets through. DealDamage uses the last result for vampirism, the
 * parcel and its answer, but hands the base damage to ReflectDamage. Reflected damage goes
 * straight to ReceiveDamage and not through DealDamage, so it isn't reflected back from here.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public partial class Combat
{
    private float DealDamage(in ResolvePowerParcel parcel, CharacterGo target, PowerTags tags)
    {
        var (attacker, power, rules) = (parcel.Attacker, parcel.Power!, BattleRules);
        var unhindered = CalculateBaseDamage(rules, attacker, parcel.AttackerLevel, parcel.AttackerStarRank, target, power, tags);
        var received = CalculateDamageReceived(CalculateDamageDealt(unhindered, rules, attacker, target, power), target, rules, false);
        float total = received.TotalDamage;

        // Healing follows the damage after defence: 50 at a conversion of 0.2 heals 10.
        if (attacker is not null && total > 0 && attacker.SideEffectComponent.HasSideEffect(SideEffectId.Vampirism))
            attacker.ReceiveHealing(total * (rules.SideEffects?.VampirismConversionPercent ?? 0), attacker.SyncedObjectId, tags, "Resolving power: Vampirism");
        // This stands before the check of total, so a melee hit that the defence swallows whole is
        // still reflected.
        if ((parcel.PowerTags & PowerTags.Melee) != 0 && unhindered.TotalDamage > 0 && target.SideEffectComponent.HasSideEffect(SideEffectId.Revenge))
            ReflectDamage(unhindered, attacker, target);
        if (total <= 0) return total;

        if (target.IsActiveAndNotDead())
            target.ReceiveDamage(new DamageParcel
            {
                Damage = received,
                SourceId = attacker?.SyncedObjectId ?? parcel.AttackerSpell?.SyncedObjectId ?? SyncedObjectId.Invalid,
                SourcePosition = attacker?.Position3D ?? parcel.AttackerSpell?.Position ?? Vector3.Zero,
                SourceCharacter = attacker, SourceSpell = parcel.AttackerSpell, SourceTeam = parcel.AttackerTeam, PowerTags = tags,
                ImpactApplied = power.ImpactApplied,
            });
        // Reached for a dead target too: it receives nothing, but the damage is still answered and
        // goes on to Harvest.
        _timeSinceLastDamageEvent = 0;
        return total;
    }

    /// What was meant for the target comes back as magic.
    private void ReflectDamage(DamageStruct damage, CharacterGo? attacker, CharacterGo target)
    {
        if (attacker is null || !attacker.IsActiveAndNotDead()) return;

        // The struct came by value, so only a copy is scaled. A base damage of 40 at 0.25 becomes
        // 10, which then passes through the same steps with the roles swapped: the target deals
        // and the attacker defends.
        damage.Multiply(target.ReflectedDmgPct);
        damage.DamageType = AttackType.Magical;
        var received = CalculateDamageReceived(CalculateDamageDealt(damage, BattleRules, target, attacker, null), attacker, BattleRules, false);
        if (received.TotalDamage <= 0) return;

        attacker.ReceiveDamage(new DamageParcel
        {
            Damage = received, SourceId = target.SyncedObjectId, SourcePosition = target.Position3D, SourceCharacter = target, SourceTeam = target.Team,
            PowerTags = PowerTags.Reflected, ImpactApplied = ImpactApplyType.UseCollisionCategory,
        });
    }
}
