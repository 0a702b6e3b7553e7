namespace Game.Floor;

/// Battles are started by actions that the battle flow makes itself; this one has no steps.
public sealed class StartLevelAction : GameActionBase
{
    public override void OnStart() { }
    public override bool OnTick() => false;
}
