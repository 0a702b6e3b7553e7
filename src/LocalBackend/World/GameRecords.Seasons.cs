using System.Globalization;
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;
using Proto.Config.Protoworld;

namespace LocalBackend;

/// Seasons are calendar months in UTC, each made from the next template. The configuration that clients download names them.
public sealed partial class GameRecords
{
    private readonly Dictionary<int, RawSeason?> _seasons = [];
    private (int Month, ByteString Bytes)? _configuration;

    private static int MonthOf(long moment) => DateTimeOffset.FromUnixTimeSeconds(moment) is var date ? date.Year * 12 + date.Month - 1 : 0;

    public RawSeason? SeasonAt(long moment) => SeasonOf(MonthOf(moment));

    /// By an id such as "2026-12".
    public RawSeason? SeasonOf(string id) =>
        id.Split('-') is [var year, var month] && int.TryParse(year, CultureInfo.InvariantCulture, out int y)
            && int.TryParse(month, CultureInfo.InvariantCulture, out int m) && y is > 1970 and < 9000 && m is >= 1 and <= 12 ? SeasonOf(y * 12 + m - 1) : null;

    private RawSeason? SeasonOf(int month)
    {
        if (_seasons.TryGetValue(month, out var known)) return known;
        RawSeason? season = null;
        if (World.Seasons.Count > 0)
        {
            season = World.Seasons[month % World.Seasons.Count].Clone();
            season.Season ??= new();
            season.Season.Id = string.Create(CultureInfo.InvariantCulture, $"{month / 12}-{month % 12 + 1:00}");
            season.Season.StartTime = Timestamp.FromDateTimeOffset(new DateTimeOffset(month / 12, month % 12 + 1, 1, 0, 0, 0, TimeSpan.Zero));
        }
        return _seasons[month] = season;
    }

    /// Clients start anew when the next season comes: one that is past must never be called the next.
    public ByteString ConfigurationAt(long moment)
    {
        int month = MonthOf(moment);
        if (_configuration is var (built, bytes) && built == month) return bytes;
        var configuration = WorldReader.ForClients(World);
        (configuration.PrevSeason, configuration.CurrentSeason, configuration.NextSeason) = (SeasonOf(month - 1), SeasonOf(month), SeasonOf(month + 1));
        _configuration = (month, Deflated(configuration));
        return _configuration.Value.Bytes;
    }
}
