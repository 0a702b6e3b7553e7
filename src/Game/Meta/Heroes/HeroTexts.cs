/*
 * Holds the localization keys for hero texts, all built by one helper.
 */
using Game.Floor;

namespace Game.Meta;

/// The texts that only the pages of heroes and spells have.
internal static class HeroTexts
{
    public static readonly LocalizedKey
        StillMissing = Key("missing"), LevelsTo = Key("levels_to"), RoomToGrow = Key("room_to_grow"), Story = Key("story"), Look = Key("look"), Power = Key("power"), LevelUp = Key("level_up"), RankUp = Key("rank_up"), Worn = Key("worn"), Experience = Key("experience"), FirstCard = Key("first_card"), Joins = Key("joins"), Lovely = Key("lovely");

    /// <summary>
    /// Adds the common prefix: "levels_to" becomes the entry "menu:hero_levels_to" in the table
    /// "MenuTexts".
    /// </summary>
    private static LocalizedKey Key(string entry) => new("MenuTexts", "menu:hero_" + entry);
}
