/*
 * Rebuilds and updates a client's character from the server's binary stream. UnpackSpawn reads the
 * basic values, runs Setup with them and then lets the components read their own parts;
 * UnpackUpdate later refreshes the same object, taking the variation and the act first and the
 * position, stats and flags after them. The stream carries no field names, so each read must keep
 * the order and the conditions of the writer. The debug tags check at fixed points that both sides
 * still agree.
 */
using Game.Backend;
using Game.Floor;
using Proto;
using Passive = Proto.Player.Inventory.Types.Passive;

namespace Game.Battle;

/// Reads what the server's copy packed.
public sealed partial class CharacterClientGo
{
    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        var typeId = (CharacterTypeId)reader.ReadUInt();
        _visualVariantSkin = reader.ReadString();
        bool lateActivated = reader.ReadBool();
        var subType = reader.ReadString();
        var owningPlayer = reader.ReadSyncedObjectId();
        var level = CharacterLevel.Deserialize(reader);
        var position = reader.ReadVector2AbsPos();
        int altitude = reader.ReadInt();
        float angle = reader.ReadFloatAbsAngle(), scale = reader.ReadFloat();
        bool overridesBar = reader.ReadBool();
        float barOffset = reader.ReadFloat();
        var team = (CombatMaths.TeamId)reader.ReadUInt();
        float hitpoints = reader.ReadFloat(), armor = reader.ReadFloat(), armorCapacity = reader.ReadFloat();
        bool isLeader = reader.ReadBool();
        Blackboard.SpecialAbilityLevel = reader.ReadInt();
        // What came may have boosts in it.
        Blackboard.LearntSpecialAbilityLevel = Rozaru.Player.Get()?.Inventory?.FindHero(typeId)?.SpecialAbilityLevel ?? 0;
        bool isDead = reader.ReadBool();
        var occupancy = GridSpaceOccupancy.Deserialize(reader);
        var finderShape = (TargetFinder.Shape)reader.ReadUInt();

        // The locals above are all read before this call, while Altitude, _netState and the
        // passives or enemy properties read the rest of the stream after it. Moving one of those
        // calls shifts everything that follows.
        Setup(owningPlayer, typeId, subType, team, default, null, level, position.X, position.Y, altitude, angle, isLeader, scale, finderShape, occupancy,
            overridesBar, barOffset, 0);
        _health.SetNewCapacity(hitpoints);
        // The capacity goes in before the current value, although the stream holds them the other
        // way round.
        _armor.SetNewCapacity(armorCapacity);
        _armor.Set(armor);
        Altitude.UnpackSpawn(reader);
        _netState.Unpack(reader);
        // The owner decides which of two differently shaped blocks follows, so the writer has to
        // choose by the same test.
        if (owningPlayer != SyncedObjectId.Invalid) UnpackPassives(reader);
        else UnpackEnemyProperties(reader);
        reader.AssertDebugTag(CharSpawnTag);

        // Bars are set up here only if the local player is known already.
        if (ClientLevelScene?.LocalPlayer is not null)
        {
            SetupHealthBar();
            ShowHealthAndLevelBar(true);
        }
        // Only a late activated character whose object is still inactive is woken here. If the
        // object is active already, the branch below still handles a death.
        if (lateActivated && !Object.ActiveSelf)
        {
            _hasBeenLateActivated = true;
            if (isDead) DieOnClient();
            else
            {
                Blackboard.IsActiveInTiled = Blackboard.IsActiveForEncounter = true;
                Activate("UnpackSpawn late activation");
            }
        }
        else if (isDead) DieOnClient();
        // Builds from the SpecialAbilityLevel stored above, so it has to follow that read and
        // Setup.
        RebuildSpecialAbility();
    }

    private void UnpackPassives(TypedBinaryReader reader)
    {
        var passives = new List<Passive>();
        // Initializers run in written order, so each entry is read as id, then level. With a count
        // of 0 AssignPassives isn't called at all.
        for (int left = reader.ReadCount(4); left > 0; left--) passives.Add(new Passive { Id = (PassiveId)reader.ReadInt(), Level = reader.ReadInt() });
        if (passives.Count > 0) AssignPassives(passives);
    }

    private void UnpackEnemyProperties(TypedBinaryReader reader)
    {
        bool isBoss = reader.ReadBool();
        var arrival = (Blackboard.ArrivalBehaviourType)reader.ReadUInt();
        var appearEffect = reader.ReadString();
        var tags = new GameplayTags { SetupTags = reader.ReadString(), EncounterTag = reader.ReadString() };
        var instanceName = reader.ReadString();
        bool isActiveInTiled = reader.ReadBool(), isActiveForEncounter = reader.ReadBool();
        DistanceFieldStamp? stamp = null;
        // The flag for a stamp is read only for a building, because && stops early for the rest.
        // The writer must leave it out for them too.
        if (ArcheType == ArcheType.Building && reader.ReadBool())
        {
            stamp = DistanceFieldStamp.Read(reader);
            // The mirror height is scaled by 3/100 and rounded to the nearest whole number: 1990
            // gives 59.7, plus 0.5 is 60.2, cut to 60.
            if (reader.MirrorHeight > 0) stamp.MirrorY((int)(reader.MirrorHeight * 3f / 100 + 0.5f));
        }
        bool moveWhenSpawned = reader.ReadBool(), hasArrived = reader.ReadBool();

        SetupEnemyProperties(isBoss, tags, arrival, appearEffect, isActiveInTiled, isActiveForEncounter, stamp, moveWhenSpawned, -1, null);
        InstanceName = instanceName;
        // One that has arrived before this client saw it is shown fully opaque at once.
        if (hasArrived && _charRender is not null) _charRender.Alpha = 1;
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        reader.AssertDebugTag(CharUpdateTag);
        UnpackVariation(reader);
        UnpackAct(reader);

        // These are only the server's values. TickPosition draws Position towards them, and
        // JumpWhenFarOff below closes a large gap at once.
        _serverPosition = reader.ReadVector2AbsPos();
        _serverAngle = reader.ReadFloatAbsAngle();
        SizeComponent.Deserialize(reader);
        _health.Deserialize(reader);
        _armor.Deserialize(reader);
        _specialCharger.UnpackUpdate(reader);
        _clientSidePriorityType = (CharacterDef.PriorityType)reader.ReadInt();

        var targetId = reader.ReadSyncedObjectId();
        SideEffectComponent.UnpackUpdate(reader);
        var target = CurrentTarget;
        // With a target, any other id from the server counts as a change, an invalid one included.
        // Without a target only a valid id does, so "none" on both sides causes no lookup.
        if (target.Exists() ? target.SyncedObjectId != targetId : targetId != SyncedObjectId.Invalid)
            _targetFinder.UpdateClientTargetFromServer(FindSyncedObjectWithId<CharacterGo>(targetId));

        Altitude.UnpackUpdate(reader);
        Impacts.UnpackUpdate(reader);
        Pulls.UnpackUpdate(reader);
        // Has to follow the act, the impacts and the pulls, since DisableTeleporting asks all
        // three whether something else is moving the copy.
        JumpWhenFarOff();
        var priority = (CharacterDef.PriorityType)reader.ReadUInt();
        // The gate is opened again only if it holds no default yet or a different one.
        if (!_targetingPriorityGate.GetValueOfOperator(PriorityChanger.Default, out var known) || known != priority)
            _targetingPriorityGate.Open(PriorityChanger.Default, priority);
        _combatStanceBucket = reader.ReadFloat();
        // The actor is created when its first block arrives and reused for later ones.
        if (reader.ReadBool()) (StagedFight ??= new StagedFightActor(this)).UnpackUpdate(reader);
        _specialAbilityAreaBonus = reader.ReadFloat();
        _regularAbilityAreaBonus = reader.ReadFloat();

        bool isCursed = reader.ReadBool();
        // Compared with the old flag before that is overwritten, so SetGhostTargeted runs on a
        // change and not at each update.
        if (isCursed != _isCursed) SetGhostTargeted(isCursed);
        _isCursed = isCursed;

        Blackboard.BeingPickedUp = reader.ReadBool();
        Blackboard.BeingSlingshot = reader.ReadBool();
        // A slingshot begun on the client is settled by the next update. If the server's act is
        // not Slingshot, the "slingshot_act" entry of the collision disabler is closed here;
        // otherwise it stays, and the flag is cleared either way.
        if (Blackboard.TriggeredSlingshotClientside)
        {
            if (_currentActSlotId != ActSlotId.Slingshot) _collision.Disabler.Close("slingshot_act");
            Blackboard.TriggeredSlingshotClientside = false;
        }
        reader.AssertDebugTag(CharUpdateTag);
    }

    private void UnpackVariation(TypedBinaryReader reader)
    {
        if (reader.ReadBool())
        {
            var id = reader.ReadString();
            // The variation is set only when the ids differ, while both times are taken over at
            // each update.
            if (_curVariation?.Id != id)
            {
                Log.Characters?.ReportLog($"Character SID {(uint)SyncedObjectId} '{_typeId}' variation switch - server has variation '{id}' but client has '{_curVariation?.Id ?? "None"}'", this);
                SetVariation(GetVariationForId(id), 0);
            }
            _variationTimeLength = reader.ReadFloat();
            _variationTimeLeft = reader.ReadFloat();
        }
        else if (_curVariation is not null)
        {
            Log.Characters?.ReportLog(
                $"Character SID {(uint)SyncedObjectId} '{_typeId}' variation switch - server has no variation but client has '{_curVariation.Id}'", this);
            SetVariation(GetVariationForId("default"), 0);
        }
    }

    /// The act's own block can only be read by the same act.
    private void UnpackAct(TypedBinaryReader reader)
    {
        DeserializeActInfo(reader, out uint version, out var slot, out var parameters, out var actionId, out var regularActionId, out bool aborted);
        // An equal version means that the client runs this act already, and switching would start
        // it again.
        if (version != _actChangeVersion)
        {
            // Cancel comes first because SwitchAct ends the old act and notes whether it was
            // cancelled.
            if (aborted) _currentAct?.Cancel();
            SwitchAct(slot, parameters, actionId, regularActionId, "Network update");
            // SwitchAct adds one to the version itself, so the server's number is written after
            // it. A client at 4 that receives 7 would otherwise stand at 5 and switch again at the
            // next update.
            _actChangeVersion = version;
        }

        _netState.Unpack(reader);
        var name = _netState.ActName;
        if (name == NoActName)
        {
            if (_currentAct is { } idle)
                Log.Characters?.ReportError(
                    $"Server didn't pack any act update, but act '{idle.Name}' is running on the client. SID {(uint)SyncedObjectId} '{_typeId}'", this);
            // No act block follows in the stream, so there is nothing to read.
            return;
        }
        if (_currentAct is not { } act)
            throw new UnexpectedNetworkStreamStateException(
                $"Server expected act '{name}', but client isn't running any. SID {(uint)SyncedObjectId} '{_typeId}'");
        if (!string.Equals(act.Name, name, StringComparison.Ordinal))
            throw new UnexpectedNetworkStreamStateException(
                $"Server expected act '{name}', but client is running '{act.Name}'. SID {(uint)SyncedObjectId} '{_typeId}'");
        act.UnpackUpdate(reader);
    }
}
