using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Jumps from target to target; times in seconds.
public sealed class ChainMagicDef : SpellKindDef<ChainMagicDef.ModDef>
{
    public enum JumpingType { Invalid, Instant, Projectile }
    public enum ChainEffectType { Invalid, None, FirstTargetOnly, JumpsOnly, FirstTargetAndJumps }

    public PowerDef? JumpPower;                 // none: a share of the first power's damage
    public RangeCategory JumpRange = RangeCategory.Medium;
    public float JumpRangePrecise = -1;         // above 0 it counts instead; world units
    public RangeCategory JumpRangeFromStart = RangeCategory.Infinity;
    public TargetFilter JumpTargetSelection = TargetFilter.Random;
    public float JumpDelay;
    public int MinJumps = 3, MaxJumps = 5;      // the upper one is out of reach, unless both are equal
    public JumpingType JumpType = JumpingType.Instant;
    public float DamageModification = 1;        // that share; at 1 the jumps deal no damage
    public VfxRefDef ChainEffectName;
    public ChainEffectType ShowChainEffectOn = ChainEffectType.FirstTargetAndJumps;
    public int CharacterProjectileIndex = -1, SpellProjectileIndex = -1;

    public override MagicBase CreateMagic(MagicInstanceGo instance) => new ChainMagic(instance, this);

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        public PowerDef? JumpPower;
        public PowerDef.ModDef? JumpPowerMod;
        public RangeCategory JumpRange;
        public float JumpRangePrecise = Unset.Float;
        public RangeCategory JumpRangeFromStart;
        public TargetFilter JumpTargetSelection = TargetFilter.None;
        public float JumpDelay = Unset.Float;
        public int MinJumps = Unset.Int, MaxJumps = Unset.Int;
        public JumpingType JumpType;
        public float DamageModification = Unset.Float;
        public VfxRefDef ChainEffectName;
        public ChainEffectType ShowChainEffectOn;
        public int CharacterProjectileIndex = Unset.Int, SpellProjectileIndex = Unset.Int;
    }
}
