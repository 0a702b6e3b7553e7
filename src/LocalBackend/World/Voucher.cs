using System.Text.Json;
using Proto;

namespace LocalBackend;

/// A code that gives something once. One with days, such as "12-01", comes back every year.
public sealed record Voucher(string Code, string From, string Until, VoucherPayouts Payouts)
{
    public static List<Voucher> Read(WorldNames names, ICollection<string> faults)
    {
        string path = names.PathOf("backend/vouchers.json");
        var vouchers = new List<Voucher>();
        if (!File.Exists(path)) return vouchers;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllText(path));
            foreach (var (i, json) in file.RootElement.GetProperty("vouchers").EnumerateArray().Index())
            {
                var entry = new AuthoredEntry(json, path, $"vouchers[{i}]", faults);
                var voucher = new Voucher(entry["code"].GetString()!.ToUpperInvariant(), entry.Text("from"), entry.Text("until"), new());
                var read = names.Read(path, entry["payouts"], entry.At("payouts"), VoucherPayouts.Descriptor, faults);
                entry.TellUnasked();
                if (read is not VoucherPayouts payouts) continue;
                vouchers.Add(voucher with { Payouts = payouts });
                if (payouts.Filter is { } filter && Vouchers.AsksForMore(filter))
                    faults.Add($"{path}: {vouchers[^1].Code} asks for what is not counted here, and pays nobody: {filter}");
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or IOException) { faults.Add($"{path}: {error.Message}"); }
        return vouchers;
    }
}
