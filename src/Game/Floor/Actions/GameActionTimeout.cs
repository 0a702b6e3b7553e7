namespace Game.Floor;

/// Counts down whatever the game's speed is.
public sealed class GameActionTimeout : GameActionBase
{
    private float _timeout;

    public GameActionTimeout(float timeout) => (_timeout, PrettyName) = (timeout, "Timeout");

    public override void OnStart() { }
    public override bool OnTick() => (_timeout -= Clock.UnscaledDelta) > 0;
}
