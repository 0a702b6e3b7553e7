namespace Game.Battle;

public sealed partial class UserActivityTimer
{
    public float ScaledTimeSinceLastAction => _scaledTimeSinceLastAction;
    public float UnscaledTimeSinceLastAction => _unscaledTimeSinceLastAction;
    public float ScaledTimeSinceLastInteraction => MathF.Min(_scaledTimeSinceLastAction, _scaledTimeSinceLastScreenTouch);
}
