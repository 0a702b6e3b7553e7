/*
 * Holds the settings of a shot and creates the RangedCombatAct that fires it. It can carry three
 * powers: for the hit, for a kill and for characters along the flight. The area to aim with comes
 * from the main power alone.
 */
namespace Game.Battle;

/// Shoots one of the character's projectiles.
public sealed class RangedAbilityDef : AbilityKindDef<RangedAbilityDef.ModDef>
{
    public PowerDef? Power, OnKillPower;
    public PowerDef? FlightPower;               // for those along the flight
    public float FlightPathWidth;
    public int ProjectileIndex = -1;
    public float[]? ProjectileSpawnOffset;      // x and y
    public SoundDef AttackSound;
    public VfxSetupDef[]? StartEffects;
    public float TargetPositionModifier = 1;    // shoots short of the target, or past it

    public override PowerDef? GetPowerDef() => Power;
    public override IEnumerable<PowerDef?> GetAllPowerDefs() => [Power, OnKillPower, FlightPower];
    /// <summary>
    /// Falls back to the aimed target when the power yields no area.
    /// </summary>
    public override CatchArea GetCatchArea() => OrAimTarget(Targeting.GetCatchAreaForPower(Power));

    /// <summary>
    /// The pattern matches exactly two numbers: [10, 40] gives (10, 40), while null, [10] or [10,
    /// 40, 5] give zero without an error.
    /// </summary>
    public Vector2 GetProjectileSpawnOffset() => ProjectileSpawnOffset is [float x, float y] ? new Vector2(x, y) : Vector2.Zero;

    public override ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags) => new RangedCombatAct(character, ability, tags);

    public sealed class ModDef : IModdableDef.IModDef
    {
        public PowerDef? Power, OnKillPower, FlightPower;
        public float FlightPathWidth = Unset.Float;
        public int ProjectileIndex = Unset.Int;
        public float[]? ProjectileSpawnOffset;
        public SoundDef AttackSound;
        public VfxSetupDef[]? StartEffects;
        public PowerDef.ModDef? PowerMod, OnKillPowerMod, FlightPowerMod;
    }
}
