using Game.Floor;
using Proto;
using static Proto.ChestVisual;

namespace Game.Meta;

/// What chests sound like, by what they are made of, how large they are, and what is special about them.
internal static class ChestSounds
{
    private static (string Body, string? Extra) Of(ChestVisual chest) => chest switch
    {
        MediumRoyal => ("metal_medium", "royal_medium"),
        LargeRoyal => ("metal_large", "royal_large"),
        SmallKeyCloth or SmallExpedition => ("wood_small", null),
        LargeKeyCloth or LargeRegular => ("wood_large", null),
        SmallCurrency => ("wood_small", "royal_small"),
        LargeCurrency or LargeExpeditionCurrency => ("wood_large", "currency_large"),
        SmallMagic => ("metal_small", "magic_small"),
        LargeMagic or LargeRoyalMagic => ("metal_large", "magic_large"),
        LargeExpeditionMagic => ("wood_large", "magic_large"),
        MediumRoyalBlue or MediumRoyalSilver or MediumMixedDouble => ("metal_medium", null),
        LargeRoyalHero => ("metal_large", null),
        _ => ("wood_medium", null),
    };

    public static void PlayAppear(ChestVisual chest) => Post($"{Of(chest).Body}_appear");

    public static void PlayOpen(ChestVisual chest)
    {
        var (body, extra) = Of(chest);
        Post(body + "_open");
        if (extra is not null) Post(extra + "_open");
    }

    public static void PlayItem(Rarity rarity)
    {
        Post("item_fly");
        if (rarity is Rarity.Epic or Rarity.Legendary) Post(rarity == Rarity.Epic ? "magic_small_open" : "royal_small_open");
    }

    private static void Post(string name) => AudioWrapper.Instance?.PostEvent("play_ui_reward_chest_" + name);
}
