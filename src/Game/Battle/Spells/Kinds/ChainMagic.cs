/*
 * Hits a first target and then others in turn, with one power for the first and another for the
 * rest. On the server Start rolls how many to hit and Hit resolves the power; on a client nothing
 * is resolved and the jumps are only shown. PackUpdate sends the jumps as ids with positions, and
 * UnpackUpdate shows them or, while the client hasn't started, queues them. _previouslyHitTargets
 * remembers who was hit and also decides which power applies.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Hits somebody, and jumps on to others.
public sealed partial class ChainMagic : MagicBase
{
    public enum ChainState { Start, WaitingForProjectile, WaitingToJump, WaitingAtEnd, Done }

    private const float WaitAtEndTime = 1;      // seconds

    private ChainState _state;
    private readonly ChainMagicDef _chainMagicDef;
    private CharacterGo? _lastTarget;
    private Vector2 _lastTargetPosition;
    private uint _lastProjectileTicket;
    private readonly HashSet<CharacterGo> _previouslyHitTargets = [];
    private readonly PowerDef? _chainedPowerDef;
    private Combat.ResolvePowerParcel _powerParcel;
    private float _timer;
    private int _numTargetsToHit;
    private readonly List<SyncedObjectId> _previousTargetsToSync = [];
    private readonly List<Vector2> _previousTargetPositionsToSync = [];
    private bool _hasStartedOnClient;
    private readonly Queue<(SyncedObjectId Character, Vector2 Position)> _characterEffectsQueue = [];
    private readonly List<CharacterGo> _targetSearchList = [];

    public ChainMagic(MagicInstanceGo magicInstance, ChainMagicDef def) : base(magicInstance, def.Power)
    {
        _chainMagicDef = def;
        // JumpPower wins if it is set. Otherwise the jumps get a magical power scaled from the
        // first: 0.5 of a base damage of 200 gives 100, and without a Power the base counts as 0.
        // On a client the field stays null.
        if (IsServer)
            _chainedPowerDef = def.JumpPower ?? new PowerDef
            {
                TypeOfAttack = AttackType.Magical,
                BaseDamage = def.DamageModification == 1 ? 0 : def.DamageModification * (def.Power?.BaseDamage ?? 0),
            };
    }

    public override void Start()
    {
        if (IsServer)
        {
            _timer = 0;
            // The 1 is the first target, and the jumps come on top. With MinJumps 3 and MaxJumps 0
            // nothing is rolled and 4 targets are to be hit.
            _numTargetsToHit = 1
                + (_chainMagicDef.MaxJumps > _chainMagicDef.MinJumps ? Dice.Range(_chainMagicDef.MinJumps, _chainMagicDef.MaxJumps) : _chainMagicDef.MinJumps);
            _powerParcel = NewPowerParcel();
        }
        if (_targets.Count == 0)
        {
            if (IsServer)
            {
                Log.Magic?.Warning("Chain magic was set up with no initial target(s)!");
                _state = ChainState.Done;
            }
        }
        else if (_targets[0] is var first && first.Exists())
        {
            if (IsServer) Hit(first);
            else ShowFirstTarget(first);
            (_lastTarget, _lastTargetPosition) = (first, first.Position);
        }
        if (IsClient) ShowQueuedJumps();
    }

    public override bool IsDone() => _state == ChainState.Done;

    private void Hit(CharacterGo target)
    {
        // Added before the count is read below, so the first target sees a count of 1 and gets
        // _powerDef, while the second sees 2 and gets the chained power.
        _previouslyHitTargets.Add(target);
        _pendingCharacterVfx.Add(target);
        var aim = AimResult.Create(target.Position, _magicInstance.Direction, target.Altitude.FundamentalAltitude, CatchArea.None);
        Resolve(ref _powerParcel, _previouslyHitTargets.Count == 1 ? _powerDef : _chainedPowerDef, target, aim);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        base.PackUpdate(writer);
        // The count travels as one byte. Without the cap 256 would be cast to 0 while the pairs
        // still followed, and the reader would take them for other data.
        int count = Math.Min(_previousTargetsToSync.Count, byte.MaxValue);
        writer.WriteByte((byte)count);
        for (int i = 0; i < count; i++)
        {
            writer.WriteSyncedObjectId(_previousTargetsToSync[i]);
            writer.WriteVector2(_previousTargetPositionsToSync[i]);
        }
        _previousTargetsToSync.Clear();
        _previousTargetPositionsToSync.Clear();
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        base.UnpackUpdate(reader);
        for (int left = reader.ReadByte(); left > 0; left--)
        {
            var (character, position) = (reader.ReadSyncedObjectId(), reader.ReadVector2());
            if (_hasStartedOnClient) ShowJump(character, position);
            else _characterEffectsQueue.Enqueue((character, position));
        }
    }
}
