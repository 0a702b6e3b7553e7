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
            foreach (var (i, entry) in file.RootElement.GetProperty("vouchers").EnumerateArray().Index())
            {
                if (names.Read(path, entry.GetProperty("payouts"), $"vouchers[{i}].payouts", VoucherPayouts.Descriptor, faults) is not VoucherPayouts payouts) continue;
                vouchers.Add(new(entry.GetProperty("code").GetString()!.ToUpperInvariant(), Text(entry, "from"), Text(entry, "until"), payouts));
                if (payouts.Filter is { } filter && Backend.AsksForMore(filter)) faults.Add($"{path}: {vouchers[^1].Code} asks for what is not counted here, and pays nobody: {filter}");
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or IOException) { faults.Add($"{path}: {error.Message}"); }
        return vouchers;

        static string Text(JsonElement entry, string name) => entry.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
    }
}
