namespace Game.Meta;

public abstract partial class BaseTimedBanner
{
    /// For developers: forces a state by its number.
    public void DebugSetState(int state) => ChangeState((ModeState)state);
}
