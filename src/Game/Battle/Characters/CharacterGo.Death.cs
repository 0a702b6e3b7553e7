/*
 * Takes a character through death and back. On the server DieOnServer moves it from alive to
 * dying, and TransitionFromDyingToDead ends that once the death has played out, or at once if the
 * object is inactive. A client gets CmdDie and goes straight to dead in DieOnClient. Both sides
 * undo what ties the character to the world, such as effects, occupancy and its stamp on the path
 * grid. Revive serves both sides and sets state, health, place and facing afresh before the server
 * starts a brain.
 */
namespace Game.Battle;

/// Dying, staying dead, and coming back.
public abstract partial class CharacterGo
{
    private ServerLevelScene ServerScene => (ServerLevelScene)LevelScene;

    public void DieOnServer(CharacterGo? source, CombatMaths.TeamId sourceTeam, string debugReason, bool allowEvolveOnDeathAndDeathPowersAndAbilities)
    {
        AssertIsServer();
        // Makes a second death harmless, for instance when another source kills a character that
        // is already dying.
        if (_alive != AliveState.Alive) return;

        var combat = ServerScene.Combat;
        // The death power is resolved while the character still counts as alive and has its
        // effects and bookings; the cleanup follows.
        if (allowEvolveOnDeathAndDeathPowersAndAbilities && _def.DeathPower is { } deathPower)
        {
            var aim = AimResult.Create(MathTools.ToVector3(Position), MathTools.ToVector3(Forward), Altitude.FundamentalAltitude, CatchArea.None);
            combat.ResolvePower(this, Level, StarRank, null, aim, deathPower, 0, Combat.PowerTags.SpecialAbility);
        }
        RemoveMagicInstances(true);
        ClearImpactsAndRemoteControl();
        _cursedBySquads.Clear();
        combat.RemoveAllBookingsBy(this);
        combat.RemoveAllBookingsOn(this);
        SideEffectComponent.OnCharacterDie();
        CombatCounter?.OnCharacterDie();
        Altitude.OnCharacterDie();
        ReleaseOccupancy();

        // Set before the event, so listeners that ask IsDead get true. From here on ReceiveDamage
        // and ReceiveHealing turn the character away.
        _alive = AliveState.Dying;
        // Deaths that don't come from damage arrive with hitpoints left, so health is emptied here
        // for all of them.
        _health.Set(0);
        LevelScene.GameplayEvents.TriggerOnCharacterDied(this, source, sourceTeam);
        _targetFinder.Clear();
        RemoveStamp();
        BuildCommand(CmdDie).WriteVector2(Position).Send();
        ShowNow();

        // With the flag the death brain plays the death out. Without it nothing spawns, and the
        // object is switched off at once.
        if (allowEvolveOnDeathAndDeathPowersAndAbilities)
        {
            EvolveOnDeathComponent?.Spawn();
            ActivateBrain(BrainId.Death, false, debugReason);
        }
        else Object.ActiveSelf = false;
        // An inactive object has no death to play, so the final state and its event come right
        // away.
        if (!IsActive()) TransitionFromDyingToDead();

        LeaveGhosts();
    }

    /// The death has played out.
    public void TransitionFromDyingToDead()
    {
        AssertIsServer();
        // Lets only a dying character through, so a repeated call, or one that comes after a
        // revival, raises no second event.
        if (_alive != AliveState.Dying) return;
        _alive = AliveState.Dead;
        LevelScene.GameplayEvents.TriggerOnCharacterDiedAndGone(this);
    }

    public void DieOnClient()
    {
        AssertIsClient();
        SideEffectComponent.OnCharacterDie();
        _isCursed = false;
        _cursedVfx = null;
        ClearTargetVfx();
        RemoveMagicInstances(false);
        RemoveEffectInstances();
        ClearImpactsAndRemoteControl();
        SoundsComponent?.OnCharacterDie();
        ReleaseOccupancy();
        Altitude.OnCharacterDie();

        _alive = AliveState.Dead;
        _health.Set(0);
        RemoveStamp();
        LeaveGhosts();
        // Counts from one: index 0 is stored as encounter 1, and so is a missing level.
        Analytics.EncounterNumberOnDeath = (LevelGo?.CurrentEncounterIndex ?? 0) + 1;
    }

    private void RemoveStamp()
    {
        // Characters without a stamp, and those whose definition keeps it, go on blocking or not
        // as before.
        if (_collisionStamp is null || !_def.RemoveStampedTilesWhenDead) return;
        LevelGo.PathFinder.StampTiles(_collisionStamp, false, AStar.DfStampOwner.Character(SyncedObjectId));
    }

    private void LeaveGhosts()
    {
        (_ownedBySquad as GhostSquad)?.RemoveFromSquad(this);
        _cursedBySquads.Clear();
    }

    public void Revive(Vector2 position, float angle, bool keepPowerCharge)
    {
        if (_alive == AliveState.Alive) return;

        // Collision, server position and transform move together, as each is held separately.
        _collision.Position = _serverPosition = position;
        Transform.LocalPosition = MathTools.ToVector3(position) + (Offsets?.CharacterSpaceOffset ?? default);
        // With all three angles equal TickFacing has no way left to turn, so the character comes
        // back already facing this direction.
        _serverAngle = _clientAngle = _targetAngle = angle;

        _alive = AliveState.Alive;
        _health.SetToCapacity();
        if (IsServer) RecalculateAndRefillArmor("Revived");
        Blackboard.KilledBySuicide = false;
        Blackboard.PreviousDamageParcel = Combat.DamageParcel.NoneDamageParcel;
        Analytics.Resurrections++;

        foreach (var variation in _def.CharacterVariations)
            if (variation.IsDefault) SetVariation(variation, 0);

        // Activated before the default brain is started below, so the brain enters on an active
        // object.
        Object.ActiveSelf = true;
        EnableCollision(true);
        if (IsServer)
        {
            // Clears the act left over from death before the brain gets to choose a new one.
            SwitchAct(ActSlotId.None, null, null, null, "Revived");
            ActivateDefaultBrain("Revived", false);
            EvolveOnDeathComponent?.OnRevive();
            if (!keepPowerCharge) _specialCharger.SetCharge(0);
            BuildCommand(CmdRevive).WriteVector2(Position).WriteFloat(angle).Send();
            LevelScene.GameplayEvents.TriggerOnCharacterRevived(this);
        }
        else SetVisible(true);
        if (_healthbar.Exists()) _healthbar.ResetRevive();
    }

    public void ClearImpactsAndRemoteControl()
    {
        Impacts.Clear();
        RemoteControl.Clear();
    }
}
