/*
 * Turns elements and side effects into the addresses of their icons. Element sprites get their
 * name from the element and the token type, inside one shared atlas, while side effects are looked
 * up in a table built once from SideEffectKind.All.
 */
using Game.Battle;
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Floor;

/// The signs of elements and of what ails a character.
public static partial class Globals
{
    private static readonly Dictionary<ElementalType, string> ElementNames = new()
    {
        [ElementalType.Air] = "air", [ElementalType.Mirethal] = "dark", [ElementalType.Earth] = "earth",
        [ElementalType.Fire] = "fire", [ElementalType.Aether] = "aether", [ElementalType.Water] = "water",
    };

    public static string GetElementSpriteAddressByType(ElementalType elementalType, TokenType tokenType)
    {
        // Null marks a token type that has no sprite of its own. That, or an element missing from
        // ElementNames, leads to the plain frame; Fire with PureEssence gives
        // element_fire_Essences_Pure.
        string? ending = tokenType switch { TokenType.Essence => "", TokenType.PureEssence => "_Essences_Pure", TokenType.PrimalEssence => "_Essences_Primal",
            _ => null };
        string sprite = ending is not null && ElementNames.TryGetValue(elementalType, out var name) ? $"element_{name}{ending}" : "element_frame";
        return $"{ELEMENTS_ATLAS}[{sprite}]";
    }

    private static readonly (SideEffectId Effect, string Address)[] _sideEffectIconAddresses =
        [.. SideEffectKind.All.Where(known => known.Value.Icon.Length > 0).Select(known => (known.Key, known.Value.Icon))];

    /// One icon for an effect that has its own; those of its parts for several at once, when asked.
    public static void GetSideEffectIcons(SideEffectId sideEffectId, List<string> addresses, bool tryDeduceIcon)
    {
        addresses.Clear();
        // HasFlag finds each known effect whose bits are all in the id, so an id made of two
        // effects yields both icons when tryDeduceIcon is set. Without it, only an exact match
        // counts. The list is the caller's, and it stays empty when nothing matches.
        foreach (var (effect, address) in _sideEffectIconAddresses)
            if (effect == sideEffectId || tryDeduceIcon && sideEffectId.HasFlag(effect)) addresses.Add(address);
    }
}
