/*
 * Builds the text keys that card code asks for, all of them in the GeneralTexts table: fixed
 * entries as fields, rarity and skin entries from a prefix joined to the value asked for.
 */
using Proto;

namespace Game.Meta;

/// Stands in until the texts and addresses land.
internal static class CardShim
{
    private static LocalizedKey Key(string entry) => new("GeneralTexts", entry);
    public static readonly LocalizedKey EMPTY = Key("empty"), UI_RARITY_HERO_WITH_NAME = Key("ui:rarity_hero_with_name"), UI_RARITY_SPELL_WITH_NAME = Key("ui:rarity_spell_with_name"),
        UI_LEVEL_NUMBER = Key("ui:level_number"), UI_LEVEL_NUMBER_PLUS = Key("ui:level_number_plus"), UI_LEVEL_BOOST_NUMBER = Key("ui:level_boost_number"),
        UI_ICON_TITLE = Key("ui:icon_title"), UI_ICON_FRAME_TITLE = Key("ui:icon_frame_title"), UI_HERO_SKIN_FULL_NAME = Key("ui:hero_skin_full_name"),
        UI_YOUR_TIMED_CURRENCY = Key("ui:your_timed_currency");
    /// <summary>
    /// Rarity.Epic gives "rarity:epic". The key comes from the name of the enum member, so renaming
    /// one changes the key, and the invariant lowering keeps it the same in every system language.
    /// </summary>
    public static LocalizedKey GetLocalizedKey(Rarity rarity) => Key("rarity:" + rarity.ToString().ToLowerInvariant());
    public static LocalizedKey GetHeroSkinTitle(HeroSkinId skin) => Key("skin:" + skin);
    public static string GetChestSpriteAddressById(string id) => "";
    public static string GetPlayerIconAddress(PlayerIconEnum icon) => "";
    public static string GetPlayerIconFrameAddress(PlayerIconFrameEnum icon) => "";
}
