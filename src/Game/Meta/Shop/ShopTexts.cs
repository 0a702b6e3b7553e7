/*
 * Names the shop's entries in the text table once, so that screens can refer to them by field.
 */
using Game.Floor;

namespace Game.Meta;

/// The texts that only the shop has.
internal static class ShopTexts
{
    public static readonly LocalizedKey
        Gold = Key("shop_gold"), Energy = Key("shop_energy"), Training = Key("shop_training"), NoMoney = Key("shop_no_money"), Closed = Key("shop_closed"),
        YouMayFind = Key("shop_you_may_find"), YouHave = Key("shop_you_have"), GetMore = Key("shop_get_more"),
        DaysLeft = Key("shop_days_left"), EveryMonth = Key("shop_every_month"), Gems = Key("shop_gems"), Clothes = Key("shop_clothes"),
        Perhaps = Key("shop_perhaps"), NewHeroes = Key("shop_new_heroes"), Worth = Key("shop_worth"), WonElsewhere = Key("shop_won_elsewhere"), ForWhom = Key("shop_for_whom");

    /// <summary>
    /// Puts the menu prefix before the entry: "shop_gold" becomes "menu:shop_gold" in the table
    /// MenuTexts.
    /// </summary>
    private static LocalizedKey Key(string entry) => new("MenuTexts", "menu:" + entry);
}
