using Proto;
using RewardMultiplier = Proto.GameCurrency.GameCurrencyModifier.Types.RewardMultiplier;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// Factors such as doubled gold: the game knows their kind, and things are received on the ways that they name.
internal sealed class FactorRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) =>
    [
        .. world.All<RewardMultiplier>().SelectMany(static factor => Idle($"{factor.Place}.valid_for_types", factor.Part.ValidForTypes)),
        .. world.Records.Modifiers.Index()
            .SelectMany(static dated => Idle($"content/world/backend/modifiers.json: [{dated.Index}].modifier", dated.Item.Modifier)),
    ];

    private static IEnumerable<string> Idle(string at, Modifier modifier)
    {
        if (!Session.KnownModifiers.Contains(modifier.ModifierType))
            return [$"{at}: {modifier.ModifierType} changes nothing; expected {string.Join(" or ", Session.KnownModifiers)}."];
        // The others hold wherever they are; keys are always more in the shop's boxes.
        bool saysWhere = modifier.ModifierType is ModifierType.GoldMultiplier or ModifierType.GemsMultiplier or ModifierType.EssenceMultiplier;
        return saysWhere || modifier.IncludeIn.Count > 0 ? Idle($"{at}.include_in", modifier.IncludeIn) : [];
    }

    private static IEnumerable<string> Idle(string at, ICollection<Kind> kinds) =>
        kinds.Count == 0 ? [$"{at} is missing, and nothing brings more: it says where, such as INVENTORY_TRANSACTION_TYPE_INSIDE_OF_CHEST."]
            : from kind in kinds where !Session.MultipliedKinds.Contains(kind)
              select $"{at}: nothing is ever received by {kind}; expected {string.Join(" or ", Session.MultipliedKinds)}.";
}
