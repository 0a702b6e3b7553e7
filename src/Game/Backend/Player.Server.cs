using System.Globalization;

namespace Game.Backend;

public sealed partial class Player
{
    /// Set by a login reply; lives on through restarts of the game.
    private static string? _tempRedirectServerUrl;

    public static IdentitySessionParameters EffectiveOrrishParameters =>
        Settings.GetOrrishParameters(SavedDevOptions?.OrrishAppId is { } app && !string.IsNullOrWhiteSpace(app) ? app : null);

    public static void ClearTempRedirect() => _tempRedirectServerUrl = null;

    private static Proto.SaveGame.Types.DevOptions? SavedDevOptions => Rozaru.SaveGame.Get()?.Load().Dev;

    /// The backend in use: a redirect, the developer's choice, the build's, or the deployment's.
    public static string EffectiveServerUrl
    {
        get
        {
            if (!string.IsNullOrWhiteSpace(_tempRedirectServerUrl)) return _tempRedirectServerUrl;
            if (SavedDevOptions?.ServerHost is { } host && !string.IsNullOrWhiteSpace(host)) return host;
            return MirethalBuildInfo.DefaultGameServerURL.Length > 0 ? MirethalBuildInfo.DefaultGameServerURL : Settings.DefaultServerUrl;
        }
    }

    public static string GetServerTag()
    {
        if (SavedDevOptions?.MatchServerTag is { Length: > 0 } chosen)
        {
            Log.Player?.Warning($"Using ServerTag set in login modal: {chosen}");
            return chosen;
        }
        return MirethalBuildInfo.BuildTag == "dev" ? "latest" : MirethalBuildInfo.BuildTag;
    }

    // --- the server's clock ---

    private const int ClockTolerance = 10;      // seconds

    /// Unix seconds by the server's clock; the lenient ones are for checks that should rather pass.
    public long ServerTimeRaw => (_time?.Get()?.GetUnixTime() ?? 0) - _serverTimeOffset;
    public long ServerTimeClientAhead => ServerTimeRaw + ClockTolerance;
    public long ServerTimeClientBehind => ServerTimeRaw - ClockTolerance;
    public long ServerPlayerTimeRaw => ServerTimeRaw + _utcOffset;
    public long ServerPlayerTimeClientAhead => ServerTimeClientAhead + _utcOffset;
    public long ServerPlayerTimeClientBehind => ServerTimeClientBehind + _utcOffset;
    public int UtcOffset => _utcOffset;
    public TimeZoneInfo PlayerTimeZone { get; private set; } = TimeZoneInfo.Utc;
    public long CreateTimeUtc { get; set; }
    public DateTime CreateTimeInPlayerTime { get; set; }
    public long TimeMachineOffset => 0;

    private void SetServerClock(long serverNow, int utcOffset, long createTime, long now)
    {
        _serverTimeOffset = now - serverNow;
        _utcOffset = utcOffset;

        // Time zones know whole minutes and fourteen hours.
        var offset = TimeSpan.FromMinutes(Math.Clamp(utcOffset / 60, -14 * 60, 14 * 60));
        PlayerTimeZone = TimeZoneInfo.CreateCustomTimeZone("PTZ", offset, "Player Time zone", "Player Time zone");
        CreateTimeUtc = createTime;
        CreateTimeInPlayerTime = TimeZoneInfo.ConvertTimeFromUtc(DateTimeOffset.FromUnixTimeSeconds(createTime).UtcDateTime, PlayerTimeZone);
    }

    /// -1 when no season is announced.
    public long SecondsToNextSeason() =>
        _gameConfiguration?.NextSeason?.Season is { } next ? Math.Max(0, next.StartTime.Seconds - ServerTimeRaw) : -1;

    public string GetPlayerLocalServerTime() =>
        DateTimeOffset.FromUnixTimeSeconds(ServerPlayerTimeRaw).ToString("dd-MMM-yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    private const int reportPlayerCooldownTime = 300;      // seconds

    public void OnReportPlayer() => lastReportPlayerRequestTime = ServerTimeRaw;
    public long GetReportPlayerCooldown() => lastReportPlayerRequestTime + reportPlayerCooldownTime - ServerTimeRaw;
}
