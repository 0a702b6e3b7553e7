namespace Game.Battle;

/// A definition that upgrades change: never the authored one, always a clone.
public interface IModdableDef
{
    public enum ModType { Override, ModifyMultiplicative, ModifyAdditive }

    /// The values that an upgrade imposes on a definition.
    [ReadElsewhere]
    public interface IModDef;

    /// A shallow copy; what it holds stays shared.
    IModdableDef Clone();

    /// Ignores the mods of other definitions, and none.
    void Modify(IModDef? mod, ModType type);
}
