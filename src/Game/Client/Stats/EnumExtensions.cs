/*
 * Lets an enumeration value be asked directly for its hero definition, character asset or display
 * colour, by forwarding to the world data or by a fixed switch.
 */
using Game.Battle;
using Proto;
using Proto.Config;

namespace Game.Client;

/// What screens know by the value of an enumeration: records, definitions, the player's own, and colours.
public static partial class EnumExtensions
{
    public static Hero? GetHeroDef(this CharacterTypeId id) => World.GetHeroDef(id);
    /// <summary>
    /// Null when the assets have no Instance, as well as when the lookup finds nothing.
    /// </summary>
    public static CharacterAsset? GetHeroCharacterAsset(this CharacterTypeId id) => NewCharacterAssets.Instance?.GetCharacterAsset(id, true);

    /// <summary>
    /// Common differs from the fallback only in its fourth component, 153 instead of 255.
    /// </summary>
    public static Color32 GetRarityColor(this Rarity rarity) => rarity switch
    {
        Rarity.Common => new Color32(255, 255, 255, 153),
        Rarity.Rare => new Color32(254, 201, 69, 255),
        Rarity.Epic => new Color32(227, 63, 236, 255),
        _ => new Color32(255, 255, 255, 255),
    };

    /// <summary>
    /// Neutral has no case and gets the fallback white.
    /// </summary>
    public static Color32 GetElementalColor(this ElementalType element) => element switch
    {
        ElementalType.Air => new Color32(166, 214, 224, 255),
        ElementalType.Mirethal => new Color32(59, 62, 70, 255),
        ElementalType.Earth => new Color32(101, 178, 76, 255),
        ElementalType.Fire => new Color32(204, 11, 5, 255),
        ElementalType.Aether => new Color32(253, 243, 114, 255),
        ElementalType.Water => new Color32(81, 114, 210, 255),
        _ => new Color32(255, 255, 255, 255),
    };
}
