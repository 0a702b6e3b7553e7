/*
 * Describes a spell that acts in repeated phases, with an optional power for each, and creates the
 * PeriodicMagic that runs them. The number of phases depends on the spell's level through
 * GetTriggerCount, and ModDef has a field for both numbers that go into it.
 */
namespace Game.Battle;

/// Works again and again in phases; times in seconds.
public sealed partial class PeriodicMagicDef : SpellKindDef<PeriodicMagicDef.ModDef>
{
    public PowerDef?[]? TriggerPowers;          // by phase, in place of the power
    public CatchAreaDef? CatchArea;
    public bool TargetCharacters = true;
    public CatchAreaPositionDef? TargetlessPosition;
    public bool PlaceAimOnTargets;
    public float Delay, Phase;
    /// <summary>
    /// With Triggers 3 and TriggerLevelAdd 2, level 1 gives 3 phases and level 4.7 gives 3 + 2 * 3
    /// = 9, as the level is rounded down. Below level 1 the addition turns into a deduction.
    /// </summary>
    public int Triggers = 1, TriggerLevelAdd;
    public float FadeOutTime;
    public bool OnlyDamageOnce, RunForever;

    /// <summary>
    /// The main power stays at place 0, so TriggerPowers[i] stands at i + 1; unset ones keep their
    /// places as null.
    /// </summary>
    public override IEnumerable<PowerDef?> GetAllPowerDefs() => [Power, .. TriggerPowers ?? []];
    public override CatchArea GetCatchArea() => CatchArea?.Convert() ?? default;

    /// How many phases the spell has at its level.
    public int GetTriggerCount(float level) => Triggers + TriggerLevelAdd * (Maths.FloorToInt(level) - 1);

    public override MagicBase CreateMagic(MagicInstanceGo instance) => new PeriodicMagic(instance, this);

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public CatchAreaDef? CatchArea;
        public SerializableBool3 TargetCharacters = SerializableBool3.None;
        public CatchAreaPositionDef? TargetlessPosition;
        public SerializableBool3 PlaceAimOnTargets = SerializableBool3.None;
        public float Delay = Unset.Float, Phase = Unset.Float;
        public int Triggers = Unset.Int, TriggerLevelAdd = Unset.Int;
        public float FadeOutTime = Unset.Float;
        public SerializableBool3 OnlyDamageOnce = SerializableBool3.None, RunForever = SerializableBool3.None;

        public CatchArea GetCatchArea() => CatchArea?.Convert() ?? default;
    }
}
