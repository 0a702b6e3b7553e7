using System.Text.Json;
using Google.Protobuf;
using Proto;

namespace LocalBackend;

/// A code that gives something once. One with days, such as "12-01", comes back every year.
public sealed record Voucher(string Code, string From, string Until, uint MinLevel, Prize Prize)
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
                var payouts = JsonParser.Default.Parse<VoucherPayouts>($"{{\"payouts\":{entry.GetProperty("payouts").GetProperty("payouts").GetRawText()}}}");
                uint level = entry.TryGetProperty("filter", out var filter) && filter.TryGetProperty("min_player_level", out var least) ? least.GetUInt32() : 0;
                vouchers.Add(new(entry.GetProperty("code").GetString()!.ToUpperInvariant(), Text(entry, "from"), Text(entry, "until"), level, payouts.Payouts[0].Prize));
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidProtocolBufferException or InvalidJsonException or IOException) { faults.Add($"{path}: {error.Message}"); }
        return vouchers;

        static string Text(JsonElement entry, string name) => entry.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
    }
}
