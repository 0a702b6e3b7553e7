namespace Game.Client;

/// Where battles report what happens in them. Nothing is written down.
public static partial class DebugOutputLogger
{
    private static bool _initialized, _logToDisk, _logToAnalytics;

    public static string? UniqueMatchId;
    public static double LevelStartTime;      // seconds of game time

    public static bool Enabled => _logToDisk || _logToAnalytics;

    public static void Reset() => _initialized = _logToDisk = _logToAnalytics = false;

    public static void AppendGameEndStats(bool won, string debugText) { }
}
