/*
 * Builds the addresses of map images, icons and character sprites from names, so the patterns here
 * must match how the assets are addressed.
 */
using Proto;
using StatType = Game.Client.StatsOutputTools.StatsOutputData.StatType;

namespace Game.Floor;

public static partial class Globals
{
    public static string GetAreaMapImageAddress(string mapName) => "WorldMap/AreaMaps/" + WithPng(mapName);

    /// <summary>
    /// Drops Png from the name before using it as the entry inside the atlas.
    /// </summary>
    public static string GetAreaIconAddress(string name) => $"AreaIcons[{name.Replace(Png, "")}]";

    public static string GetEventMapImageAddress(string name) => "Events/Maps/" + WithPng(name);

    /// <summary>
    /// With lowRes and the atlas Battle, the address starts with "Low/Battle/".
    /// </summary>
    public static string GetCharacterSpritesAddress(CharacterTypeId typeId, string atlasName, bool lowRes) =>
        $"{(lowRes ? "Low" : "High")}/{atlasName}/{typeId}_sprites";

    public static string GetStatBonusSpriteAddress(StatType statType) => GetCharacterPassiveSpriteAddress(IconOf(statType));
}
