/*
 * Accepts reports of battle events such as casts, damage, kills and resolved powers. The reporting
 * methods have empty bodies, so a call writes nothing and changes no state. Only Setup has an
 * effect: it sets the two static flags for the outputs.
 */
using Game.Battle;

namespace Game.Client;

public static partial class DebugOutputLogger
{
    public static void LogResurrectionStoneUsed() { }

    public static void LogSpellCast(string spellName, int spellLevel, int tiledPositionY) { }

    public static void LogEnemyTap() { }

    public static void LogDamage(string heroName, float damage) { }

    public static void LogDamageReceived(string heroName, float damage) { }

    public static void LogKill(string heroName) { }

    public static void LogSpecialAbilityUsed(string heroName, int heroLevel, int heroPowerLevel, int tiledPositionY) { }

    /// <summary>
    /// Bundles one resolved power for AppendResolvePowerResultMessage; attacker, target and power
    /// may each be null.
    /// </summary>
    public readonly record struct ResolvePowerMessageInput(
        EngineObject? attacker, EngineObject? target, float healAmount, float damageAmount, PowerDef? powerDef, bool wasCritical,
        float healthBeforeDamageOrHeal);

    public static bool Initialized => _initialized;

    /// <summary>
    /// Disk logging is turned off each time. Analytics needs both the force flag and a match id:
    /// with the flag set but no id, it stays off.
    /// </summary>
    public static void Setup(string levelPath, string suffix, IEnumerable<EngineObject> heroes, bool forceLogToAnalytics) =>
        (_logToDisk, _logToAnalytics) = (false, forceLogToAnalytics && !string.IsNullOrEmpty(UniqueMatchId));

    public static void AppendMessage(string newMessage) { }
    public static void AppendMessage(string action, string source, string target, string data) { }
    public static void AppendResolvePowerResultMessage(ResolvePowerMessageInput input) { }
    public static void AppendResolvePowerResultMessage(EngineObject attacker, EngineObject target, float healAmount, float damageAmounter, bool wasCritical) { }
}
