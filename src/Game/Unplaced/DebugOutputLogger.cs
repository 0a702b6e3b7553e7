/*
 * Accepts reports of battle events such as spell casts, damage and kills. The bodies are empty, so
 * a call here costs no more than working out its arguments.
 */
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
}
