/*
 * Helps to inspect combat: circles for the known areas, team masks, and the damage formula as
 * text.
 */
using System.Globalization;
using static Game.Battle.Combat;

namespace Game.Battle;

public static partial class CombatMaths
{
    public static void DebugDrawAreas(Vector2 center)
    {
        // The table holds diameters, the circle wants a radius.
        foreach (float diameter in AREAS.Values) DebugTools.DrawCircle(center, diameter / 2, Color.White);
    }

    public static void DebugDrawRanges(Vector2 center) { }

    public static float GetNonScaledStat(float value, float level) => value;

    /// <summary>
    /// Expands the team first, then keeps only its enemy bits.
    /// </summary>
    public static TeamId GetAlliedEnemyTeam(TeamId playerTeam) => ExpandToTrueTeam(playerTeam) & TeamId.AllEnemies;

    public static TeamId FirstValidTeam(TeamId[] teams) => teams.Length > 0 ? teams[0] : TeamId.None;

    public static string CalculateAndGetDamageString(CharacterGo? source, float sourceLevel, float sourceStarRank, CharacterGo target, PowerDef power,
        bool isCriticalAttack, float globalAttackScale)
    {
        // Without a source, damage is scaled from the power and the level alone, and the star rank
        // is ignored.
        float attack = source?.CalculateAttack(power, sourceLevel, sourceStarRank, PowerTags.None) ?? CalculateScaledDamage(power, sourceLevel, 1);
        if (isCriticalAttack) attack *= 1 + power.CriticalDamage;
        // The share of damage that gets through: a defense of 1000 gives 1000 / 4000, a quarter.
        string defense = power.RespectDefense ? string.Format(CultureInfo.InvariantCulture, "1000 / (1000 + 3 * {0})", target.CalculateDefense(false)) : "1.0";
        // The factors stay unmultiplied: attack 100, no defense and scale 2 give "=100*1.0*2".
        return string.Format(CultureInfo.InvariantCulture, "={0}*{1}*{2}", attack, defense, globalAttackScale);
    }
}
