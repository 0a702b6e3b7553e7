namespace Game.Battle;

/// The server's judge of every hit: resolves powers, and keeps book of damage that is on its way.
public sealed partial class Combat(ServerLevelScene scene)
{
    private readonly ServerLevelScene _scene = scene;
    private bool _enabled;
    private float _timeSinceLastCombatEvent, _timeSinceLastDamageEvent;     // seconds

    // Powers
    private int _powersTriggered;
    private int _nesting;
    private readonly Stack<List<CharacterGo>> _spareTargetLists = [];       // powers cause powers

    // Bookings
    private uint _nextDamageBookingTicket = 1, _nextPowerClusterTicket = 1;
    private readonly Dictionary<uint, DamageBooking> _damageBookings = [];
    private readonly LazyPool<DamageBooking> _bookingPool = new(booking => booking.Reset(), 50, 10);
    private readonly Dictionary<CharacterGo, float> _totalBookedDamages = [];
    private readonly List<uint> _bookingRemovalList = [];
    private readonly List<CharacterGo> _bookedDamageRemovalList = [];
    private float _pruneTimer;

    [NotAuthored] public bool Enabled { get => _enabled; set => _enabled = value; }

    private RuntimeBattleRules BattleRules => _scene.GameMode.BattleRules;

    /// After each step of a battle that isn't paused.
    public void Tick()
    {
        _timeSinceLastCombatEvent += Dt.Fixed;
        _timeSinceLastDamageEvent += Dt.Fixed;
        TickBookings();
    }
}
