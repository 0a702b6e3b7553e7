/*
 * Logs level trigger errors and warnings in bold with a coloured prefix, and exposes the cached
 * log. Both severities go through LogLoud.
 */
namespace Game.Battle;

public static partial class LevelTriggerLogger
{
    public static int LineCount => _logLineId;

    public static string StringLog => _cachedString;
    public static void LogError(string message, string name, string id) => LogLoud("ERROR", new Color(1, 0, 0), message, name, id);
    /// <summary>
    /// The f suffix forces float division; in integers 235 / 255 would be 0 and the yellow would
    /// turn red.
    /// </summary>
    public static void LogWarning(string message, string name, string id) => LogLoud("WARNING", new Color(1, 235 / 255f, 4 / 255f), message, name, id);

    private static void LogLoud(string kind, Color color, string message, string name, string id)
    {
        // For an error with id 7 and name Gate the prefix reads [ERROR.7.Gate]. While the switch
        // is off, errors are dropped as well as warnings.
        if (UseLevelTriggerLogger) LogMessage(TextTools.Bold(message), TextTools.Bold(TextTools.Color($"[{kind}.{id}.{name}]: ", color)));
    }
}
