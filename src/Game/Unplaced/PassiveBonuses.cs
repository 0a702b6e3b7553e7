namespace Game.Battle;

public sealed partial class PassiveBonuses
{
    /// How many passives acted since the last call.
    public int ConsumePassivesTriggered()
    {
        int count = _passivesTriggered;
        _passivesTriggered = 0;
        return count;
    }
}
