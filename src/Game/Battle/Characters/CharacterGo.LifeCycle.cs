/*
 * Switches a character on, resets it between rooms and takes it apart at the end. Activate wakes a
 * sleeping character and, on the server, sends the command that activates it for others.
 * CleanBeforeDestroy ends the running act and gives back passives, and OnDestroyed then leaves the
 * control group and the renderer. EnableCollision is called from several of these steps and keeps
 * a flag so that the circle is added and removed once.
 */
namespace Game.Battle;

/// A character enters the battle, moves on to the next room, and leaves.
public abstract partial class CharacterGo
{
    protected override void OnFirstFrame() => _hasStarted = true;

    public void EnableCollision(bool enable)
    {
        // A character with a distance field stamp has no circle in the collision world. For the
        // others a repeated call does nothing, so callers need not know the present state.
        if (_def.DistanceFieldStamp is not null || enable == _collisionAddedGuard) return;
        _collisionAddedGuard = enable;
        // Adding needs a level. At removal the level may be gone already, and then only the flag
        // changes.
        if (enable) LevelGo!.Collision.AddCircle(_collision);
        else if (LevelGo.Exists()) LevelGo.Collision.RemoveCircle(_collision);
    }

    public void CacheInitialStats()
    {
        AssertIsServer();
        CalculateMaxHitpoints(out float maxHitpoints, out _);
        Blackboard.InitialMaxHitpoints = maxHitpoints;
    }

    public void OnServerReady()
    {
        AssertIsServer();
        if (HasRegularAttack()) _targetFinder.Setup();
    }

    public void ActivateDeactivatedTileActiveBooleanFlag() => Blackboard.IsActiveInTiled = true;

    /// For a character that was spawned asleep.
    public void Activate(string debugReason)
    {
        // Both flags must be set, so whichever condition comes last has to be followed by a call.
        // An object that is already active is left alone.
        if (!Blackboard.IsActiveForEncounter || !Blackboard.IsActiveInTiled || Object.ActiveSelf) return;
        _hasBeenLateActivated = true;
        Object.ActiveSelf = true;

        if (IsServer)
        {
            if (_alive == AliveState.Alive)
            {
                // With an arrival behaviour the circle is not added here, before that behaviour is
                // triggered.
                if (Blackboard.ArrivalBehaviour == Blackboard.ArrivalBehaviourType.None) EnableCollision(true);
                TriggerArrivalBehaviour("late activation");
            }
            BuildCommand(CmdActivate).Send();
        }
        else
        {
            EnableCollision(true);
            TriggerAppearAffect();
        }
    }

    public void SetVisualVariantSkin(string skin) => _visualVariantSkin = skin;

    public void ResetForNewRoom()
    {
        AssertIsServer();
        SideEffectComponent.ClearAllSideEffects("Reset for new room");
        _currentAct?.Cancel();
        Timers?.Reset();
        _targetFinder.Clear();
        // The timer starts full, so a character that stands still books its cells for good at the
        // next tick instead of waiting again.
        _permanentOccupancyTimer = TIME_NOT_MOVING_FOR_PERMANENT_OCCUPANCY;
        Blackboard.HasMovedFromInitialPosition = false;
        _attackRecoveryTime = 0;
    }

    public override void CleanBeforeDestroy(bool willDestroy)
    {
        if (_currentAct is { Ended: false } act) act.End();
        RemoveMagicInstances(false);
        EnableCollision(false);
        if (!willDestroy) return;

        foreach (var (passive, _, _) in _assignedTempPassives) RemoveForGood(passive);
        _assignedTempPassives.Clear();
        // RemovePassive takes entries out of this list, so the loop runs over a copy.
        foreach (var passive in Blackboard.AssignedPassives.ToArray()) RemoveForGood(passive);
    }

    /// What can't be taken off goes with the character.
    private void RemoveForGood(PassiveDef passive)
    {
        if (CanBeRemoved(passive)) RemovePassive(passive);
    }

    protected override void OnDestroyed()
    {
        // Without a definition there is nothing to undo.
        if (_def is null) return;
        EnableCollision(false);
        GetOwningControlGroup()?.RemoveCharacter(this);
        _charRender?.OnDestroy();
    }
}
