namespace Game.Battle;

/// Puts a newcomer onto the ground, or onto the scaffolds that stand there.
public sealed class ReachGroundAct(CharacterGo character) : ActBase(character, "ReachGround", null)
{
    public override bool IsDone() => true;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        if (!IsServer || _character.LevelGo is not { } level) return;

        if (level.ScaffoldStacks?.GetStackAt(_character.GridSpacePosition) is { IsStanding: true } stack) stack.AddCharacterOnTop(_character, true);
        else _character.Altitude.SetAltitude(level.ResolveWorldPosToAltitude(_character.Position), false, "reach ground act");
    }
}
