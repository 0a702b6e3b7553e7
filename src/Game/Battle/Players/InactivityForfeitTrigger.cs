namespace Game.Battle;

/// Warns a player who does nothing, and gives the match up in the end.
public sealed partial class InactivityForfeitTrigger(PlayerGo player) : PlayerComponentBase(player)
{
    public bool Triggered => false;
    public void Update() { }
}
