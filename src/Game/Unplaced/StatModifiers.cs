/*
 * Registers a new additive entry under the given modifier type.
 */
namespace Game.Battle;

public sealed partial class StatModifiers<ModifierType, SourceType>
{
    public void RegisterIncrement(ModifierType type) => Register(type, new StatModEntryAdd<SourceType>());
}
