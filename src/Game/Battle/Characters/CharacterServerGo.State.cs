/*
 * Writes the full state of a character once for its spawn and the changing part for each update.
 * The format has no field names, so order, types and conditions are the contract with the reader.
 * Optional parts follow a flag or count, or depend on a value that the reader already has.
 * Components write their own sections in between, and debug tags mark the ends.
 */
namespace Game.Battle;

/// What clients get to know of a character, in the order in which their copies read it.
public sealed partial class CharacterServerGo
{
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteUInt((uint)_typeId);
        writer.WriteString(_visualVariantSkin);
        writer.WriteBool(_hasBeenLateActivated);
        writer.WriteString(_subType);
        writer.WriteSyncedObjectId(_owningPlayer);
        _characterLevel.Serialize(writer);
        writer.WriteVector2(Position);
        // Altitude.PackSpawn below writes this number again, so a reader has to take it twice.
        writer.WriteInt(Altitude.FundamentalAltitude);
        writer.WriteFloat(_serverAngle);
        writer.WriteFloat(SizeComponent.InstanceScale);
        writer.WriteBool(SizeComponent.OverrideHealthBarOffset);
        writer.WriteFloat(SizeComponent.HealthBarOffsetOverrideY);
        writer.WriteUInt((uint)_teamId);
        // Health goes out as capacity alone, whereas armor has its present points before its
        // capacity. The present health follows in the updates.
        writer.WriteFloat(_health.Capacity);
        writer.WriteFloat(_armor.Hitpoints);
        writer.WriteFloat(_armor.Capacity);
        writer.WriteBool(IsLeader);
        writer.WriteInt(Blackboard.SpecialAbilityLevel);
        writer.WriteBool(IsDead());
        Blackboard.InitialGridOccupancy.Serialize(writer);
        writer.WriteUInt((uint)_targetFinder.TargetFinderShape);
        Altitude.PackSpawn(writer);
        // The name must be set before packing. The true marks the spawn, as against false in an
        // update.
        _netState.ActName = CurrentActName;
        _netState.Pack(writer, true);
        // No flag is needed here, because the reader already knows the owning player from above.
        if (_owningPlayer != SyncedObjectId.Invalid) PackPassives(writer);
        else PackEnemyProperties(writer);
        writer.WriteDebugTag(CharSpawnTag);
    }

    private void PackPassives(TypedBinaryWriter writer)
    {
        // The count comes first, and a missing list is written as 0, so the reader needs no
        // special case.
        writer.WriteInt(Blackboard.Passives?.Count ?? 0);
        foreach (var passive in Blackboard.Passives ?? [])
        {
            writer.WriteInt((int)passive.Id);
            writer.WriteInt(passive.Level);
        }
    }

    private void PackEnemyProperties(TypedBinaryWriter writer)
    {
        writer.WriteBool(IsBoss);
        writer.WriteUInt((uint)Blackboard.ArrivalBehaviour);
        writer.WriteString(_appearEffectOverride);
        writer.WriteString(_gameplayTags.SetupTags);
        writer.WriteString(_gameplayTags.EncounterTag);
        writer.WriteString(InstanceName);
        writer.WriteBool(Blackboard.IsActiveInTiled);
        writer.WriteBool(Blackboard.IsActiveForEncounter);
        // The archetype itself is not written, so the reader must know it from the character's
        // type before it reads on.
        if (ArcheType == ArcheType.Building)
        {
            writer.WriteBool(HasCollisionStamp);
            if (HasCollisionStamp) _setup!.collisionStamp!.Write(writer);
        }
        writer.WriteBool(Blackboard.MoveWhenSpawned);
        writer.WriteBool(Blackboard.HasArrived);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteDebugTag(CharUpdateTag);
        // Without a variation this flag is all that goes out. The reader must not expect an id or
        // times after it.
        writer.WriteBool(_curVariation is not null);
        if (_curVariation is not null)
        {
            writer.WriteString(_curVariation.Id);
            writer.WriteFloat(_variationTimeLength);
            writer.WriteFloat(_variationTimeLeft);
        }
        // An action id is sent just for the slot that needs one to be identified. Other slots send
        // an empty text, which keeps the number of fields the same.
        SerializeActInfo(writer, _actChangeVersion, _currentActSlotId, _currentActParameters,
            _currentActSlotId == ActSlotId.GenericAction ? _lastGenericActionInstalled : "",
            _currentActSlotId == ActSlotId.RegularAttack ? RegularAttack?.Id?.ToLowerInvariant() : "", _currentActAbortedPreviousAct);
        _netState.ActName = CurrentActName;
        _netState.Pack(writer, false);
        // What the act writes depends on the act, so its slot and parameters have to come earlier
        // for the reader to know which act is to read it.
        _currentAct?.PackUpdate(writer);
        writer.WriteVector2(Position);
        writer.WriteFloat(_serverAngle);
        SizeComponent.Serialize(writer);
        _health.Serialize(writer);
        _armor.Serialize(writer);
        _specialCharger.PackUpdate(writer);
        writer.WriteInt((int)PriorityType);
        // Having no target is sent as the Invalid id, so the field is there in either case.
        writer.WriteSyncedObjectId(CurrentTarget?.SyncedObjectId ?? SyncedObjectId.Invalid);
        SideEffectComponent.PackUpdate(writer);
        Altitude.PackUpdate(writer);
        Impacts.PackUpdate(writer);
        Pulls.PackUpdate(writer);
        // The priority goes out a second time, now unsigned. Both places belong to the format.
        writer.WriteUInt((uint)PriorityType);
        writer.WriteFloat(_combatStanceBucket);
        // The flag tells the reader whether a section of the staged fight follows.
        writer.WriteBool(StagedFight is not null);
        StagedFight?.PackUpdate(writer);
        writer.WriteFloat(_specialAbilityAreaBonus);
        writer.WriteFloat(_regularAbilityAreaBonus);
        writer.WriteBool(_cursedBySquads.Count > 0);
        writer.WriteBool(Blackboard.BeingPickedUp);
        writer.WriteBool(Blackboard.BeingSlingshot);
        writer.WriteDebugTag(CharUpdateTag);
    }

    private string CurrentActName => string.IsNullOrEmpty(_currentAct?.Name) ? NoActName : _currentAct.Name;
}
