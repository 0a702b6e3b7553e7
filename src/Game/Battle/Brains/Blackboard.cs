/*
 * Shared state that brains and other parts of a character read and write directly; the properties
 * here check nothing and notify nobody, so a reader sees a change only when it next looks. The
 * arrival brain, for one, takes its mode from here and reports back here.
 */
namespace Game.Battle;

/// What a character's brains, acts and components tell each other.
public sealed partial class Blackboard(CharacterGo character) : CharacterComponentBase(character)
{
    /// How a character enters the battle.
    public enum ArrivalBehaviourType { None, Spawning, FollowPath, GetOntoPathfinder, Animate, ReachGroundAltitude }

    public enum FormationBehaviourMode { None, WaitAndCatchup, Catchup }

    // From the level
    public AiMode AiModeFromLevelSetup { get; set; } = AiMode.Seek;
    public ArrivalBehaviourType ArrivalBehaviour { get; set; }
    public bool MoveWhenSpawned { get; set; }
    public bool IsActiveInTiled { get; set; } = true;
    public bool IsActiveForEncounter { get; set; } = true;
    /// <summary>
    /// Becomes true when BrainArrival is entered, not when it ends, so a character still on its way
    /// in has it set.
    /// </summary>
    public bool HasArrived { get; set; }
    public float HealthDrainMultiplier { get; set; } = 1;
    public float InitialMaxHitpoints { get; set; }
    public GridSpaceOccupancy InitialGridOccupancy { get; set; }
    /// <summary>
    /// While this is false, BrainBase.IsInSafePositionNow accepts the place without looking at the
    /// grid.
    /// </summary>
    public bool HasMovedFromInitialPosition { get; set; }

    // Damage and death
    public bool KilledBySuicide { get; set; }
    public Combat.DamageParcel PreviousDamageParcel { get; set; }
    public bool Blind { get; set; }
    public bool DestroyOnDeath { get; set; }

    // In the player's hand
    public bool BeingPickedUp { get; set; }
    public bool BeingSlingshot { get; set; }
    public Vector2 PositionOnPickupStart { get; set; }
    public bool TriggeredSlingshotClientside { get; set; }

    /// <summary>
    /// BrainAmbientAnimations polls this and asks for the default brain on the first tick that
    /// finds it false.
    /// </summary>
    public bool PlayingAmbientAnimations { get; set; }

    // Formations
    public FormationBehaviourMode DefaultFormationBehaviour { get; set; }
    public Vector2 FormationTarget { get; set; }

    // Abilities
    public List<Proto.Player.Inventory.Types.Passive>? Passives { get; set; }
    public List<PassiveDef> AssignedPassives { get; set; } = [];
    public int SpecialAbilityLevel { get; set; }                // with the boosts of a run
    public int LearntSpecialAbilityLevel { get; set; }          // without
    public AbilityDef? SpecialAbilityOverride { get; set; }
}
