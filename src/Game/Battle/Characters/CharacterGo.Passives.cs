/*
 * Gives passives to a character and takes them back. AssignPassive changes the ability slot, the
 * brains or the special ability as the effect demands, then adds the bonus on the server and
 * records the passive on the blackboard. Temporary passives take the same way and are also listed
 * apart, so that RemoveTempPassives can find them. RemovePassive undoes an assignment, except for
 * an overridden special ability.
 */
using static Game.Battle.PassiveDef;
using Passive = Proto.Player.Inventory.Types.Passive;

namespace Game.Battle;

/// The passives that a character has, for good or for a room.
public abstract partial class CharacterGo
{
    public IReadOnlyList<(PassiveDef Def, int Level, BoostDef? Boost)> AssignedTempPassives => _assignedTempPassives;

    public void AssignPassives(List<Passive> passives)
    {
        Blackboard.Passives = passives;
        foreach (var passive in passives)
        {
            // An unknown id is reported and the others still go on. Passives owned by the player
            // are passed over here without a report.
            if (NewCharacterAssets.Instance!.PassiveIdToDefMap.GetValueOrDefault(passive.Id) is not { } def)
                Log.Characters?.ReportError($"Unknown passive found: {passive.Id}", this);
            else if (def.OwnedBy != OwnershipType.Player) AssignPassive(def, passive.Level, null);
        }
    }

    public void AssignPassive(PassiveDef def, int passiveLevel, BoostDef? fromBoost)
    {
        // Four effects share one slot, and the first to take it keeps it. A later one is refused
        // as a whole: it gets no bonus and no entry on the blackboard.
        if (NeedsAbilitySlot(def.Effect) && _actSlots.ContainsKey(ActSlotId.PassiveAbility))
        {
            // Only the client reports the refusal; the server returns without a word.
            if (IsClient)
                Log.Characters?.ReportError(
                    $"Character {_typeId} has multiple passive bonuses that require the passive ability slot. Currently only 1 is supported for " +
                    $"{PassiveDef.EffectType.ForcePassiveAbility}, {PassiveDef.EffectType.FreePassiveAbility}, {PassiveDef.EffectType.FreeRegular}, " +
                    $"{PassiveDef.EffectType.FreeSpecial}", this);
            return;
        }

        switch (def.Effect)
        {
            case PassiveDef.EffectType.FreePassiveAbility or PassiveDef.EffectType.ForcePassiveAbility:
                // Levels count from 1. With three entries, level 1 gives the first, level 3 the
                // third and level 7 the third as well; a level of 0 gives the first.
                if (OfLevel(def.PassiveAbilities, passiveLevel) is not { } granted)
                {
                    Log.Characters?.ReportError($"No passive ability defined for passive bonus for character SID {(uint)SyncedObjectId}", this);
                    break;
                }
                _actSlots[ActSlotId.PassiveAbility] = CreateActFromAbility(granted, Combat.PowerTags.Passive);
                AddPassiveAbilityBrain();
                break;
            // Needs the brain but not the slot, so it can go together with a passive that fills
            // the slot.
            case PassiveDef.EffectType.ForceGenericAction:
                AddPassiveAbilityBrain();
                break;
            case PassiveDef.EffectType.FreeRegular when RegularAttack is { } regular:
                _actSlots[ActSlotId.PassiveAbility] = CreateActFromAbility(regular, Combat.PowerTags.Passive);
                break;
            case PassiveDef.EffectType.FreeSpecial when GetCharacterDefToBuildSpecialFrom()?.SpecialAbility is { } special:
                _actSlots[ActSlotId.PassiveAbility] = CreateActFromAbility(special, Combat.PowerTags.Passive);
                break;
            case PassiveDef.EffectType.OverrideSpecialAbility:
                // Ids come first: if there are any, the one for the level is looked up among the
                // character's own actions. The abilities in the passive itself are used only when
                // there are no ids.
                Blackboard.SpecialAbilityOverride = def.OverriddenSpecialAbilityIds is { Length: > 0 } ids
                    ? _def.GetAction(OfLevel(ids, passiveLevel)) : OfLevel(def.OverriddenSpecialAbilities, passiveLevel);
                break;
        }

        // Bonuses live on the server only, while the blackboard entry below is made on both sides.
        if (IsServer) ServerScene.PassiveBonuses.AddBonus(this, def, passiveLevel, fromBoost);
        Blackboard.AssignedPassives.Add(def);
    }

    public void AssignTempPassive(PassiveDef def, int passiveLevel, BoostDef? fromBoost)
    {
        _assignedTempPassives.Add((def, passiveLevel, fromBoost));
        AssignPassive(def, passiveLevel, fromBoost);
    }

    public void RemoveTempPassives()
    {
        // RemoveForGood passes over an overridden special ability, which RemovePassive would
        // refuse with an exception. The list is emptied all the same.
        foreach (var (passive, _, _) in _assignedTempPassives) RemoveForGood(passive);
        _assignedTempPassives.Clear();
    }

    public void RemovePassive(PassiveDef def)
    {
        // The override is written over whatever the blackboard held, and no earlier value is kept
        // to go back to. Callers that can't rule this effect out go through RemoveForGood.
        if (!CanBeRemoved(def)) throw new NotImplementedException("No support for removing overridden special abilities!");
        // Frees the slot, without which AssignPassive would refuse the next passive that needs it.
        if (NeedsAbilitySlot(def.Effect)) _actSlots.Remove(ActSlotId.PassiveAbility);
        if (IsServer) ServerScene.PassiveBonuses.RemoveBonus(this, def);
        Blackboard.AssignedPassives.Remove(def);
    }

    private static bool CanBeRemoved(PassiveDef def) => def.Effect != PassiveDef.EffectType.OverrideSpecialAbility;

    private static bool NeedsAbilitySlot(PassiveDef.EffectType effect) =>
        effect is PassiveDef.EffectType.FreePassiveAbility or PassiveDef.EffectType.FreeRegular or PassiveDef.EffectType.FreeSpecial
            or PassiveDef.EffectType.ForcePassiveAbility;

    /// The last entry serves all levels above.
    private static T? OfLevel<T>(T[]? byLevel, int level) where T : class =>
        byLevel is { Length: > 0 } ? byLevel[Math.Clamp(level - 1, 0, byLevel.Length - 1)] : null;

    private void AddPassiveAbilityBrain()
    {
        // Brains are made on the server only. An existing one is kept, so several passives share
        // it, and RemovePassive leaves it in place.
        if (IsServer) _brains[(int)BrainId.PassiveAbility] ??= new BrainPassiveAbility(this);
    }
}
