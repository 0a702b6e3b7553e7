/*
 * Holds the data of one kind of character, with the defaults that count where the author sets
 * nothing. Abilities, projectiles and animations refer to each other by id or index inside the
 * same definition, so renaming or moving an entry also touches the fields that name it. The
 * methods of the class gather the animations into AnimationTable, choose between these values and
 * those of a variation, and put the upgrade steps on an ability.
 */
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public enum ArcheType { None, Character, Building }

/// A kind of character as it is authored: hero, enemy, summon, building or scaffold. Speeds in world units a second.
public sealed partial class CharacterDef
{
    public enum CharacterSize { Small, Medium, Large, ExtraLarge, Huge }
    public enum HealthBarKind { Short, Normal, Long, Large }
    public enum AlertOthersOnType { Never, Threat }
    public enum PriorityType { High, Normal, Low, OnTarget, None }
    public enum TargetableType { None, Position, Character, Cone, Direction, Path, UseCatchArea }

    public ArcheType ArcheType = ArcheType.Character;
    public float BaseSpecialPower;                                  // grows by 1.1 with level and special-ability level
    /// <summary>
    /// RunSpeed starts at 0, which the check reports for a character with a regular attack, so it
    /// has to be set there.
    /// </summary>
    public float WalkSpeed = 100, RunSpeed;

    public AnimationDef? StandAnim, WalkAnim, AttackAnim, SpecialAnim, DeathAnim, CombatStandAnim, CombatRunAnim;
    /// <summary>
    /// These are told apart by their own Id, while the fixed poses above get theirs when the table
    /// is made.
    /// </summary>
    public AnimationDef[]? Animations;
    public float Scale = 1;
    public DynamicScaleDef? DynamicScaling;
    public float CenterOffsetX, CenterOffsetY, MirrorOffsetY;

    public CharacterSize Size = CharacterSize.Medium;
    public ShapeDef? DistanceFieldStamp, Shape, UiArea;
    public GridShapeDef? GridShape;
    public bool BooksOccupancy = true;
    public float FriendlyCollisionSizeFraction = -1;                // negative: the archetype's
    public float CollisionHeight = -1;
    public CollisionCategory CollisionCategory = CollisionCategory.Normal;

    public VfxRefDef AppearEffect, DeathEffect;
    public float DeathEffectDelay;                                  // seconds
    public bool HideDeathEffect;
    public VfxRefDef SpawnEffect;
    public HealthBarKind HealthBarType = HealthBarKind.Normal;
    public float HealthBarOffsetY = 3;
    public bool DisableHealthBar;

    public HeroFormationEntryDef? HeroFormation;
    /// <summary>
    /// An entry with the id "default" lends none of its values to the getters, which then read the
    /// fields of this definition.
    /// </summary>
    public CharacterVariationsDef[] CharacterVariations = [];
    public PassiveDef[] CustomPassiveBonuses = [];
    public ImpactApplyType ImpactsApplied;
    public ImpactReceiveType ImpactsReceived;
    public float KnockBackScale = 1;
    public SideEffectId[]? SideEffectImmunities;

    public string Name = "";
    /// <summary>
    /// RegularAttackForStatsOutput is for showing stats only where it is set; otherwise
    /// RegularAttack takes its place there.
    /// </summary>
    public AbilityDef? RegularAttack, RegularAttackForStatsOutput, SpecialAbility;
    public CharacterTypeId CopySpecialAbilityFrom;
    public AbilityDef? OnDeathAbility;
    public AbilityDef[]? Actions;                                   // named by their ids
    public SpecialAbilityLevelDef[]? SpecialAbilityUpgrades;        // by special-ability level, from 1
    public SpecialAbilityLevelDef[]? StarRankSpecialAbilityUpgrades;// by star rank, from 2
    public SlingshotDef? Slingshot;
    public ScaffoldDef? Scaffold;
    public CharacterTrait[] Traits = [];
    public float ChargeIndicatorSize = 0.75f;

    public PowerDef? DeathPower, ActivatePower;
    public float AttackReach = -1;                                  // negative: none
    public AttackReachPreset AttackReachPreset;                     // wins over the number
    public float AggroRange;
    public AlertOthersOnType AlertOthersOn = AlertOthersOnType.Threat;

    /// <summary>
    /// Starts at 0, which the check reports as dead, so a definition has to set it.
    /// </summary>
    public int Health;
    public float HealthDrainPercent, Defense, MagicalResistance, CriticalResistance, Armor;
    /// <summary>
    /// A ranged ability names its projectile by the index here, so a new order of entries changes
    /// what it shoots.
    /// </summary>
    public ProjectileDef[]? Projectiles;
    public bool OnlyPerformAttacks;
    public PriorityType PriorityTargetingType = PriorityType.Normal;
    public bool RemoveStampedTilesWhenDead, RemoveCharacterOnDeath = true, AllowPickUp = true;
    public int[]? StarHealth, StarArmor;                            // by star rank, in place of health and armour
    /// <summary>
    /// A character with a special ability needs a ChargeSpeed above 0; the check reports the
    /// default of 0.
    /// </summary>
    public float ChargeSpeed, InitialChargeFraction;

    public HarvestReceiverDef[]? HarvestReceivers;
    public string[]? AdditionalRegularAttacks;                      // ids of actions that take turns with the regular attack
    public VisualTweaksDef[]? VisualTweaks;
    public SpawnCharacterOffsetDef? SpawnCharacterOffsetDef;
    public EvolveDef? EvolveOnDeath;
    public AbilityDef? TeleportAbility;
    public SoundDef AwakeSound, TakeDamageSound, DeathSound;
    public TargetableType TargetableSpecialAbilityType = TargetableType.Position;
    public const string NotSet = "not set";
    public string CharTypeId = NotSet;

    /// Every animation by its id; made when the definition is loaded.
    [NotAuthored] public Dictionary<AnimationId, AnimationDef>? AnimationTable;
}
