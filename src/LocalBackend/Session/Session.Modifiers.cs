using System.Globalization;
using Core;
using Economy;
using Google.Protobuf.WellKnownTypes;
using Proto;
using Effect = Proto.GameCurrency.GameCurrencyModifier;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;

namespace LocalBackend;

/// What goes better today than on other days.
internal sealed partial class Session
{
    /// Those that are obeyed: the check names others.
    public static readonly ModifierType[] KnownModifiers =
    [
        ModifierType.KeysMultiplier, ModifierType.GoldMultiplier, ModifierType.GemsMultiplier, ModifierType.EssenceMultiplier,
        ModifierType.ExpeditionTimeScale, ModifierType.EnergyTimeScale, ModifierType.EnergyRechargeRate,
    ];

    /// The ways on which things come, each with factors of its own.
    public static readonly Kind[] MultipliedKinds = [Kind.Reward, Kind.InsideOfChest, Kind.ShopV2, Kind.HomeBaseCollect];

    private const string Today = "today";

    public void SettleModifiers()
    {
        var (inForce, held) = (Records.Modifiers.Where(IsInForce).Select(Dated).ToList(), State.ModifierInfo.Modifiers);
        if (held.SequenceEqual(inForce)) return;
        held.Clear();
        held.Add(inForce);
        HurryEnergy();
    }

    /// Clients forecast it by what the currency itself has.
    private void HurryEnergy()
    {
        if (FindHeld(Currencies.Energy)?.Modifiers is not { } held) return;
        foreach (var old in held.Where(modifier => modifier.OriginId == Today).ToList()) held.Remove(old);
        float rate = FactorOf(ModifierType.EnergyTimeScale) * FactorOf(ModifierType.EnergyRechargeRate);
        if (rate is > 0 and not 1)
            held.Add(new Proto.Player.Inventory.Types.GameCurrency.Types.Modifier
            {
                OriginId = Today, Modifier_ = new Effect { RefillRateMultiplier = new() { Multiplier = rate } },
                TimeValidity = new() { To = new Timestamp { Seconds = Calendar.NextMidnight } },
            });
    }

    private bool IsInForce(DatedModifier dated)
    {
        if (dated.Week.Length > 0) return Records.ThemeOf(Calendar.WeekOf(Calendar.Today))?.Banner == dated.Week;
        return MathTools.IsWithinYear(Calendar.Date.ToString("MM-dd", CultureInfo.InvariantCulture), dated.From, dated.Until);
    }

    /// Until midnight: the next day has its own.
    private Modifier Dated(DatedModifier dated)
    {
        var modifier = dated.Modifier.Clone();
        modifier.ExpireAt = Calendar.NextMidnight;
        return modifier;
    }

    /// The first counts, as on clients. With a kind, one that is made for it.
    public float FactorOf(ModifierType type, Kind? kind = null, TokenType grade = default) =>
        State.ModifierInfo.Modifiers.FirstOrDefault(modifier => modifier.ModifierType == type && modifier.ExpireAt > Now
            && (kind is not { } asked || modifier.IncludeIn.Contains(asked))
            && (grade == default || modifier.Filters?.ElementsTokenType is not { Count: > 0 } grades || grades.Contains(grade)))?.Value ?? 1;
}
