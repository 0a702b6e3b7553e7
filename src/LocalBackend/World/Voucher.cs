using Proto;

namespace LocalBackend;

/// A code that gives something once. One with days, such as "12-01", comes back every year.
public sealed record Voucher(string Code, string From, string Until, VoucherPayouts Payouts)
{
    public static List<Voucher> Read(WorldNames names, ICollection<string> faults) => names.ReadList("backend/vouchers.json", faults, entry =>
    {
        var voucher = new Voucher(entry["code"].GetString()!.ToUpperInvariant(), entry.Text("from"), entry.Text("until"), entry.Read<VoucherPayouts>("payouts")!);
        return voucher.Payouts is null ? null : voucher;
    }, "vouchers");
}
