namespace Game.Battle;

/// Tells whether anybody plays. Humans always count as inactive.
public sealed class UserActivityCounter
{
    public void CountAction() { }
    public bool WasUserActive() => false;
}

/// How long ago the user last did something. Seconds.
public sealed partial class UserActivityTimer(PlayerGo player)
{
    private readonly PlayerGo _player = player;

    public float ScaledTimeSinceLastAction => 0;
    public float UnscaledTimeSinceLastAction => 0;
    public float ScaledTimeSinceLastInteraction => 0;
    public float UnscaledTimeSinceLastInteraction => 0;
    public void OnAction() { }
    public void Update() { }
}
