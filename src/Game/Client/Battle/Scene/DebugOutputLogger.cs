using Game.Battle;

namespace Game.Client;

/// Where battles report what happens in them. Nothing is written down.
public static partial class DebugOutputLogger
{
    public readonly record struct ResolvePowerMessageInput(
        EngineObject? attacker, EngineObject? target, float healAmount, float damageAmount, PowerDef? powerDef, bool wasCritical,
        float healthBeforeDamageOrHeal);

    private static bool _initialized, _logToDisk, _logToAnalytics;

    public static string? UniqueMatchId;
    public static float LevelStartTime;      // seconds of game time

    public static bool Initialized => _initialized;
    public static bool Enabled => _logToDisk || _logToAnalytics;

    public static void Setup(string levelPath, string suffix, IEnumerable<EngineObject> heroes, bool forceLogToAnalytics) =>
        (_logToDisk, _logToAnalytics) = (false, forceLogToAnalytics && !string.IsNullOrEmpty(UniqueMatchId));

    public static void Reset() => _initialized = _logToDisk = _logToAnalytics = false;

    public static void AppendMessage(string newMessage) { }
    public static void AppendMessage(string action, string source, string target, string data) { }
    public static void AppendResolvePowerResultMessage(ResolvePowerMessageInput input) { }
    public static void AppendResolvePowerResultMessage(EngineObject attacker, EngineObject target, float healAmount, float damageAmounter, bool wasCritical) { }
    public static void AppendGameEndStats(bool won, string debugText) { }
}
