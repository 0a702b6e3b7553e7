/*
 * Starts acts on command from outside while the blackboard flag is up, and asks for the default
 * brain once it drops.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Plays what the level's ambient animations ask for.
public sealed class BrainAmbientAnimations(CharacterGo character) : BrainBase(character, BrainId.AmbientAnimations)
{
    public sealed record Command(ActSlotId Act, ActParameters? ActParams);

    private Command? _currentCommand;

    /// <summary>
    /// Stays true from IssueCommand until the brain is left, even when the act has ended before
    /// that.
    /// </summary>
    public bool IsRunningCommand() => _currentCommand is not null;

    public void IssueCommand(Command command)
    {
        _currentCommand = command;
        _character.StartAct(command.Act, command.ActParams, "ambient animations");
    }

    public override void OnLeaveState() => _currentCommand = null;

    public override void Tick()
    {
        if (!_character.Blackboard.PlayingAmbientAnimations) RequestDefault("ambient animations deactivated");
    }
}
