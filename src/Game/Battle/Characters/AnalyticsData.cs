/*
 * Collects one hero's battle figures in two kinds of storage: integer counters in a replicated
 * collection, indexed by Stat, and plain properties on this object. ResetPerRoomStats clears the
 * counters alone, so the properties carry on from room to room. CacheHeroStats copies the
 * character's present strength into some of the properties, and MergeFrom folds a second
 * character's figures into this one.
 */
namespace Game.Battle;

/// How a hero did in the battle, for the reports of its rooms and its end.
public sealed class AnalyticsData(CharacterGo character) : CharacterComponentBase(character)
{
    public enum Stat
    {
        HeroPlacementMoves, DamageReceived, BaseDamageDealt, SpecialAbilityDamageDealt, CritDamageDealt, NumTimesSlingshot, SlingshotDamageDealt,
    }

    /// <summary>
    /// Enum.GetValues builds a new array at each call, so the list is kept for the resets.
    /// </summary>
    private static readonly Stat[] _allStats = Enum.GetValues<Stat>();

    public ReplicatedStatCollection ServerStats { get; } = new();

    public float Defense { get; set; }
    public float Protection { get; set; }
    public float CritChance { get; set; }
    public float MaxHitpoints { get; set; }
    public float LevelProgressOnDeath { get; set; }
    public float SpecialsAutoAimed { get; set; }
    public float SpecialsUsed { get; set; }
    public float Resurrections { get; set; }
    public int EncounterNumberOnDeath { get; set; }

    public void ResetPerRoomStats()
    {
        foreach (var stat in _allStats) ServerStats.SetInt((int)stat, 0);
    }

    public void CacheHeroStats()
    {
        MaxHitpoints = _character.MaxHitpoints;
        Defense = _character.CalculateDefense(true);
        Protection = _character.CalculateMagicalDefense(true, false);
        // Without a regular attack power there is nothing to calculate from, and CritChance keeps
        // its earlier value.
        if (_character.GetRegularAttackPower() is { } power) CritChance = _character.CalculateCriticalHitChance(power, _character.Level, true);
    }

    /// Makes one report of two characters that count as one hero.
    public void MergeFrom(AnalyticsData other)
    {
        // Counts of events add up, so 3 and 4 give 7. Strengths and the figures on death take the
        // larger one, so a Defense of 50 and 80 gives 80, not 130.
        ServerStats.MergeFrom(other.ServerStats, static (own, others) => own + others);
        SpecialsAutoAimed += other.SpecialsAutoAimed;
        SpecialsUsed += other.SpecialsUsed;
        Resurrections += other.Resurrections;
        Defense = Math.Max(Defense, other.Defense);
        Protection = Math.Max(Protection, other.Protection);
        CritChance = Math.Max(CritChance, other.CritChance);
        MaxHitpoints = Math.Max(MaxHitpoints, other.MaxHitpoints);
        LevelProgressOnDeath = Math.Max(LevelProgressOnDeath, other.LevelProgressOnDeath);
        EncounterNumberOnDeath = Math.Max(EncounterNumberOnDeath, other.EncounterNumberOnDeath);
    }
}
