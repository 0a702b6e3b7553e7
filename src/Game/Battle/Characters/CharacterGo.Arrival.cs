/*
 * Starts a character's arrival, supplies the path and path options for it, and moves a character
 * at once on the server. TriggerArrivalBehaviour applies the activation power and then chooses
 * between the arrival brain and the default one; the path methods decide by the same
 * Blackboard.ArrivalBehaviour. JumpToPosition stands apart from these: it changes the server's
 * copy, clears the fighting state if asked, and sends the new place to the clients.
 */
namespace Game.Battle;

/// How a character comes to where it fights, and how the server puts it somewhere else at once.
public abstract partial class CharacterGo
{
    public void TriggerArrivalBehaviour(string debugReason)
    {
        AssertIsServer();
        // The character is both attacker and target of its own power, which is resolved before any
        // brain starts and even while combat is disabled.
        if (_def.ActivatePower is { } power)
            ((ServerLevelScene)LevelScene).Combat.ResolvePower(new Combat.ResolvePowerParcel(Combat.PowerEffects.Everything)
            {
                Attacker = this, Target = this, AttackerLevel = Level, Power = power, IgnoreCombatDisabled = true,
                Aim = AimResult.Create(Position, Forward, Altitude.FundamentalAltitude, CatchArea.None),
            });

        if (Blackboard.ArrivalBehaviour != Blackboard.ArrivalBehaviourType.None) ActivateBrain(BrainId.Arrival, false, debugReason);
        else ActivateDefaultBrain(debugReason, false);
    }

    public LevelMarkup.PathOptions GetArrivalPathOptions()
    {
        switch (Blackboard.ArrivalBehaviour)
        {
            case Blackboard.ArrivalBehaviourType.None: return LevelMarkup.PathOptions.Default;
            case Blackboard.ArrivalBehaviourType.Spawning: return new LevelMarkup.PathOptions { PathAi = PathAi.Engage };
            case Blackboard.ArrivalBehaviourType.FollowPath:
                // A setup without a path name falls back to the default options, where
                // BuildArrivalPath returns null.
                return string.IsNullOrEmpty(_setup?.arrivalPath)
                    ? LevelMarkup.PathOptions.Default : LevelGo!.LevelMarkup!.GetEnemyPathOptionsFromLevelSetup(_setup.arrivalPath);
            case Blackboard.ArrivalBehaviourType.GetOntoPathfinder:
            case Blackboard.ArrivalBehaviourType.Animate:
            case Blackboard.ArrivalBehaviourType.ReachGroundAltitude:
                return new LevelMarkup.PathOptions { PathAi = PathAi.Ignore };
            default: throw new ArgumentOutOfRangeException(nameof(Blackboard.ArrivalBehaviour), Blackboard.ArrivalBehaviour, null);
        }
    }

    /// <summary>
    /// Just two behaviours have a path to build and the others throw, so the behaviour must be
    /// checked before calling. Null means that no path was found or named.
    /// </summary>
    public PathSequence? BuildArrivalPath() => Blackboard.ArrivalBehaviour switch
    {
        Blackboard.ArrivalBehaviourType.FollowPath =>
            string.IsNullOrEmpty(_setup?.arrivalPath) ? null : LevelGo!.LevelMarkup!.GetEnemyPathFromLevelSetup(_setup.arrivalPath),
        Blackboard.ArrivalBehaviourType.GetOntoPathfinder => BuildPathOntoPathfinder(),
        _ => throw new ArgumentOutOfRangeException(nameof(Blackboard.ArrivalBehaviour), Blackboard.ArrivalBehaviour, null),
    };

    private PathSequence? BuildPathOntoPathfinder()
    {
        var pathfinder = LevelGo!.PathFinder!;
        // Clamping gives the search a start on the grid even if the character stands outside it.
        var from = pathfinder.ClampCoordinate(LevelGo.ToPathFinderTile(Position));
        foreach (var offset in _arrivalPathSearchOffsets)
        {
            pathfinder.TraceLine(from, from + offset, false, out var end, false);
            // The first offset whose line ends on a free tile wins, so the order of the offsets is
            // an order of preference. The path is a straight one of two points, from the exact
            // position to that tile.
            if (!pathfinder.IsBlocked(end)) return new PathSequence([Position, LevelGo.FromPathFinderTile(end)], 0);
        }
        return null;
    }

    /// An angle of -1 keeps the one it has.
    public void JumpToPosition(Vector2 position, bool clearAiState, float angle)
    {
        AssertIsServer();
        Position = position;
        if (clearAiState)
        {
            ((ServerLevelScene)LevelScene).Combat.RemoveAllBookingsBy(this);
            // The brain resolvers let impacts, remote control and an unfinished special ability
            // win over a requested brain, so these are dealt with before the default brain is
            // activated.
            ClearImpactsAndRemoteControl();
            _targetFinder.LoseCurrentTarget("JumpToPosition");
            if (_currentBrain is BrainSpecialAbility special) special.Cancel();
            SideEffectComponent.CancelSideEffects(CombatMaths.SideEffectId.RemoveOnRecall);
            ActivateDefaultBrain("JumpToPosition", true);
        }
        if (angle != -1) SetAngle(angle);

        // Sent whether or not the state was cleared. The angle goes out as it came, so -1 reaches
        // the clients too.
        var command = BuildCommand(CmdSetPosition);
        command.WriteVector2(position).WriteFloat(angle).Send();
    }
}
