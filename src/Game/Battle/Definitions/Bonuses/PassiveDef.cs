/*
 * Describes a passive bonus as data: who owns it and when it is enabled, what triggers it and how
 * often, and what effect it then has on whom. Many settings are lists by level, which ForLevel can
 * read: it takes entry level - 1, held within the list. There is no combat logic here, only the
 * values and their defaults. PassivesDef is the container for the authored passives.
 */
using PassiveId = Proto.PassiveId;
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// A bonus that works without being cast. Lists "by level" hold an entry for each level; the last one serves all above.
public sealed partial class PassiveDef
{
    public enum OwnershipType { Character, Player }

    /// <summary>
    /// Bits that can be combined. Never is 0, so it has to be tested by comparing and not as a
    /// flag. The last three names are masks: CountingMatchesType is 4 + 8 + 16 = 28, and
    /// CompositionType is 32 + 64 + 128 + 256 = 480. A new condition needs a free bit, such as 512,
    /// and a place in the mask of its group.
    /// </summary>
    [Flags]
    public enum EnableType
    {
        Never = 0, Always = 1, Leader = 2, HeroAttackTypeMatch = 4, HeroRoleMatch = 8, HeroElementMatch = 16,
        IsOnlyTank = 32, IsOnlyDamage = 64, IsOnlySupport = 128, IsOnlyHealer = 256,
        CountingMatchesType = HeroAttackTypeMatch | HeroRoleMatch | HeroElementMatch,
        CompositionType = IsOnlyTank | IsOnlyDamage | IsOnlySupport | IsOnlyHealer,
        OwnerRequirementType = Leader,
    }

    public enum TriggerType
    {
        Never, Creation, AnyHeroKilledSomeone, AnyOnHeroTeamKilledSomeone, AnyHeroPerformedCriticalHit, TakeDamageWhenCrossedThreshold,
        TakeDamageWhenCrossedAndStayBelowThreshold, TakeDamageWhenBelowThreshold, TakeDamagePercentage, TakeDamageSpecialAbility,
        TakeDamageDebuffed, TakeDamageRegularAttackSameTarget, EnemyDebuffed, DebuffReceived, BuffReceived, AnotherHeroBuffed,
        HealedByAtLeast, HeroHealedFromSpecialAbility, HeroKilledSomeoneBySpecialAbility, HeroPerformedCriticalHit, SquadCreation,
        ContinuousWhileTeamHeroHPBelow, Continuous, HeroKilledSomeoneByRegularAttack, TakeDamagePercentageFromSummon, RoomStart,
        PassiveOwnerTakesDamage, PassiveOwnerLosesHealth, PassiveOwnerLosesArmor, PassiveOwnerArmorReachesZero,
    }

    public enum EffectType
    {
        None, ResolvePower, FreePassiveAbility, FreeRegular, FreeSpecial, GainStats, GainSpecialAbilityStats, OverrideSpecialAbility,
        ForceSpecial, ForcePassiveAbility, ForceGenericAction,
    }

    /// <summary>
    /// Owner is 0 and so the default of a field without an initialiser; None comes last and has to
    /// be set by name.
    /// </summary>
    public enum AppliesTo { Owner, TriggerSource, TriggerTarget, CurrentTarget, Squad, RandomEnemyOfOwner, RandomAllyOfOwner, None }
    public enum CooldownType { PerCharacter, PerPassive }

    public PassiveId Id;
    /// <summary>
    /// An empty TitleOverride counts as none. It replaces the title only; the description still
    /// comes from Id.
    /// </summary>
    public string? TitleOverride, IconName;
    public string[]? LevelDescriptions;
    public OwnershipType OwnedBy;
    public EnableType EnableWhen = EnableType.Always;
    public bool EnabledWhileBlocked = true;

    public TriggerType Trigger;
    public SideEffectId[]? DebuffTypes, BuffTypes;
    public TeamId[]? SourceTeamMask;                                            // none: every team
    /// <summary>
    /// With three entries, level 5 reads the third: 5 - 1 = 4 is clamped to index 2.
    /// </summary>
    public int[] TriggerCounts = [-1, -1, -1];                                  // by level; negative: any number
    public float[] TriggerValues = [0, 0, 0], TriggerCooldowns = [0, 0, 0];     // by level; fractions, and seconds
    public CooldownType Cooldown;
    public float[] TriggerChances = [1, 1, 1];                                  // by level
    public int[] TriggerEveryCounts = [-1, -1, -1];                             // by level
    public PowerTags[] TriggerPowerTagsRequired = [PowerTags.None, PowerTags.None, PowerTags.None];
    /// <summary>
    /// One entry is enough for every level, since ForLevel clamps to the last; level 3 reads index
    /// 0.
    /// </summary>
    public PowerTags[] TriggerPowerTagsForbidden = [PowerTags.None];
    public float[] ContinuousTriggerTickTimes = [0, 0, 0];                      // by level; seconds
    public int[] TriggerSameTargetHitCounts = [1, 1, 1];                        // by level

    public EffectType Effect;
    /// <summary>
    /// The None applies to EffectPosition only; the first two start as Owner.
    /// </summary>
    public AppliesTo EffectAppliesTo, EffectAppliesFrom, EffectPosition = AppliesTo.None;
    public string[]? AllowForVariations;                                        // none: for every variation
    public bool AllowAbilityRestarts;
    public PowerDef[]? PowerDefs;                                               // by level, as all that follow
    public StatBonusDef[]? StatBonuses;
    public StatBonusComponent.StatBonusCondition ApplyStatBonusFor;
    public AbilityDef[]? PassiveAbilities, OverriddenSpecialAbilities;
    public string[]? OverriddenSpecialAbilityIds, ActionIds;

    public VfxRefDef Vfx;
    public VfxSetupDef[]? VfxToPlay;
    public AppliesTo VfxAppliesTo = AppliesTo.None;
}

/// All passives, as they are authored.
public sealed class PassivesDef
{
    public PassiveDef[]? Passives;
}
