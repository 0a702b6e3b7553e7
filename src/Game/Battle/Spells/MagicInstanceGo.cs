/*
 * Holds the state of one cast spell and the list of magics that carry out its effects. A
 * subclass's Setup fills the state in, Tick moves the spell on, and Kill or the end of the last
 * magic leaves a request that a later server tick carries out. The same fields serve server and
 * client, but Team, CasterCharacterLevel and the scene getters assert the side they belong to. On
 * a client the spell is built in UnpackSpawn and its magics are ended in UnpackDespawn.
 */
using Game.Client;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// One cast spell. The server's copy decides through its magics, a client's copy shows it.
public abstract partial class MagicInstanceGo : NetworkBehaviour, ITickable, Combat.IDamageBookable
{
    public enum KillRequest : byte { None, NormalStop, InstantKill }

    private const float CHARACTER_VFX_TRIM_TIME = 2;        // seconds

    protected NewSpellAsset? _baseSpellAsset;
    protected SpellDef _spellDef = null!;
    /// <summary>
    /// Kept in step with the transform by MoveTo; the Position setter changes this value alone.
    /// </summary>
    private Vector2 _serverPosition;
    private readonly List<MagicBase> _magic = [];
    protected TeamId _team;
    protected CharacterGo? _source;
    protected Vector2 _sourcePosition;                      // at cast time
    private int _altitude;
    /// <summary>
    /// Time left until Start, counted down by TickMagic; at zero or less the magics start at the
    /// next unheld tick.
    /// </summary>
    protected float _delayStart = -1;                       // seconds
    private Vector2 _serverDirection;
    private Combat.PowerTags _powerTags;
    private AimResult _aim;
    private bool _magicStarted, _magicStopped;
    protected VfxHandle _runningVfx, _startVfx, _stopVfx;
    private readonly List<VfxHandle> _characterVfx = [];
    private float _characterVfxTrimTimer = CHARACTER_VFX_TRIM_TIME;
    protected bool _shownRunningVfx, _shownStopVfx;
    private bool _hadPackSpawn;
    protected ICollection<string>? _modIds;
    /// <summary>
    /// Once this is set on the server, TickMagic does nothing but call End. It is also the byte
    /// sent with the despawn.
    /// </summary>
    private KillRequest _killRequest;
    protected float _spellLevel = 1;
    protected CharacterLevel? _casterCharacterLevel;
    protected int _aspectLevel;                             // 0: no aspect
    protected List<SyncedObjectId> _targets = [];
    protected FollowType _followType;
    private SyncedObjectId _followCharacterId;
    private Transform? _followObject;
    private bool _damageBooked;

    public MagicHarvestComponent? Harvest { get; set; }

    public Vector2 Position { get => _serverPosition; set => _serverPosition = value; }
    public Vector2 Direction { get => _serverDirection; set => _serverDirection = value; }
    public Vector2 LocalPosition => Transform.LocalPosition;
    public int Altitude => _altitude;
    public float SpellLevel => _spellLevel;
    public ICollection<string>? ModIds => _modIds;
    public SpellDef SpellDef => _spellDef;
    public CharacterGo? Source => _source;
    public Vector2 SourcePos => _sourcePosition;
    public AimResult Aim => _aim;
    public Combat.PowerTags PowerTags => _powerTags;

    public CharacterLevel? CasterCharacterLevel
    {
        get
        {
            AssertIsServer();
            return _casterCharacterLevel;
        }
        set => _casterCharacterLevel = value;
    }

    public TeamId Team
    {
        get
        {
            AssertIsServer();
            return _team;
        }
    }

    /// The aim's own area, or the spell's.
    public CatchArea CatchArea => _aim.CustomCatchArea.IsNone() ? Targeting.GetCatchAreaForSpell(_spellDef, null) : _aim.CustomCatchArea;

    public LevelGo LevelGo => LevelScene.LevelGo;

    public ServerLevelScene? ServerLevelScene
    {
        get
        {
            AssertIsServer();
            return LevelScene as ServerLevelScene;
        }
    }

    public ClientLevelScene? ClientLevelScene
    {
        get
        {
            AssertIsClient();
            return LevelScene as ClientLevelScene;
        }
    }

    /// <summary>
    /// A character's spell has no owning player once its caster is gone.
    /// </summary>
    public PlayerGo? GetOwningPlayer() => this is PlayerMagicInstanceGo playerMagic ? playerMagic.Owner : _source.Exists() ? _source.GetOwningPlayer() : null;

    /// The later request counts.
    public void Kill(bool instantKill)
    {
        AssertIsServer();
        _killRequest = instantKill ? KillRequest.InstantKill : KillRequest.NormalStop;
    }

    public bool IsAllMagicDone()
    {
        // Without this check a spell still in its delay could count as done. Once started, a spell
        // with no magics is done at once.
        if (!_magicStarted) return false;
        foreach (var magic in _magic)
            if (!magic.IsDone()) return false;
        return true;
    }

    public void EndAllMagic()
    {
        foreach (var magic in _magic)
        {
            magic.End();
            // Comes after End, so that a magic can still draw on its bookings for a last hit.
            // TickMagic books on the server alone.
            if (IsServer) magic.ReleaseBookings();
        }
    }
}
