namespace Game.Floor;

/// Calls back, and is done.
public sealed class GameActionCallback(Action<GameActionBase> cb) : GameActionBase
{
    public override void OnStart() => cb(this);
    public override bool OnTick() => false;
}
