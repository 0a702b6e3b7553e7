/*
 * Turns the commands of a cut into runners and gives them what they share: blackboard, level and
 * team mask. MiniCutPlayer makes all runners first, then calls Run, and Update once a step until
 * IsDone. An instant command overrides Run alone.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle.MiniCuts;

/// Runs one command of a cut. The base is done at once.
public abstract class CommandRunnerBase
{
    /// <summary>
    /// Set by Make after construction, so a runner's constructor cannot use these three.
    /// </summary>
    protected Blackboard _blackboard = null!;
    protected IMiniCutLevel _levelGo = null!;
    protected TeamId _teamMask;

    public static CommandRunnerBase Make(CommandContainerDef container, Blackboard blackboard, IMiniCutLevel level, TeamId teamMask,
        Action<EventCmdDef> customEvents)
    {
        // Null matches none of the types, so an empty container ends in the exception.
        CommandRunnerBase runner = container.Command switch
        {
            PlayCharacterAnimationCmdDef cmd => new CmdCharacterAnimationRunner(cmd),
            StartVfxCmdDef cmd => new CmdStartVfxRunner(cmd),
            StopVfxCmdDef cmd => new CmdStopVfxRunner(cmd),
            SetCharacterVisibleCmdDef cmd => new CmdSetCharacterVisibleRunner(cmd),
            DelayCmdDef cmd => new CmdDelayRunner(cmd),
            CharacterMovementCmdDef cmd => new CmdCharacterMovementRunner(cmd),
            SkeletalAnimCmdDef cmd => new CmdSkeletalAnimRunner(cmd),
            EventCmdDef cmd => new CmdCustomEventRunner(cmd, customEvents),
            _ => throw new NotImplementedException($"MiniCut {blackboard.Def.Id} has a container without a command."),
        };
        (runner._blackboard, runner._levelGo, runner._teamMask) = (blackboard, level, teamMask);
        return runner;
    }

    /// Clients wait here for the server.
    public virtual bool SyncPoint => false;
    public virtual bool IsDone() => true;
    public virtual void Run() { }
    /// <summary>
    /// Can follow a Run of the same command, since MiniCutPlayer.Stop spools from the current one
    /// on.
    /// </summary>
    public virtual void RunToEnd() => Run();
    public virtual void Update(float dt) { }

    protected List<IMiniCutActor> GetActors(ActorFilterDef filterDef)
    {
        var candidates = filterDef.Filter switch
        {
            ActorFilterDef.FilterType.Everyone => _levelGo.Characters.Where(character => character.IsActiveAndNotDead),
            ActorFilterDef.FilterType.Heroes => _levelGo.Heroes,
            _ => throw new ArgumentException($"{filterDef.Filter} is no filter for actors.", nameof(filterDef)),
        };
        // A list of its own, so a later change to the registry does not disturb the caller's loop.
        return [.. candidates.Where(actor =>
            IsTeamInMask(actor.Team, _teamMask) && (string.IsNullOrWhiteSpace(filterDef.Name) || actor.Name == filterDef.Name))];
    }

    /// Makes an actor ready for a part, unless it has something better to do.
    protected bool TryTake(IMiniCutActor actor)
    {
        if (!actor.IsActiveAndNotDead || actor.IsRunningSpecialAbility) return false;
        // With AiToggle.Disabled the player has grabbed the characters at the start, so one that
        // is free now is not taken.
        if (_blackboard.Def.CharacterAi == MiniCutDef.AiToggle.Full && !actor.IsInMiniCut) actor.GrabForMinicut(_blackboard.Def.Id);
        return actor.IsInMiniCut;
    }
}
