/*
 * Declares the choices that battle code compares and switches on. TeamId is a set of flags, so its
 * values can be joined into masks; the other enums hold one choice each. Those count up from 0 in
 * the order written, so a name put in between shifts all that follow, and the first name is what
 * an unset field holds.
 */
namespace Game.Battle;

/// The categories and formulas that the whole battle shares.
public static partial class CombatMaths
{
    /// A player owns one team of heroes, one of enemies and one of spells; masks join several.
    [Flags]
    public enum TeamId : uint
    {
        /// <summary>
        /// Enemies belongs to no player. A player's three bits lie six places apart: HeroesA is 2,
        /// EnemiesA 128 and SpellsA 8192, so AllPlayerA is 8322.
        /// </summary>
        None = 0, Enemies = 1,
        HeroesA = 2, HeroesB = 4, HeroesC = 8, HeroesD = 16, HeroesE = 32, HeroesF = 64,
        EnemiesA = 128, EnemiesB = 256, EnemiesC = 512, EnemiesD = 1024, EnemiesE = 2048, EnemiesF = 4096,
        SpellsA = 8192, SpellsB = 16384, SpellsC = 32768, SpellsD = 65536, SpellsE = 131072, SpellsF = 262144,

        AllPlayerA = HeroesA | EnemiesA | SpellsA, AllPlayerB = HeroesB | EnemiesB | SpellsB,
        AllPlayerC = HeroesC | EnemiesC | SpellsC, AllPlayerD = HeroesD | EnemiesD | SpellsD,
        AllPlayerE = HeroesE | EnemiesE | SpellsE, AllPlayerF = HeroesF | EnemiesF | SpellsF,
        AllEnemies = Enemies | EnemiesA | EnemiesB | EnemiesC | EnemiesD | EnemiesE | EnemiesF,
        AllHeroes = HeroesA | HeroesB | HeroesC | HeroesD | HeroesE | HeroesF,
        AllSpells = SpellsA | SpellsB | SpellsC | SpellsD | SpellsE | SpellsF,
        /// <summary>
        /// Spell teams are left out, so this mask is narrower than Everyone.
        /// </summary>
        AllCharacters = AllEnemies | AllHeroes,
        Everyone = uint.MaxValue,
    }

    /// <summary>
    /// Relative to the team that asks; GetTeamMaskFromFilter turns it into a TeamId mask.
    /// </summary>
    public enum TargetTeam { OpponentTeam, SameTeam, HeroesOnSameTeam, EnemiesOnSameTeam, Everyone }

    public enum RangeCategory { None, Close, Melee, VeryShort, Short, Medium, Long, Far, Distant, Infinity }

    public enum SlackType { Entering, Leaving, Chasing, HighPriority, LowPriority, Neutral }

    public enum AreaCategory
    {
        SingleTarget, ExtraTiny, Tiny, ExtraSmall, Small, MediumSmall, Medium, Large, VeryLarge, ExtraLarge, Huge, Gigantic, Extreme,
    }

    public enum SpreadCategory { Line, Slim, Narrow, Small, Medium, Large, Wide, Extreme }

    public enum AreaShape { Circle, Rect, Cone, Path, Line }

    public enum TargetFilter
    {
        HighestLevel, ClosestToCenter, FurthestFromCenter, LowestHealthAbs, HighestHealthAbs, LowestHealthNormalized,
        HighestHealthNormalized, MostHealthMissingAbs, LeastHealthMissingAbs, Random, Perpendicular, None,
    }

    public enum AttackType { Normal, Magical, Psychic }

    public enum FollowType { None, Target, Caster, RemotelyControlled }

    /// <summary>
    /// GetPushDirection throws for a member that it has no case for.
    /// </summary>
    public enum DirectionType { Same, ClosestSide, Angle, SourceCharacterAngle }

    public enum PullType { Constant, Percentage }

    /// <summary>
    /// A new member needs a case in MeetsConditions, or it counts as met.
    /// </summary>
    public enum SpellConditions { Always, NoTarget, HasTarget, HasTargetAlive, HasTargetDead }

    /// <summary>
    /// Invalid stands first, so a default AttackReach isn't valid although its distance of 0 would
    /// pass.
    /// </summary>
    public enum AttackReachType { Invalid, Soft, Hard }

    public enum AttackReachPreset
    {
        None, ShortMelee, MediumMelee, LongMelee, ShortRanged, MediumShortRanged, MediumRanged, MediumLongRanged, LongRanged,
        VeryLongRanged, ExtremelyLongRanged,
    }

    public enum ImpactApplyType { UseCollisionCategory, UseSourceCharacter, None, Weak, Medium, Strong, VeryStrong }

    public enum ImpactReceiveType { UseCollisionCategory, Unstable, Medium, Stable, NoReaction }
}
