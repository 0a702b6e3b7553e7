using System.Globalization;
using Proto;
using Proto.Api.Game;
using Proto.Player;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// Codes that pay once.
internal sealed class Vouchers : Chapter
{
    public Vouchers(Session session) : base(session)
    {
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
        Require(voucher.From.Length == 0 || string.CompareOrdinal(today, voucher.From) >= 0, Error.VoucherNetYetActive, "The code isn't valid yet.");
        Require(voucher.Until.Length == 0 || string.CompareOrdinal(today, voucher.Until) <= 0, Error.VoucherNoLongerActive, "The code isn't valid any more.");
        Require(IsFor(voucher.Payouts.Filter ?? new()), Error.VoucherRequirementNotMet, $"It is for others: {voucher.Payouts.Filter}");
        Require(!Account.RedeemedVouchers.Any(redeemed => redeemed.Code == code), Error.VoucherAlreadyUsed, "The code was used before.");
        Account.RedeemedVouchers.Add(new Proto.Player.DbPlayer.Types.RedeemedVouchers { Code = code, RedeemedAt = Now,
            DeleteRedeemRecordAt = voucher.From.Length > 0 ? Now + 180 * Calendar.Day : 0 });
        var payout = Session.Grant(Prizes.Together(voucher.Payouts.Payouts.Select(part => part.Prize)));
        return new() { Prize = payout.Prize, Reward = { payout.ChestRewards } };
    }

    private bool IsFor(PlayerFilter filter)
    {
        long age = Now - (Account.TamperLog?.CreatedTime ?? Now);
        return Inventory.Player.Level >= filter.MinPlayerLevel && (filter.MaxPlayerLevel == 0 || Inventory.Player.Level <= filter.MaxPlayerLevel)
            && Account.TotalNumLogins >= filter.MinSessionCount
            && (filter.UnlockedFeature == 0 || Session.HasFeature(filter.UnlockedFeature))
            && (filter.LockedFeature == 0 || !Session.HasFeature(filter.LockedFeature))
            && age >= (filter.MinAccountAge?.Seconds ?? 0) && age <= (filter.MaxAccountAge?.Seconds ?? long.MaxValue)
            && (filter.MaxKeysInPoolOptCase == PlayerFilter.MaxKeysInPoolOptOneofCase.None || Inventory.Rewards.ArenaModeKeyPool <= filter.MaxKeysInPool)
            && !AsksForMore(filter);
    }

    /// Than is counted here.
    public static bool AsksForMore(PlayerFilter filter) =>
        filter is not { MinDurationSinceLastIap: null, UnlockedCampaignLevelRef: "", LockedCampaignLevelRef: "", MinPvpLevelsPlayed: 0, MaxPvpLevelsPlayed: 0 };
}
