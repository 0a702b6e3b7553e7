/*
 * Holds the state that the server's and the clients' copies of a character have in common, and
 * declares how it goes over the network. The constructor makes just the blackboard and the
 * analytics; definition, target finder and components follow in the setup, so most of the class is
 * unusable before it. From then on Tick reads and changes these fields step by step. The server's
 * copy writes its state in PackSpawn and PackUpdate, and a reader has to take the values in the
 * same order.
 */
using System.Text;
using Game.Client;
using Proto;

namespace Game.Battle;

/// A hero, enemy, summon, building or scaffold. The server's copy decides; each client's copy mirrors and shows it.
public abstract partial class CharacterGo : NetworkBehaviour, ITickable, Combat.IDamageBookable
{
    /// <summary>
    /// Alive has to stay first: the field that holds this is not initialised, so a new character
    /// starts with the value 0.
    /// </summary>
    public enum AliveState { Alive, Dying, Dead }
    public enum DamageTextType : uint { Damage, Healing, CritDamage, CritHeal, PassiveBonusHealing }
    public enum UiOwnerTypes { Normal, Boss, Hero }
    public enum UiOwnerAttitude { Friendly, Hostile }
    public enum UiSpecialGfx { None, Armored }
    /// <summary>
    /// Each asker has a key of its own, so that taking back one request for a targeting priority
    /// leaves the others in force.
    /// </summary>
    public enum PriorityChanger { Default, CharacterSetup, LevelSetup, Acts, LevelTriggers, InvulnerableState, PickUpHeroes, Scaffold, Slingshot }

    public const int CmdActivate = 1, CmdDie = 3, CmdRevive = 4, CmdTakeDamage = 5, CmdReceiveHealing = 6, CmdSetPosition = 7,
        CmdPassiveBonusTriggered = 9, CmdChangeLevel = 10, CmdSideEffectReceived = 11, CmdCombatStanceChanged = 12,
        CmdPassiveBonusTriggeredFromBoost = 13, CmdStatBonusReceived = 14, CmdSnore = 15;
    /// <summary>
    /// CharSpawnTag ends the spawn data, while CharUpdateTag stands at both ends of an update. A
    /// reader that has taken too much or too little can be noticed there.
    /// </summary>
    public static readonly uint CharSpawnTag = TypedBinary.Tag('c', 'h', 's', 'p'), CharUpdateTag = TypedBinary.Tag('c', 'h', 'u', 'p');

    /// Stand for an action's id where one is expected.
    public const string SPECIAL_ABILITY_ID = "specialability", REGULAR_ATTACK_ID = "regularattack";

    public const float TIME_NOT_MOVING_FOR_PERMANENT_OCCUPANCY = 0.25f;         // seconds
    public const float SAFE_RADIUS_FROM_GRID_SPACE_CENTER = 40;                 // world units
    /// <summary>
    /// Around this value neighbouring floats lie about 0.008 apart, so a much smaller loss in one
    /// step would be rounded away.
    /// </summary>
    internal const double thresholdForDoublePrecisionHealth = 100000;

    internal static readonly Dictionary<ArcheType, float> DefaultFriendlyCollisionSizeFraction = new() { [ArcheType.Character] = 0.75f,
        [ArcheType.Building] = 1 };
    /// <summary>
    /// Order matters to a search that takes the first fit: left and right come first, then the
    /// other axis, then the diagonals, which lie about 12.7 away instead of 9.
    /// </summary>
    internal static readonly Vector2Int[] _arrivalPathSearchOffsets =
        [new(9, 0), new(-9, 0), new(0, -9), new(0, 9), new(9, -9), new(-9, -9), new(9, 9), new(-9, 9)];
    /// <summary>
    /// All characters share this one builder, so a text must be finished and taken out before
    /// another is begun, and on one thread.
    /// </summary>
    private static readonly StringBuilder _logContextStringBuilder = new(32);

    // Parts of the template
    [Authored("Sprite")] internal SpriteRenderer? _renderer;
    [Authored("MeshRoot")] internal SceneObject? _meshRoot;
    [Authored("Shadow")] internal SpriteRenderer? _shadowRenderer;
    [Authored("HealthBar")] internal HealthBar? _healthbar;
    [Authored("ChargeIndicatorOutline")] internal SpriteRenderer? _chargeIndicatorOutline;
    [Authored("ChargeIndicator")] internal SpriteRenderer? _chargeIndicator;
    [Authored("TargetedReticule")] internal SpriteRenderer? _targetedReticule;
    [Authored("TargetedEffect")] internal RootVfx? _specialAttachTargetedVfx;
    [Authored("TurnSpeed")] internal float _turnSpeed = 6;                      // share of the way left, a second
    [Authored("ElevateSpeed")] internal float _elevateSpeed = 30;

    // Who it is
    internal CharacterTypeId _typeId = (CharacterTypeId)(-1);
    internal string _subType = "";
    internal CharacterAsset? _charAsset;
    /// <summary>
    /// Null until the setup in spite of its type, so nothing that runs earlier may read it.
    /// </summary>
    internal CharacterDef _def = null!;
    internal Entity? _setup;                                                    // none for heroes
    internal CharacterLevel _characterLevel = new();
    internal CombatMaths.TeamId _teamId;
    /// <summary>
    /// Invalid means that no player owns the character. PackSpawn then writes the enemy properties
    /// in place of the passives.
    /// </summary>
    internal SyncedObjectId _owningPlayer;
    internal bool _isPlayerControlled, _alwaysRun;
    internal ElementalType _elementalType;
    internal GameplayTags _gameplayTags = new();
    internal string _visualVariantSkin = "", _appearEffectOverride = "";
    internal ISquad? _ownedBySquad;
    internal readonly List<GhostSquad> _cursedBySquads = [];
    /// <summary>
    /// Zero counts as a radius. Any value from 0 up replaces the range that otherwise grows with
    /// the game mode's timer.
    /// </summary>
    internal float _stayInsideRadius = -1;                                      // negative: none
    /// <summary>
    /// ShouldTick refuses every step until _hasStarted is set.
    /// </summary>
    internal bool _alerted, _hasBeenLateActivated, _hasStarted;

    // Where it is
    internal readonly CollisionCircle _collision = new();                       // its centre is the character's position
    internal bool _collisionAddedGuard;
    internal DistanceFieldStamp? _collisionStamp;
    /// <summary>
    /// The server copies the collision centre to _serverPosition after each move. _visualOffset
    /// shifts the scene node alone, so it has no part in the position sent to clients.
    /// </summary>
    internal Vector2 _serverPosition, _visualOffset, _squadTarget;
    internal float _serverAngle, _clientAngle, _targetAngle, _targetElevationAngle, _elevationAngle;     // degrees
    internal bool _enableFacingAngleInterpolation = true;
    internal AnimatedRange _walkSpeedAnim = new(0, 0, Easing.SmoothStep, Easing.SmoothStep);
    internal float _permanentOccupancyTimer = TIME_NOT_MOVING_FOR_PERMANENT_OCCUPANCY;
    internal OccupancyType _currentOccupancyType;
    internal Vector2Int _gridSpaceOccupancyPos;

    // How it is
    internal AliveState _alive;
    internal HealthBase _health = new HealthSinglePrecision(), _armor = new HealthSinglePrecision();
    /// <summary>
    /// Set together with the maximum hit points when the variation's stats are worked out. Zero or
    /// less means no drain.
    /// </summary>
    internal float _hitpointsDrainSpeed;                                        // a second
    internal readonly SpecialCharger _specialCharger = new();
    internal float _reflectedDmgPct, _criticalHitBucket, _regularAbilityAreaBonus, _specialAbilityAreaBonus;
    /// <summary>
    /// The first is what is left and the second the length of the wait. TriggerRecoverFromAttack
    /// sets both to the same value, so their quotient starts at 1.
    /// </summary>
    internal float _attackRecoveryTime, _attackRecoveryStartTime;               // seconds
    internal readonly HashSet<MagicInstanceGo> _attachedMagics = [];
    internal readonly List<(PassiveDef Def, int Level, BoostDef? Boost)> _assignedTempPassives = [];
    internal bool _combatStance, _calledFirstPoseReevaluation;
    internal float _combatStanceBucket;
    internal int _combatStanceCounter;
    /// <summary>
    /// May also be the default variation, so a value here does not by itself mean that the
    /// character looks transformed. Check IsDefault for that.
    /// </summary>
    internal CharacterVariationsDef? _curVariation;
    /// <summary>
    /// The time left goes below zero while a finished variation waits for its brain to be allowed.
    /// The length stays as it was set.
    /// </summary>
    internal float _variationTimeLeft, _variationTimeLength;                    // seconds
    /// <summary>
    /// Set for a variation with a time above zero, and cleared once the Transform brain has been
    /// activated.
    /// </summary>
    internal bool _waitingToTransform;
    private CharacterVariationsDef? _reachOf;                                   // the variation that this was worked out for:
    /// <summary>
    /// NaN equals nothing, not even itself, so test it with float.IsNaN. A negative number is a
    /// finished result and is not worked out again.
    /// </summary>
    private float _attackReach = float.NaN;
    private readonly VariationPoses _variationPoses = new();

    // What it does
    internal AbilityDef? _regularAttack, _specialAbility;
    internal AbilityBuilder _specialAbilityBuilder = new(null);
    internal ActBase? _currentAct;
    internal ActSlotId _currentActSlotId;
    internal ActParameters? _currentActParameters;
    private ActParameters? _unwantedParameters;
    internal bool _currentActAbortedPreviousAct;
    internal uint _actChangeVersion;
    /// <summary>
    /// A variation puts its own act into the RegularAttack slot, so do not keep a reference to that
    /// act across a change of variation.
    /// </summary>
    internal readonly Dictionary<ActSlotId, ActBase?> _actSlots = [];
    /// <summary>
    /// Null until the actions are made. Variations look up their regular attack here by its id in
    /// lower case.
    /// </summary>
    internal Dictionary<string, ActBase>? _actions;
    /// <summary>
    /// Sent to clients while the generic slot is the current one; for other slots an empty text
    /// goes out.
    /// </summary>
    internal string _lastGenericActionInstalled = "";
    internal LogicalPose _logicalPose;
    internal AnimationId _requestedPose = AnimationId.Stand;
    internal float _currentPoseTimeScale = 1;

    // Whom it fights
    internal TargetFinder _targetFinder = null!;
    /// <summary>
    /// High is the default value handed to the gate. Change requests through SetTargetingPriority,
    /// which ignores clients and does not open the gate again for an unchanged request.
    /// </summary>
    internal PriorityTypeHighValueGate _targetingPriorityGate = new(CharacterDef.PriorityType.High);
    internal CharacterDef.PriorityType _clientSidePriorityType;
    /// <summary>
    /// Worked out anew in each step of a living character on the server.
    /// </summary>
    internal float _targetDetectionRange;
    private RuleTriggerComponent? _ruleTrigger;

    // What decides for it, on the server
    internal BrainBase? _currentBrain;
    internal BrainBase?[] _brains = [];
    internal BrainId _defaultBrain;
    internal ResolveBrainPriority? _resolveBrainPriority;
    internal string? _isInMinicut;
    internal bool _isDebuggingBrain;

    // What a player sees
    internal CharacterRendererBase? _charRender;
    internal UiOwnerTypes _uiOwnerType;
    internal UiOwnerAttitude _uiOwnerAttitude;
    internal UiSpecialGfx _uiSpecialGfx;
    internal bool _showHealthBar, _hideChargeIndicator, _isCursed;
    internal RootVfx? _chargeReadyFX, _cursedVfx;
    internal float flash = 1;

    /// <summary>
    /// ActName must be filled in before each Pack, as both PackSpawn and PackUpdate do.
    /// </summary>
    private protected readonly Game.Battle.States.DeltaClientGO _netState = new();

    protected CharacterGo()
    {
        // Both objects get a character whose setup has not run, so at this point they can keep the
        // reference but not rely on its definition or components.
        Blackboard = new Blackboard(this) { DestroyOnDeath = true };
        Analytics = new AnalyticsData(this);
    }

    [NotAuthored] public Blackboard Blackboard { get; }
    [NotAuthored] public AnalyticsData Analytics { get; }

    // Both copies, from the setup on
    [NotAuthored] public ImpactComponent Impacts { get; private set; } = null!;
    /// <summary>
    /// This and its neighbours promise a value, yet hold null until the setup has filled them in.
    /// </summary>
    [NotAuthored] public PullComponent Pulls { get; private set; } = null!;
    [NotAuthored] public RemoteControlComponent RemoteControl { get; private set; } = null!;
    [NotAuthored] public GridBasedCombatPositioning CombatPositioning { get; private set; } = null!;
    [NotAuthored] public SizeComponent SizeComponent { get; private set; } = null!;
    [NotAuthored] public SideEffectComponent SideEffectComponent { get; private set; } = null!;
    [NotAuthored] public ScaffoldComponent ScaffoldComponent { get; private set; } = null!;
    [NotAuthored] public AltitudeComponent Altitude { get; private set; } = null!;

    // The server's copy
    [NotAuthored] public HarvestComponent? Harvest { get; private set; }
    /// <summary>
    /// Those typed as nullable may be missing even on the server. The others are promised for the
    /// server's copy, so ask IsServer before using them in shared code.
    /// </summary>
    [NotAuthored] public AttackComponent AttackComponent { get; private set; } = null!;
    [NotAuthored] public EvolveComponment? EvolveOnDeathComponent { get; private set; }
    [NotAuthored] public SummonComponent SummonComponent { get; private set; } = null!;
    [NotAuthored] public StatBonusComponent StatBonusComponent { get; private set; } = null!;
    [NotAuthored] public RandomPowerTriggerComponent RandomPowerTriggerComponent { get; private set; } = null!;
    [NotAuthored] public TimersComponent? Timers { get; private set; }
    [NotAuthored] public CombatCounterComponent? CombatCounter { get; private set; }
    [NotAuthored] public SpawnChain SpawnChain { get; private set; } = null!;
    [NotAuthored] public SelfDamageOnSpawnComponent? SelfDamageOnSpawn { get; private set; }

    // A client's copy
    [NotAuthored] public SoundsComponent? SoundsComponent { get; private set; }
    [NotAuthored] public VisualTweaksComponent? VisualTweaks { get; private set; }
    [NotAuthored] public CharacterRenderOffsets? Offsets { get; private protected set; }

    /// While a staged fight has had it, on either copy.
    [NotAuthored] public StagedFightActor? StagedFight { get; internal set; }

    [NotAuthored] public int PathfinderPreferredDist { get; set; }
    [NotAuthored] public bool IsBoss { get; private set; }
    [NotAuthored] public bool IsLeader { get; set; }
    /// <summary>
    /// SetVariation sets this on clients: true for a variation other than the default, false for
    /// the default or none.
    /// </summary>
    [NotAuthored] public bool IsSpecialCountdown { get; set; }
    [NotAuthored] public string InstanceName { get; set; } = "";

    /// <summary>
    /// Pack and unpack form pairs: a value added to one must be added at the same place in the
    /// other, or all that follows is misread.
    /// </summary>
    public abstract override void PackSpawn(TypedBinaryWriter writer);
    public abstract override void UnpackSpawn(TypedBinaryReader reader);
    public abstract override void PackUpdate(TypedBinaryWriter writer);
    public abstract override void UnpackUpdate(TypedBinaryReader reader);
}
