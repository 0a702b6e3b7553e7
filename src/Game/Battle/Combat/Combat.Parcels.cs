using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What travels between who hits, the judge and who is hit.
public partial class Combat
{
    /// The parts of a power that a resolution carries out.
    [Flags]
    public enum PowerEffects : uint
    {
        None = 0, Damage = 1, Healing = 2, Armor = 4, Charge = 8, PushingPulling = 16, SideEffects = 32, Summoning = 64, Spells = 128, Scaling = 256,

        /// What a character takes along into the next room.
        AffectsRoomCarryOverState = Damage | Healing | Charge,
        Everything = uint.MaxValue,
    }

    public partial struct DamageStruct
    {
        public float AttackDamage, CriticalDamage, DirectDamage;
        public AttackType DamageType;
        public bool CriticalDamageReduced;      // by the target's critical resistance

        public readonly float TotalDamage => AttackDamage + CriticalDamage + DirectDamage;

        public void Multiply(float m)
        {
            AttackDamage *= m;
            CriticalDamage *= m;
            DirectDamage *= m;
        }
    }

    /// A hit, as the character receives it.
    public struct DamageParcel
    {
        public bool _isNone;
        public DamageStruct Damage;
        public SyncedObjectId SourceId;
        public Vector3 SourcePosition;
        public CharacterGo? SourceCharacter;
        public MagicInstanceGo? SourceSpell;
        public TeamId SourceTeam;
        public PowerTags PowerTags;
        public ImpactApplyType ImpactApplied;
        public bool ApplyResidualDamageToHealth;        // what the armour doesn't hold

        public static DamageParcel NoneDamageParcel => new() { _isNone = true };
        public readonly bool IsNoneParcel => _isNone;
        public readonly bool IsCriticalAttack => (PowerTags & PowerTags.CriticalAttack) != 0 && Damage.CriticalDamage > 0;
    }

    /// A power to be resolved.
    public partial struct ResolvePowerParcel(PowerEffects effectMask)
    {
        public bool _isNone;
        public bool IgnoreCombatDisabled;
        public PowerEffects EffectMask = effectMask;
        public CharacterGo? Target;
        public AimResult Aim = AimResult.NoneResults;
        public PowerDef? Power;
        public uint DamageBookingTicket;
        public PowerTags PowerTags;
        public uint PowerCluster;
        public CharacterGo? Attacker;
        public float AttackerLevel, AttackerStarRank;
        public TeamId AttackerTeam;
        public MagicInstanceGo? AttackerSpell;
        public PlayerGo? AttackerPlayer;

        public static ResolvePowerParcel NonePowerParcel => new(PowerEffects.None) { _isNone = true };
    }

    /// Tells clients that a side effect reached a character, or left it cold.
    public sealed class SideEffectParcel
    {
        public SyncedObjectId SourceId;
        public SideEffectId SideEffectId;
        public bool IsTargetImmune;
    }
}
