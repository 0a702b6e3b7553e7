using System.Globalization;
using Core;
using Proto;
using Proto.Api.Game;
using Proto.Player;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// Codes that pay once.
internal sealed class Vouchers : Chapter
{
    private readonly GameModes _modes;

    public Vouchers(Session session, GameModes modes) : base(session)
    {
        _modes = modes;
        On(Operations.AcceptVoucher, Accept);
    }

    public void Settle()
    {
        for (int i = Account.RedeemedVouchers.Count - 1; i >= 0; i--)
            if (Account.RedeemedVouchers[i].DeleteRedeemRecordAt is > 0 and var end && end <= Now) Account.RedeemedVouchers.RemoveAt(i);
    }

    private AcceptVoucherResponse Accept(AcceptVoucherRequest request)
    {
        string code = request.VoucherCode.Trim().ToUpperInvariant();
        if (Records.Vouchers.FirstOrDefault(voucher => voucher.Code == code) is not { } voucher)
            throw new Refusal(Error.VoucherUnknownCode, "There is no such code.");
        string today = Calendar.Date.ToString("MM-dd", CultureInfo.InvariantCulture);
        Require(MathTools.IsWithinYear(today, voucher.From, voucher.Until), string.CompareOrdinal(today, voucher.From) < 0 ? Error.VoucherNetYetActive
            : Error.VoucherNoLongerActive, $"The code is valid from {voucher.From} to {voucher.Until}.");
        Require(IsFor(voucher.Payouts.Filter ?? new()), Error.VoucherRequirementNotMet, $"It is for others: {voucher.Payouts.Filter}");
        Require(!Account.RedeemedVouchers.Any(redeemed => redeemed.Code == code), Error.VoucherAlreadyUsed, "The code was used before.");
        // Each payout may have a stock of its own, of which owners can have given some away before.
        var payouts = voucher.Payouts.Payouts.Index().Where(part => part.Item.StockInitial == 0 || part.Item.StockTaken + TakenOf(code, part.Index)
            < part.Item.StockInitial).ToList();
        Require(payouts.Count > 0, Error.VoucherNoStock, "Nothing is left of it.");
        foreach (var (i, _) in payouts) Local.VoucherPayouts[KeyOf(code, i)] = TakenOf(code, i) + 1;
        Account.RedeemedVouchers.Add(new Proto.Player.DbPlayer.Types.RedeemedVouchers { Code = code, RedeemedAt = Now,
            DeleteRedeemRecordAt = voucher.From.Length > 0 ? Now + 180 * Calendar.Day : 0 });
        var payout = Session.Grant(Prizes.Together(payouts.Select(part => part.Item.Prize)));
        return new() { Prize = payout.Prize, Reward = { payout.ChestRewards } };
    }

    private static string KeyOf(string code, int payout) => string.Create(CultureInfo.InvariantCulture, $"{code}#{payout}");
    private int TakenOf(string code, int payout) => Local.VoucherPayouts.GetValueOrDefault(KeyOf(code, payout));

    private bool IsFor(PlayerFilter filter)
    {
        long age = Now - (Account.TamperLog?.CreatedTime ?? Now), matches = Progress.Pvp?.Plays ?? 0;
        return Inventory.Player.Level >= filter.MinPlayerLevel && (filter.MaxPlayerLevel == 0 || Inventory.Player.Level <= filter.MaxPlayerLevel)
            && Account.TotalNumLogins >= filter.MinSessionCount
            && (filter.UnlockedFeature == 0 || Session.HasFeature(filter.UnlockedFeature))
            && (filter.LockedFeature == 0 || !Session.HasFeature(filter.LockedFeature))
            && age >= (filter.MinAccountAge?.Seconds ?? 0) && age <= (filter.MaxAccountAge?.Seconds ?? long.MaxValue)
            && (filter.MaxKeysInPoolOptCase == PlayerFilter.MaxKeysInPoolOptOneofCase.None || Inventory.Rewards.ArenaModeKeyPool <= filter.MaxKeysInPool)
            && _modes.IsBetween(filter.UnlockedCampaignLevelRef, filter.LockedCampaignLevelRef)
            && matches >= filter.MinPvpLevelsPlayed && (filter.MaxPvpLevelsPlayed == 0 || matches <= filter.MaxPvpLevelsPlayed)
            && !Session.HasPaidWithin(filter.MinDurationSinceLastIap);
    }
}
