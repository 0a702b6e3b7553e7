/*
 * Finds tables, keys and texts for values of the game's data. Some keys are built from the
 * lower-cased name of an enum value, so renaming that value changes which entry is looked up;
 * others come from a switch, a product's title or the quest config. The clan type and role methods
 * give entry names as plain strings, and TextOf turns such a name into text from the general
 * table.
 */
using Game.Ui;
using Proto;
using Proto.GameData.Features;
using Proto.GameData.Quests;
using Proto.Ui;
using Proto.Vantor;
using static Game.Floor.LocalizationEntries;

namespace Game.Floor;

/// Tables and entries that follow from the name of a value.
public static partial class LocalizationGlobals
{
    /// <summary>
    /// Tries the wanted table, then the fallback, then the general texts, so two unknown values
    /// still give a table.
    /// </summary>
    public static string GetTable(LocalizationTable table, LocalizationTable fallback) => TableOf(table) ?? TableOf(fallback) ?? LOC_GENERAL_TEXTS;

    /// <summary>
    /// An unknown value gives null and not the general table, because GetTable must still be able
    /// to try the fallback.
    /// </summary>
    private static string? TableOf(LocalizationTable table) => table switch
    {
        LocalizationTable.General => LocalizationEntries.LOC_GENERAL_TEXTS,
        LocalizationTable.Metagame => LocalizationEntries.LOC_METAGAME_TEXTS,
        LocalizationTable.Dialogue => LOC_DIALOGUE_TEXTS,
        LocalizationTable.Story => LOC_STORY_TEXTS,
        LocalizationTable.Tutorial => LocalizationEntries.LOC_TUTORIAL_TEXTS,
        LocalizationTable.Almanac => LOC_ALMANAC_TEXTS,
        _ => null,
    };

    public static LocalizedKey GetLocalizedKey(ShopProductV2 product) => MetaGame(product.Title);
    public static LocalizedKey GetLocalizedPlayerName(string key) => MetaGame(key);
    public static LocalizedKey GetHeroSkinTitle(HeroSkinId skinId) => General($"skin:{skinId.ToString().ToLowerInvariant()}_title");
    public static LocalizedKey GetHeroSkinDescription(HeroSkinId skinId) => General($"skin:{skinId.ToString().ToLowerInvariant()}_desc");

    /// <summary>
    /// The exclamation marks check nothing at run time, so the game data and its quest config have
    /// to be loaded before this is called.
    /// </summary>
    public static TextRef GetQuestGoalLocalizedKey(QuestType type) => Rozaru.GameData.Get()!.QuestConfig!.Wrapper!.GetTextRef(type);

    public static LocalizedKey GetLocalizedKeyForQuestCount(CharacterTrait characterTrait, int count) =>
        MetaGame("que:trait_" + characterTrait.ToString().ToLowerInvariant()).CopyWithArguments(count);

    /// <summary>
    /// Gives the name of the entry, not its text; GetLocalizedClanType does the lookup.
    /// </summary>
    public static string GetClanTypeLocalizedKey(ClanType clanType) => clanType switch
    {
        ClanType.Open => "ui:clan_open",
        ClanType.Closed => "ui:clan_closed",
        _ => "",
    };

    public static string GetClanRoleLocalizedKey(ClanMemberRole role) => role switch
    {
        ClanMemberRole.NotMember => "ui:clan_role_not_member",
        ClanMemberRole.Member => "ui:clan_role_member",
        ClanMemberRole.Elder => "ui:clan_role_elder",
        ClanMemberRole.CoLeader => "ui:clan_role_co_leader",
        ClanMemberRole.Leader => "ui:clan_role_leader",
        ClanMemberRole.Novice => "ui:clan_role_novice",
        ClanMemberRole.Captain => "ui:clan_role_captain",
        _ => "",
    };

    public static string GetLocalizedClanType(ClanType clanType) => TextOf(GetClanTypeLocalizedKey(clanType));

    /// <summary>
    /// An entry without characters isn't looked up and comes back as empty text.
    /// </summary>
    private static string TextOf(string entry) => entry.Length == 0 ? "" : Engine.Texts.Get(LOC_GENERAL_TEXTS, entry);
    public static void ShowFeatureComingSoonToast(FeatureId featureId, string id) => ShowFeatureToast(MSG_FEATURE_COMING_SOON, featureId, id);

    /// <summary>
    /// If the features aren't loaded or have no name for this one, the toast is still asked for,
    /// with null as its argument.
    /// </summary>
    private static void ShowFeatureToast(LocalizedKey text, FeatureId featureId, string id) =>
        TolvenarkFloatingTextManager.ShowToastText(id, text, Rozaru.Features.Get()?.GetFeatureNameLocalizedKey(featureId)?.GetLocalizedString());
}
