namespace Game.Client;

/// The base of the battle interface's elements: shown unless somebody wants it hidden.
public abstract class LevelUiBase : Component
{
    public virtual void PropagateVisibilityFromMaster(bool visible) => Object.ActiveSelf = visible;
}
