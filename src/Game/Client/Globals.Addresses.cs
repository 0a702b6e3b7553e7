/*
 * Builds the addresses under which the client asks for its pictures; nothing is loaded here, nor
 * is it checked that a picture exists. Two shapes prevail: a path that ends in ".png", and
 * "Atlas[sprite]" for a sprite inside an atlas. Some methods work on their argument alone, while
 * those for player icons, frames and chest ids first look up a definition. What comes back on
 * failure differs: an empty string for player icons and frames, null from the nullable methods, a
 * fallback picture for clan banners and boosts. Callers must test for the kind they use.
 */
using Proto;

namespace Game.Floor;

/// Where the pictures of things lie: a file, or a sprite of an atlas.
public static partial class Globals
{
    /// <summary>
    /// MAIN_MENU_ATLAS and CLANS_BANNERS_ADDRESS are only beginnings, which InMenuAtlas and
    /// GetClanBannerImageAddress complete. Being const, the values are copied into each assembly
    /// that uses them, so after a change those must be built again.
    /// </summary>
    public const string
        ELEMENTS_ATLAS = "Elements&Stones",
        MAIN_MENU_ATLAS = "MainMenu",
        CLANS_BANNERS_ADDRESS = "Clans/BannerIcons",
        INGAME_ENCOUNTER_ADDRESS = "InGame/Encounter",
        NO_CLAN_BANNER_IMAGE_NAME = "no_clan_banner";

    /// <summary>
    /// The two bases lack a file name, the two icons are complete addresses.
    /// GetCheckedSpriteAddress adds the name to a base: "popups/sale" becomes
    /// "LargePopupSprites/sale.png" and "shop/pack_bg_gold" becomes
    /// "Shop/Templates/pack_bg_gold.png", but "shop/a/b" has three parts, fits no pattern and gives
    /// null.
    /// </summary>
    public static readonly string
        POPUPS_ADDRESS_BASE = "LargePopupSprites",
        SHOP_TEMPLATES_ADDRESS_BASE = "Shop/Templates",
        UI_MONTHLY_CARD_ICON = "MainMenu[reward_card_image]",
        UI_FPB_CHEST_CARD_ICON = "MainMenu[chest_reward_image]";

    /// <summary>
    /// One array shared by its readers: readonly fixes the reference, not the elements, so treat
    /// them as read only.
    /// </summary>
    public static readonly string[] ASSET_DOWNLOAD_KEYS = ["download", "Locale", "Locale-en"];

    private const string Png = ".png";

    /// <summary>
    /// Names may come with or without the extension: "summer" and "summer.png" both give
    /// "summer.png". The test minds upper and lower case and finds ".png" anywhere in the name.
    /// </summary>
    private static string WithPng(string name) => name.Contains(Png) ? name : name + Png;
    private static string InMenuAtlas(string sprite) => $"{MAIN_MENU_ATLAS}[{sprite}]";
    public static string GetEventBannerImageAddress(string name) => "Events/Banners/" + WithPng(name);
    public static string GetShopBannerImageAddress(string name) => "Events/ShopBanners/" + WithPng(name);
    /// <summary>
    /// Wants the bare name, unlike the banners that go through WithPng: the extension is added in
    /// each case.
    /// </summary>
    public static string GetExpeditionImageAddress(string art) => $"Expeditions/{art}.png";
    public static string GetBonusCalendarRewardImageAddress(string name) => $"BonusCalendarRewards[{name}]";
    public static string GetBonusCalendarBannerImageAddress(string name) => "NewPlayerBonus/Banners/" + WithPng(name);
    /// <summary>
    /// The file is named after the enum value in lower case, so renaming a value moves its address.
    /// The invariant culture keeps the result the same on devices whose language lowers "I"
    /// differently, as Turkish does.
    /// </summary>
    public static string GetSpeakerPortrait(Dialogue.Types.DialogueSpeaker speaker) => $"DialogueSpeakers/{speaker.ToString().ToLowerInvariant()}.png";
    /// <summary>
    /// A clan without a banner has an empty name here, not null, and gets
    /// "Clans/BannerIcons/no_clan_banner.png".
    /// </summary>
    public static string GetClanBannerImageAddress(string bannerIcon) =>
        $"{CLANS_BANNERS_ADDRESS}/{(bannerIcon.Length > 0 ? bannerIcon : NO_CLAN_BANNER_IMAGE_NAME)}.png";
    public static string GetCharacterPassiveSpriteAddress(string name) => $"PassiveIcons[{name}]";

    /// <summary>
    /// Rarities other than Epic and Rare share the blue one, so a new rarity still gets a picture.
    /// Epic gives "Boosts/booster_button_magenta_bg_01.png".
    /// </summary>
    public static string GetBoostBackgroundSpriteAddress(Rarity rarity) =>
        $"Boosts/booster_button_{rarity switch { Rarity.Epic => "magenta", Rarity.Rare => "yellow", _ => "blue" }}_bg_01.png";

    /// Of the pictures that players choose for themselves; empty without one.
    public static string GetPlayerIconAddress(PlayerIconEnum iconId) => Rozaru.PlayerIcon.Get()?.GetPlayerIconDef(iconId)?.DisplayedSprite?.Address ?? "";
    /// <summary>
    /// Whichever link is missing, be it the service, the definition, the sprite or its address, the
    /// result is "". PlayerIcon tests the length and then leaves its picture as it is.
    /// </summary>
    public static string GetPlayerIconFrameAddress(PlayerIconFrameEnum playerIconFrameId) =>
        Rozaru.PlayerIcon.Get()?.GetPlayerIconFrameDef(playerIconFrameId)?.DisplayedSprite?.Address ?? "";

    /// <summary>
    /// An unknown id doesn't fail: it falls back to the zero value of ChestVisual and takes that
    /// one's address.
    /// </summary>
    public static string GetChestSpriteAddressById(string chestId) => GetChestSpriteAddress(Game.Battle.World.GetChestDef(chestId)?.ChestVisual ?? default);
    /// <summary>
    /// The sprite follows the enum's original name in lower case: a name of "SMALL_REGULAR" would
    /// give "ChestIcons[chest_small_regular]". The sprites in the atlas have to keep to that
    /// pattern.
    /// </summary>
    public static string GetChestSpriteAddress(ChestVisual visual) => $"ChestIcons[chest_{visual.GetOriginalEnumValueName()?.ToLowerInvariant()}]";

    /// None for letters without a picture.
    public static string? GetInboxItemIconAddress(Proto.InboxItem.Types.Icon icon) => icon switch
    {
        Proto.InboxItem.Types.Icon.BronzeChest => GetChestSpriteAddress(ChestVisual.SmallRegular),
        Proto.InboxItem.Types.Icon.SilverChest => GetChestSpriteAddress(ChestVisual.MediumRegular),
        Proto.InboxItem.Types.Icon.GoldChest => GetChestSpriteAddress(ChestVisual.LargeRegular),
        Proto.InboxItem.Types.Icon.Gem => InMenuAtlas("gem_icon_small_no_shadow"),
        Proto.InboxItem.Types.Icon.Coins => InMenuAtlas("currency_icon_small_no_shadow"),
        Proto.InboxItem.Types.Icon.ClanShield => InMenuAtlas("icon_guild"),
        Proto.InboxItem.Types.Icon.Envelope => InMenuAtlas("Mail_Icon"),
        Proto.InboxItem.Types.Icon.Energy => InMenuAtlas("energy_icon"),
        Proto.InboxItem.Types.Icon.MonthlyCard => InMenuAtlas("monthly_card_icon"),
        Proto.InboxItem.Types.Icon.ArenaKeys => InMenuAtlas("key_icon"),
        Proto.InboxItem.Types.Icon.Star => InMenuAtlas("star_gold"),
        Proto.InboxItem.Types.Icon.EventCurrency => InMenuAtlas("warpoint_icon"),
        Proto.InboxItem.Types.Icon.MatchWinMedal => InMenuAtlas("medal_icon"),
        Proto.InboxItem.Types.Icon.Shop => InMenuAtlas("icon_chest"),
        Proto.InboxItem.Types.Icon.Quests => InMenuAtlas("point_bg_with_symbol"),
        Proto.InboxItem.Types.Icon.Leaderboard => InMenuAtlas("season_leaderboard_icon"),
        Proto.InboxItem.Types.Icon.Deals => InMenuAtlas("daily_deals_icon"),
        Proto.InboxItem.Types.Icon.Trophy => InMenuAtlas("trophy"),
        Proto.InboxItem.Types.Icon.WrappedGift => InMenuAtlas("wrapped_gift_icon"),
        _ => null,
    };

    /// <summary>
    /// Chooses by the resource alone. The sprites aren't always those of the inbox: gems are
    /// "gem_icon" here and "gem_icon_small_no_shadow" there. Null for a resource without an icon.
    /// </summary>
    public static string? GetProductBonusIconAddress(ProductBonus bonusDef) => bonusDef.BonusResource switch
    {
        ProductBonus.Types.Resource.Gems => InMenuAtlas("gem_icon"),
        ProductBonus.Types.Resource.Gold => InMenuAtlas("currency"),
        ProductBonus.Types.Resource.Keys => InMenuAtlas("key_icon"),
        ProductBonus.Types.Resource.Energy => InMenuAtlas("energy_icon"),
        ProductBonus.Types.Resource.EnergyMultiple => InMenuAtlas("refill_energy_icon"),
        _ => null,
    };

    /// <summary>
    /// Chooses by the look of the bonus, independent of its resource, so a bonus may have an icon
    /// but no template, or the reverse. These addresses carry no extension.
    /// </summary>
    public static string? GetProductBonusTemplateAddress(ProductBonus bonusDef) => bonusDef.Visuals switch
    {
        ProductBonus.Types.Visuals.Blue => "UI/MainMenu/ProductBonusBlue",
        ProductBonus.Types.Visuals.Green => "UI/MainMenu/ProductBonusGreen",
        ProductBonus.Types.Visuals.Purple => "UI/MainMenu/ProductBonusPurple",
        _ => null,
    };

    /// The backend names a folder and a picture. None for folders that it has no business in.
    public static string? GetCheckedSpriteAddress(string imageRef) => imageRef.Split('/') switch
    {
        ["shop", var name] when name.StartsWith("pack_bg_", StringComparison.Ordinal) || name.StartsWith("popup_bg_", StringComparison.Ordinal) =>
            $"{SHOP_TEMPLATES_ADDRESS_BASE}/{name}.png",
        ["shop", var name] => InMenuAtlas(name),
        ["popups", var name] => $"{POPUPS_ADDRESS_BASE}/{name}.png",
        _ => null,
    };
}
