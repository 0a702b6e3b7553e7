/*
 * Copies the parent's state onto a freshly made summon, one flag of the mask at a time.
 * SummonCharactersInternal calls CarryOverToSummon once the summon exists; the flag for the
 * special ability level is handled earlier, when a hero is spawned.
 */
using static Game.Battle.SummonDef.SummonCarryover;

namespace Game.Battle;

/// What a summon takes over from its parent. Levels and passives of heroes are taken over as they are made.
public sealed partial class Summons
{
    private void CarryOverToSummon(CharacterGo parent, CharacterGo summonedCharacter, SummonDef.SummonCarryover carryOverMask)
    {
        if (carryOverMask.HasFlag(HitpointsFraction)) summonedCharacter.SetHitpointsFraction(parent.HealthNormalised, "Summon carrying over HitpointsFraction");
        if (carryOverMask.HasFlag(StatBonuses)) summonedCharacter.StatBonusComponent.ApplyStatBonusesFromOther(parent.StatBonusComponent, false);
        if (carryOverMask.HasFlag(SideEffects)) summonedCharacter.SideEffectComponent.CopySideEffectsFromOther(parent.SideEffectComponent);
        if (carryOverMask.HasFlag(Passives))
            foreach (var (passive, level, boost) in parent.AssignedTempPassives) summonedCharacter.AssignTempPassive(passive, level, boost);
        if (carryOverMask.HasFlag(ChargeNormalized)) summonedCharacter.GetSpecialCharger().SetCharge(parent.GetSpecialCharger().ChargeNormalized);
        // Walks a snapshot, so that casting cannot alter the collection during the loop.
        if (carryOverMask.HasFlag(AttachedSpells))
            foreach (var spell in parent.GetAttachedMagicInstances().ToArray()) CastAgain(spell, summonedCharacter);
        if (carryOverMask.HasFlag(Angle)) summonedCharacter.SetAngle(parent.ServerAngle);
    }

    /// <summary>
    /// The copy keeps the source, team and level of the first cast, so its effects still count as
    /// that caster's and not as the summon's or the parent's. Without a known caster level the star
    /// rank is 1.
    /// </summary>
    private void CastAgain(MagicInstanceGo spell, CharacterGo target) =>
        _scene.Combat.ResolvePower(new Combat.ResolvePowerParcel(Combat.PowerEffects.Everything)
    {
        Target = target, Aim = AimResult.Create(target, CatchArea.None),
        Power = new PowerDef { SpellId = spell.SpellDef.Id, SpellModIds = [.. spell.ModIds ?? []] },
        PowerTags = spell.PowerTags,
        Attacker = spell.Source, AttackerTeam = spell.Team, AttackerLevel = spell.SpellLevel, AttackerStarRank = spell.CasterCharacterLevel?.StarRank ?? 1,
    });
}
