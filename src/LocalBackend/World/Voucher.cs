using System.Text.Json;
using Google.Protobuf;
using Proto;

namespace LocalBackend;

/// A code that gives something once. One with days, such as "12-01", comes back every year.
public sealed record Voucher(string Code, string From, string Until, VoucherPayouts Payouts)
{
    public static List<Voucher> Read(string path, ICollection<string> faults)
    {
        var vouchers = new List<Voucher>();
        if (!File.Exists(path)) return vouchers;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllText(path));
            foreach (var entry in file.RootElement.GetProperty("vouchers").EnumerateArray())
            {
                vouchers.Add(new(entry.GetProperty("code").GetString()!.ToUpperInvariant(), Text(entry, "from"), Text(entry, "until"), JsonParser.Default.Parse<VoucherPayouts>(entry.GetProperty("payouts").GetRawText())));
                if (vouchers[^1].Payouts.Filter is { } filter && Backend.AsksForMore(filter)) faults.Add($"{path}: {vouchers[^1].Code} asks for what is not counted here, and pays nobody: {filter}");
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidProtocolBufferException or InvalidJsonException or IOException) { faults.Add($"{path}: {error.Message}"); }
        return vouchers;

        static string Text(JsonElement entry, string name) => entry.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
    }
}
