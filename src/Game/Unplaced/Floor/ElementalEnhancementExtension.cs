using Proto;

namespace Game.Floor;

/// Elements that make a character stronger.
public static class ElementalEnhancementExtension
{
    public static bool IsEmpty(this ElementalEnhancement elementalEnhancement) =>
        elementalEnhancement is { StrongPresence.Count: 0, SuperiorPresence.Count: 0 };
}
