/*
 * Builds cards for chests, icons, frames, keys, tokens, unknown rewards and level boosts, and
 * gives the other card makers their two inventories. Each maker fills a fresh card from its
 * arguments and from definitions it looks up. Cosmetic and CreateLevelBoostCard hold what several
 * makers share.
 */
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.Player;
using static Game.Floor.LocalizationEntries;

namespace Game.Client;

public partial class CardSetup
{
    /// <summary>
    /// Null without a player. LocalInventory falls back on it, so a null there means that this one
    /// is null too.
    /// </summary>
    protected static Inventory? ServerInventory => Rozaru.Player.Get()?.Inventory;

    /// Runs behind the server's while rewards are shown one by one.
    protected static Inventory? LocalInventory => Rozaru.LocalInventory.Get()?.Inventory ?? ServerInventory;

    public static ChestCardSetup CreateChestCard(string chestId)
    {
        // An unknown id still gives a card, with an empty title and, as FrameOf takes null for its
        // last case, a common frame.
        var chest = World.GetChestDef(chestId);
        var title = LocalizationGlobals.MetaGame(chest?.Title ?? "");
        return new ChestCardSetup(chestId) { CardType = CardType.Chest, SpriteAddress = Globals.GetChestSpriteAddressById(chestId), LocalizedName = title,
            ToastLocalizedText = title, Amount = -1, FrameRarity = FrameOf(chest?.ChestVisual) };
    }

    /// Larger chests hold more.
    private static Rarity FrameOf(ChestVisual? chest) => chest switch
    {
        ChestVisual.MediumRoyal or ChestVisual.MediumRegular or ChestVisual.MediumKeyCloth => Rarity.Rare,
        ChestVisual.LargeRoyal or ChestVisual.LargeRegular or ChestVisual.LargeKeyCloth => Rarity.Epic,
        _ => Rarity.Common,
    };

    public static CardSetup CreatePlayerIconCard(PlayerIconEnum playerIcon) =>
        Cosmetic(CardType.PlayerIcon, Globals.GetPlayerIconAddress(playerIcon),
            UI_ICON_TITLE.CopyWithArguments(TextOf(Rozaru.PlayerIcon.Get()?.GetPlayerIconDef(playerIcon)?.DisplayedName)));
    public static CardSetup CreatePlayerIconFrameCard(PlayerIconFrameEnum playerIconFrameId) =>
        Cosmetic(CardType.PlayerIconFrame, Globals.GetPlayerIconFrameAddress(playerIconFrameId),
            UI_ICON_FRAME_TITLE.CopyWithArguments(TextOf(Rozaru.PlayerIcon.Get()?.GetPlayerIconFrameDef(playerIconFrameId)?.DisplayedName)));
    /// <summary>
    /// Passes for a player icon: the picture is the same for all passes, and only the name holds
    /// the id.
    /// </summary>
    public static CardSetup CreateSeasonPassCard(string seasonPassId) =>
        Cosmetic(CardType.PlayerIcon, Globals.GetPlayerIconAddress(InventoryExtension.PlayerIconEnumIdCorvan),
            LocalizationGlobals.General("raw:SeasonPass " + seasonPassId));

    public static CardSetup CreateKeysCard(int count) =>
        new() { CardType = CardType.Unknown, SpriteAddress = "Kit/key-wooden", LocalizedName = UI_KEYS, ToastLocalizedText = UI_KEYS, Amount = count,
            AmountFormatType = FormatType.Plus };

    /// <summary>
    /// Gets null where the icon settings or the definition are missing.
    /// </summary>
    private static string TextOf(Proto.Vantor.TextRef? name) => LocalizedKey.FromTextRef(name).GetLocalizedString();

    /// <summary>
    /// The amount is -1, which shows none; leaving it out would give NotSet instead.
    /// </summary>
    private static CardSetup Cosmetic(CardType type, string address, LocalizedKey name) =>
        new() { CardType = type, SpriteAddress = address, LocalizedName = name, ToastLocalizedText = name, Amount = -1 };

    /// <summary>
    /// The amounts are the two ends of a range. No Sprite is set, so the picture comes from
    /// cardConfig, and ShowsLook is true if that has one.
    /// </summary>
    public static CardSetup CreateUnknownCard(Rarity rarity, CardConfig? cardConfig, LocalizedKey? toastText, int amountMin, int amountMax,
        FormatType formatType) => new()
    {
        CardType = CardType.Unknown,
        Config = cardConfig,
        LocalizedName = EMPTY,
        ToastLocalizedText = toastText,
        Rarity = rarity,
        Amount = amountMin,
        AmountRangeMax = amountMax,
        AmountFormatType = formatType,
        LevelText = EMPTY,
    };

    /// <summary>
    /// Left at NotSet, amountMax gives a single amount and no range.
    /// </summary>
    public static CardSetup CreateElementalTokenCard(ElementalType element, TokenType token, int amount, int amountMax = NotSet)
    {
        var name = LocalizationGlobals.NameOfEssence(element, token);
        return new CardSetup
        {
            CardType = CardType.Unknown, SpriteAddress = Globals.GetElementSpriteAddressByType(element, token), LocalizedName = name,
            ToastLocalizedText = name, Amount = amount, AmountRangeMax = amountMax, AmountFormatType = FormatType.Cross, LevelText = EMPTY,
        };
    }

    /// <summary>
    /// The number of levels is both the amount and the argument of the toast. The picture may be
    /// null, for a hero or spell without an asset.
    /// </summary>
    private static CardSetup CreateLevelBoostCard(Sprite? picture, int levels) => new()
    {
        CardType = CardType.LevelBoost,
        Sprite = picture,
        LocalizedName = EMPTY,
        ToastLocalizedText = UI_LEVEL_BOOST_NUMBER.CopyWithArguments(levels),
        AmountFormatType = FormatType.Plus,
        Amount = levels,
        LevelText = EMPTY,
    };
}
