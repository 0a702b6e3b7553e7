using System.Globalization;

namespace Game.Backend;

/// What the server's clock shows, and what goes by it.
public sealed partial class Player
{
    private const int ClockTolerance = 10, reportPlayerCooldownTime = 300;      // seconds

    /// Unix seconds by the server's clock; the lenient ones are for checks that should rather pass.
    public long ServerTimeRaw => (_time?.Get()?.GetUnixTime() ?? 0) - _serverTimeOffset;
    public long ServerTimeClientAhead => ServerTimeRaw + ClockTolerance;
    public long ServerTimeClientBehind => ServerTimeRaw - ClockTolerance;
    public long ServerPlayerTimeRaw => ServerTimeRaw + _utcOffset;
    public int UtcOffset => _utcOffset;
    public TimeZoneInfo PlayerTimeZone { get; private set; } = TimeZoneInfo.Utc;
    public long CreateTimeUtc { get; set; }
    public DateTime CreateTimeInPlayerTime { get; set; }

    private void SetServerClock(long serverNow, int utcOffset, long createTime, long now)
    {
        (_serverTimeOffset, _serverTimeSeen) = (now - serverNow, serverNow);
        _utcOffset = utcOffset;

        // Time zones know whole minutes and fourteen hours.
        var offset = TimeSpan.FromMinutes(Math.Clamp(utcOffset / 60, -14 * 60, 14 * 60));
        PlayerTimeZone = TimeZoneInfo.CreateCustomTimeZone("PTZ", offset, "Player Time zone", "Player Time zone");
        CreateTimeUtc = createTime;
        CreateTimeInPlayerTime = TimeZoneInfo.ConvertTimeFromUtc(DateTimeOffset.FromUnixTimeSeconds(createTime).UtcDateTime, PlayerTimeZone);
    }

    /// A device whose clock was behind may be set right while the game runs. No years have passed then: the server goes by that clock again, or nearly.
    private void WatchClock(long now)
    {
        long behind = _serverTimeSeen - now, leap = ServerTimeRaw - _serverTimeSeen;
        if (_serverTimeOffset < -ClockTolerance
            && (LateClock.IsRightAgain(behind, leap) || LateClock.IsWrongAgain(_serverTimeSeen + _serverTimeOffset, leap)))
            _serverTimeOffset = -Math.Max(0, behind);
        _serverTimeSeen = ServerTimeRaw;
    }

    /// -1 when no season is announced.
    public long SecondsToNextSeason() =>
        GameConfiguration?.NextSeason?.Season is { } next ? Math.Max(0, next.StartTime.Seconds - ServerTimeRaw) : -1;

    public string GetPlayerLocalServerTime() =>
        DateTimeOffset.FromUnixTimeSeconds(ServerPlayerTimeRaw).ToString("dd-MMM-yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    public void OnReportPlayer() => lastReportPlayerRequestTime = ServerTimeRaw;
    public long GetReportPlayerCooldown() => lastReportPlayerRequestTime + reportPlayerCooldownTime - ServerTimeRaw;
}
