/*
 * Carries out harvest, scaling and spells once the target has been dealt with.
 * ResolvePowerInternal calls these methods even if there was no target or it couldn't be hit, so
 * each one checks the effect mask, its own part of the power and the characters that it needs.
 * Harvest and spells cast by a character pass on only the tags in RecursivePowerTagMask.
 */
using Game.Client;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What a power does beside its effect on the target.
public partial class Combat
{
    private static void Harvest(in ResolvePowerParcel parcel, float damage, PowerTags tags)
    {
        // A damage of 0 doesn't stop a harvest: that is what arrives here when the target couldn't
        // be hit.
        if (!Does(parcel, PowerEffects.Damage) || parcel.Power!.Harvest is not { IsEnabled: true } || parcel.Target is not { } target) return;

        tags &= PowerTags.RecursivePowerTagMask;
        // The attacker's own component goes before that of the spell. An error is reported only if
        // neither has one, and a power with neither attacker nor spell ends here silently.
        if (parcel.Attacker?.Harvest is { } harvest) harvest.Harvest(parcel.Power, target, damage, tags, parcel.PowerCluster);
        else if (parcel.AttackerSpell?.Harvest is { } spellHarvest) spellHarvest.Harvest(parcel.Power, target, damage, tags, parcel.PowerCluster);
        else if (parcel.Attacker is { } attacker) Log.Combat?.ReportError($"Character {attacker.TypeId} is not able to perform harvest");
        else if (parcel.AttackerSpell is { } spell) Log.Combat?.ReportError($"Spell {spell.SpellDef.Id} is not able to perform harvest");
    }

    private static void Scale(in ResolvePowerParcel parcel)
    {
        if (!Does(parcel, PowerEffects.Scaling) || parcel.Power!.Scaling is not { IsEnabled: true } scaling) return;

        // A choice without a case gives null, and nobody is scaled.
        var subject = scaling.ApplyScalingTo switch
        {
            ScaleDef.ScalingTarget.Target => parcel.Target,
            ScaleDef.ScalingTarget.Self => parcel.Attacker,
            _ => null,
        };
        if (subject is not null && subject.IsActiveAndNotDead() && subject.SizeComponent.UsesDynamicScaling)
            subject.SizeComponent.ApplyDynamicScaleChange(scaling.ScaleAbs);
    }

    private void CastSpell(in ResolvePowerParcel parcel, PowerTags tags)
    {
        var (power, target, aim) = (parcel.Power!, parcel.Target, parcel.Aim);
        if (!Does(parcel, PowerEffects.Spells) || power.SpellId == 0 || !MeetsConditions(power.SpellConditions, target)) return;

        // Without a target, or with one that has no valid id, the spell gets an empty list and
        // just the aim.
        List<SyncedObjectId> targets = target?.SyncedObjectId is { } id and not SyncedObjectId.Invalid ? [id] : [];
        if (parcel.Attacker is { } attacker)
            _scene.SpawnCharacterSpell(attacker, power.SpellId, power.SpellModIds, aim, targets, tags & PowerTags.RecursivePowerTagMask, attacker.LevelStruct,
                FollowType.None);
        else if (parcel.AttackerPlayer is { } player)
            _scene.SpawnSpellEffect(player, power.SpellId, aim, SpellVfxHandlerInstanceId.NONE, targets, 0, parcel.AttackerLevel, 0, FollowType.None);
    }

    /// <summary>
    /// A condition without a case counts as met, as Always does.
    /// </summary>
    private static bool MeetsConditions(SpellConditions conditions, CharacterGo? target) => conditions switch
    {
        SpellConditions.NoTarget => target is null,
        SpellConditions.HasTarget => target is not null,
        SpellConditions.HasTargetAlive => target is not null && target.IsActiveAndNotDead(),
        SpellConditions.HasTargetDead => target is not null && target.IsDead(),
        _ => true,
    };
}
