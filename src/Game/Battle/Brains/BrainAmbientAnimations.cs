using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Plays what the level's ambient animations ask for.
public sealed class BrainAmbientAnimations : BrainBase
{
    public BrainAmbientAnimations(CharacterGo character) : base(character, BrainId.AmbientAnimations) => _enableTargetFinder = true;

    public sealed record Command(ActSlotId Act, ActParameters? ActParams);

    public void IssueCommand(Command command) => throw new NotImplementedException();
    public bool IsRunningCommand() => throw new NotImplementedException();
}
