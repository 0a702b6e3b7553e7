namespace Game.Battle;

/// Stands still as long as something outside has the character in its hand.
public sealed partial class ImpactAct(CharacterGo character) : ActBase(character, "Impact", null)
{
    public override bool IsDone() => false;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _character.SelectPose(CharacterGo.LogicalPose.Idle, 1, false);
    }
}
