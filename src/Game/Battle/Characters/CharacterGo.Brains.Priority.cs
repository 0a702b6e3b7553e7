/*
 * Decides which brain runs when one is requested. PickDefaultBrainResolutionStrategy picks a
 * resolver by the kind of character, and each resolver is a ladder of early returns in which the
 * first match wins, so the order of the lines is the priority. Most steps test both the request
 * and the matching state, which keeps a brain in place while its state lasts, whatever else is
 * asked for. The resolvers only read state and return an id; they activate nothing.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What a brain asks for is not always what runs: death, flight, falls and crowd control come first.
public abstract partial class CharacterGo
{
    public delegate BrainId ResolveBrainPriority(BrainId requestedBrain);

    public ResolveBrainPriority PickDefaultBrainResolutionStrategy()
    {
        // Tested before the archetype, so it holds for buildings as well, but not for characters
        // under a player's control.
        if (_def.OnlyPerformAttacks && !_isPlayerControlled) return ResolveBrainPriorityOnlyPerformAttacks;
        // A building with a regular attack, in its definition or from elsewhere, is treated like
        // an enemy. For characters, player control is tested before the summon's team.
        return ArcheType switch
        {
            ArcheType.Building => _def.RegularAttack is not null || HasRegularAttack() ? ResolveBrainPriorityEnemy : ResolveBrainPriorityTurnip,
            ArcheType.Character =>
                _isPlayerControlled ? ResolveBrainPriorityHero : IsPlayerSummon() ? ResolveBrainPriorityPlayerSummon : ResolveBrainPriorityEnemy,
            _ => throw new ArgumentOutOfRangeException(nameof(ArcheType), ArcheType, "No brains belong to it."),
        };
    }

    public BrainBase PickAppropriateFightingBrain() => new BrainGridBasedFighting(this);

    /// <summary>
    /// For heroes under a player's control. One picked up in the middle of a special ability gets
    /// PickUp, because that step stands above the check for a running ability.
    /// </summary>
    public BrainId ResolveBrainPriorityHero(BrainId requestedBrain)
    {
        if (requestedBrain == BrainId.BrainDebug || _isDebuggingBrain) return BrainId.BrainDebug;
        if (requestedBrain == BrainId.Death || IsDead()) return BrainId.Death;
        if (requestedBrain == BrainId.Slingshot || Blackboard.BeingSlingshot) return BrainId.Slingshot;
        if (requestedBrain == BrainId.PickUp || Blackboard.BeingPickedUp) return BrainId.PickUp;
        if (requestedBrain == BrainId.Falling || Altitude.IsFalling) return BrainId.Falling;
        // Must stand above the next line, which would turn every request made during a minicut
        // into MiniCutActor.
        if (requestedBrain == BrainId.SpecialAbility && IsInMinicut()) return BrainId.SpecialAbility;
        if (requestedBrain == BrainId.MiniCutActor || IsInMinicut()) return BrainId.MiniCutActor;
        // A special ability or transformation under way stands above external influences and the
        // pause, so a hero hit by crowd control finishes it first.
        if (IsBusyWith(BrainId.SpecialAbility)) return BrainId.SpecialAbility;
        if (IsBusyWith(BrainId.Transform)) return BrainId.Transform;
        if (requestedBrain == BrainId.ExternalInfluence || ShouldHandleExternalInfluences()) return BrainId.ExternalInfluence;
        if (requestedBrain == BrainId.AmbientAnimations || Blackboard.PlayingAmbientAnimations) return BrainId.AmbientAnimations;
        if (IsAiPaused) return BrainId.Turnip;
        // These requests are granted even without a target.
        if (requestedBrain is BrainId.Fighting or BrainId.SpecialAbility or BrainId.Transform or BrainId.PassiveAbility) return requestedBrain;
        // Anything else, such as Idle, gives way to Fighting as soon as there is a target.
        return _targetFinder.HasAnyTargetsInHierarchy() ? BrainId.Fighting : requestedBrain;
    }

    public BrainId ResolveBrainPriorityPlayerSummon(BrainId requestedBrain) => ResolveWithoutPlayer(requestedBrain, mayRest: false);
    public BrainId ResolveBrainPriorityEnemy(BrainId requestedBrain) => ResolveWithoutPlayer(requestedBrain, mayRest: true);

    /// <summary>
    /// Shared by summons and enemies, who differ only in mayRest. Unlike a hero they have an
    /// arrival, which stays above falling and external influences until its brain is done.
    /// </summary>
    private BrainId ResolveWithoutPlayer(BrainId requestedBrain, bool mayRest)
    {
        if (requestedBrain == BrainId.BrainDebug || _isDebuggingBrain) return BrainId.BrainDebug;
        if (requestedBrain == BrainId.Death || IsDead()) return BrainId.Death;
        if (requestedBrain == BrainId.Slingshot || Blackboard.BeingSlingshot) return BrainId.Slingshot;
        if (requestedBrain == BrainId.PickUp || Blackboard.BeingPickedUp) return BrainId.PickUp;
        if (requestedBrain == BrainId.MiniCutActor || IsInMinicut()) return BrainId.MiniCutActor;
        if (requestedBrain == BrainId.Arrival || IsBusyWith(BrainId.Arrival)) return BrainId.Arrival;
        if (requestedBrain == BrainId.Falling || Altitude.IsFalling) return BrainId.Falling;
        if (requestedBrain == BrainId.ExternalInfluence || ShouldHandleExternalInfluences()) return BrainId.ExternalInfluence;
        if (requestedBrain == BrainId.AmbientAnimations || Blackboard.PlayingAmbientAnimations) return BrainId.AmbientAnimations;
        if (IsAiPaused) return _defaultBrain == BrainId.Sleeping ? BrainId.Sleeping : BrainId.Turnip;      // nobody has woken him yet
        // Stands below external influences and the pause, the reverse of the hero's order: crowd
        // control or a pause takes an enemy out of its special ability.
        if (IsBusyWith(BrainId.SpecialAbility)) return BrainId.SpecialAbility;
        if (requestedBrain is BrainId.Fighting or BrainId.SpecialAbility or BrainId.Transform or BrainId.PassiveAbility) return requestedBrain;
        // An enemy asked for Turnip gets it even with targets about. A summon falls through and
        // fights if it has one.
        if (mayRest && requestedBrain == BrainId.Turnip) return requestedBrain;
        return _targetFinder.HasAnyTargetsInHierarchy() ? BrainId.Fighting : requestedBrain;
    }

    /// For buildings that don't attack.
    public BrainId ResolveBrainPriorityTurnip(BrainId requestedBrain)
    {
        // There are no steps for targets, abilities or being picked up here, so a request that
        // nothing overrides is returned as it came.
        if (requestedBrain == BrainId.BrainDebug || _isDebuggingBrain) return BrainId.BrainDebug;
        if (requestedBrain == BrainId.Death || IsDead()) return BrainId.Death;
        if (requestedBrain == BrainId.MiniCutActor || IsInMinicut()) return BrainId.MiniCutActor;
        if (requestedBrain == BrainId.Falling || Altitude.IsFalling) return BrainId.Falling;
        if (requestedBrain == BrainId.ExternalInfluence || ShouldHandleExternalInfluences()) return BrainId.ExternalInfluence;
        return IsAiPaused ? BrainId.Turnip : requestedBrain;
    }

    /// <summary>
    /// The request matters only for the upper steps. Whatever else is asked for, the answer is
    /// StagedFight, or Turnip during a pause.
    /// </summary>
    public BrainId ResolveBrainPriorityStagedFight(BrainId requestedBrain)
    {
        if (requestedBrain == BrainId.BrainDebug || _isDebuggingBrain) return BrainId.BrainDebug;
        if (requestedBrain == BrainId.Death || IsDead()) return BrainId.Death;
        if (requestedBrain == BrainId.MiniCutActor || IsInMinicut()) return BrainId.MiniCutActor;
        if (requestedBrain == BrainId.ExternalInfluence || ShouldHandleExternalInfluences()) return BrainId.ExternalInfluence;
        return IsAiPaused ? BrainId.Turnip : BrainId.StagedFight;
    }

    /// <summary>
    /// Has no target check at the end, so a request is never turned into Fighting because an enemy
    /// is near.
    /// </summary>
    public BrainId ResolveBrainPriorityOnlyPerformAttacks(BrainId requestedBrain)
    {
        if (requestedBrain == BrainId.BrainDebug || _isDebuggingBrain) return BrainId.BrainDebug;
        if (requestedBrain == BrainId.Death || IsDead()) return BrainId.Death;
        if (requestedBrain == BrainId.MiniCutActor || IsInMinicut()) return BrainId.MiniCutActor;
        if (requestedBrain == BrainId.Arrival || IsBusyWith(BrainId.Arrival)) return BrainId.Arrival;
        if (requestedBrain == BrainId.ExternalInfluence || ShouldHandleExternalInfluences()) return BrainId.ExternalInfluence;
        return IsAiPaused ? BrainId.Turnip : requestedBrain;
    }

    /// <summary>
    /// Without a current brain, or once it reports that it is done, the character isn't busy and
    /// lower steps get their turn.
    /// </summary>
    private bool IsBusyWith(BrainId id) => _currentBrain is { } brain && brain.Id == id && !brain.IsDone();
    /// <summary>
    /// Without a level the comparison with true fails and nothing is paused.
    /// </summary>
    private bool IsAiPaused => LevelGo?.ShouldAiBePaused() == true;

    /// One of the enemies' teams, which belongs to a player of this battle.
    public bool IsPlayerSummon() =>
        IsTeamInMask(_teamId, TeamId.AllEnemies) && LevelGo?.GameMode is { } mode
        && mode.GetOwnerPlayerTeam(_teamId) is var owner && owner != TeamId.None && mode.DoesPlayerTeamExist(owner);

    /// <summary>
    /// The assertion binds the resolvers to the server as well, since each of them calls this
    /// unless an earlier step has answered.
    /// </summary>
    public bool ShouldHandleExternalInfluences()
    {
        AssertIsServer();
        // A pull counts only if it constrains the character; crowd control, impacts and remote
        // control count whenever present.
        return _alive == AliveState.Alive
            && (Has(SideEffectId.CrowdControl) || Impacts.HasImpacts || Pulls.HasConstrainingPull() || RemoteControl.IsRemoteControlled);
    }
}
