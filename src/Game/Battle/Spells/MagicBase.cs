namespace Game.Battle;

/// What a cast spell does. It decides on the server; a client's copy keeps the same time and shows what it is told.
public abstract partial class MagicBase(MagicInstanceGo magicInstance, PowerDef? power)
{
    protected readonly MagicInstanceGo _magicInstance = magicInstance;
    protected readonly PowerDef? _powerDef = power;
    protected List<CharacterGo> _targets = [];
    protected IDamageBookingHelper? _bookingHelper;
    protected readonly List<CharacterGo> _pendingCharacterVfx = [];
    protected readonly List<Vector2> _pendingMissedCharacterVfx = [];

    public PowerDef? Power => _powerDef;

    /// On the server: clients are yet to show whom it hit.
    public bool HasHits => _pendingCharacterVfx.Count > 0 || _pendingMissedCharacterVfx.Count > 0;

    /// Before the targets are known.
    public virtual void Setup() { }

    /// The start delay is over.
    public virtual void Start() { }

    /// Once a frame, for what is shown.
    public virtual void Update() { }
    public virtual void Tick() { }
    public virtual void End() { }
    public virtual bool IsDone() => throw new NotImplementedException($"{GetType().Name} doesn't say when it is done.");

    /// `startDelay` in seconds.
    public virtual void BookDamage(float startDelay) { }
    public virtual void ReleaseBookings() => _bookingHelper?.Release();
    public virtual void DebugDraw() { }

    /// Shares the list: all magics of a spell see the last search.
    public void AddTargets(List<CharacterGo> targets) => _targets = targets;

    public float GetLevel() => _magicInstance.Source.Exists() ? _magicInstance.Source.Level : _magicInstance.SpellLevel;
    public float GetStarRank() => _magicInstance.Source.Exists() ? _magicInstance.Source.StarRank : 1;

    public virtual void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteUInt(_pendingCharacterVfx.Count);
        foreach (var character in _pendingCharacterVfx) writer.WriteSyncedObjectId(character.Exists() ? character.SyncedObjectId : SyncedObjectId.Invalid);
        writer.WriteUInt(_pendingMissedCharacterVfx.Count);
        foreach (var position in _pendingMissedCharacterVfx) writer.WriteVector2AbsPos(position);
        _pendingCharacterVfx.Clear();
        _pendingMissedCharacterVfx.Clear();
    }

    public virtual void UnpackUpdate(TypedBinaryReader reader)
    {
        for (uint left = reader.ReadUInt(); left > 0; left--)
            if (reader.ReadSyncedObjectId() is var id && id != SyncedObjectId.Invalid
                && _magicInstance.FindSyncedObjectWithId<CharacterGo>(id) is { } character)
                _magicInstance.ShowCharacterVfx(character, character.Position, false);
        for (uint left = reader.ReadUInt(); left > 0; left--) _magicInstance.ShowCharacterVfx(null, reader.ReadVector2AbsPos(), true);
    }

    /// What every hit of this cast has in common.
    protected Combat.ResolvePowerParcel NewPowerParcel() => new(Combat.PowerEffects.Everything)
    {
        Attacker = _magicInstance.Source,
        AttackerLevel = GetLevel(),
        AttackerStarRank = GetStarRank(),
        AttackerTeam = _magicInstance.Team,
        AttackerSpell = _magicInstance,
        AttackerPlayer = (_magicInstance as PlayerMagicInstanceGo)?.Owner,
        PowerTags = _magicInstance.PowerTags,
        PowerCluster = Combat?.GetPowerClusterTicket() ?? 0,
    };

    /// At the spell itself.
    protected AimResult AimAtSpell() => AimAt(_magicInstance.Position, _magicInstance.Direction);
    protected AimResult AimAt(Vector2 position, Vector2 direction) => AimResult.Create(position, direction, _magicInstance.Altitude, CatchArea.None);

    /// At a character, as seen from the spell.
    protected AimResult AimAt(CharacterGo target)
    {
        var way = (target.Position - _magicInstance.Position).Normalized;
        return AimResult.Create(target, target.Position, way == Vector2.Zero ? _magicInstance.Direction : way, CatchArea.None);
    }

    /// Settles what was booked for the hit.
    protected void Resolve(ref Combat.ResolvePowerParcel parcel, PowerDef? power, CharacterGo? target, in AimResult aim)
    {
        if (power is null) return;
        (parcel.Power, parcel.Target, parcel.Aim) = (power, target, aim);
        parcel.DamageBookingTicket = target is null ? 0 : _bookingHelper?.RetrieveBooking(target, power, _magicInstance.PowerTags) ?? 0;
        Combat?.ResolvePower(parcel);
    }

    protected void ClearTargetMarks()
    {
        foreach (var target in _targets)
            if (target.Exists() && target.IsActiveAndNotDead()) target.ClearTargetVfx();
    }

    protected Combat? Combat => _magicInstance.ServerLevelScene?.Combat;
    protected bool IsServer => _magicInstance.IsServer;
    protected bool IsClient => _magicInstance.IsClient;
}
