/*
 * Gathers the messages of level triggers into one running text. LogMessage is the only way in: it
 * appends to the builder, counts the message and refreshes _cachedString. Initialize empties the
 * log and writes the opening line, so it belongs before the level's other messages. The state is
 * static, so the triggers of the process share one log, and UseLevelTriggerLogger gates each
 * public method.
 */
using System.Text;

namespace Game.Battle;

/// Tells in colours what the triggers of a level do.
public static partial class LevelTriggerLogger
{
    private const int _maxLineLength = 150;

    /// Off: nothing is kept.
    public static bool UseLevelTriggerLogger;

    private static readonly StringBuilder _stringBuilder = new(100);
    /// <summary>
    /// Counts messages, not lines of text: a long message takes up two lines or more but adds one.
    /// </summary>
    private static int _logLineId;
    private static string _cachedString = "";

    public static void Initialize(int triggerCount)
    {
        if (!UseLevelTriggerLogger) return;
        Clear();
        LogMessage($"{TextTools.Color("[Initializing]:", "#FFA200FF")} Level started with {triggerCount} level triggers", "");
    }

    public static void Clear()
    {
        if (!UseLevelTriggerLogger) return;
        _stringBuilder.Clear();
        (_cachedString, _logLineId) = ("", 0);
    }

    /// A long message begins on a line of its own.
    public static void LogMessage(string message, string messagePrefix)
    {
        if (!UseLevelTriggerLogger) return;
        _stringBuilder.Append(messagePrefix);
        // A prefix of 40 characters and a message of 110 make 150 and share a line; one character
        // more moves the message below its prefix. Colour markup in the prefix counts too.
        if (messagePrefix.Length + message.Length > _maxLineLength) _stringBuilder.Append('\n');
        _stringBuilder.Append(message).Append('\n');
        _logLineId++;
        // Refreshed with each append, so that the cached text matches the builder.
        _cachedString = _stringBuilder.ToString();
    }

    public static void LogConditionsMet(IEnumerable<TriggerCondition> triggerConditions, string name, string id, Rect triggerArea)
    {
        if (!UseLevelTriggerLogger) return;
        string prefix = TextTools.Color($"[Condition.{id}.{name}]: ", "#0049FFFF");
        foreach (var condition in triggerConditions) LogMessage(Describe(condition, triggerArea), prefix);
    }

    /// <summary>
    /// Unlike the overload for effects, this one throws on a type it doesn't know, so a new
    /// ConditionType needs an arm here. It shows only while logging is on.
    /// </summary>
    private static string Describe(TriggerCondition condition, Rect area) => condition.ConditionType switch
    {
        ConditionType.OnStart => "Level Started",
        ConditionType.AnyHeroInside => $"A Hero entered area {area}",
        ConditionType.AllHeroesInside => $"All heroes are inside area {area}",
        ConditionType.AllDeadWithTag => $"All enemies with the tag {condition.TargetTag} have died",
        ConditionType.RemotelyTriggered => "Remote trigger",
        ConditionType.FlagRaised => "Flag Raised",
        ConditionType.FlagLowered => "Flag Lowered",
        ConditionType.AnyWithTagTakesDamage => $"An enemy with tag {condition.TargetTag} took damage",
        ConditionType.LevelHasDifficulty => $"Level has the required difficulty {condition.Variable}",
        var unknown => throw new ArgumentOutOfRangeException(nameof(condition), unknown, null),
    };
}
