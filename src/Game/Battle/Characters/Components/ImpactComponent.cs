/*
 * Pushes a character over a set time, under a remote control ticket. On the server TriggerImpact
 * picks the end cell, takes the ticket and queues the push for the next PackUpdate; on a client
 * UnpackUpdate adds a copy under the shared client ticket. Tick then takes the same steps on both
 * sides, moves the character through RemoteControlComponent and ends the push when its time is up.
 */
namespace Game.Battle;

/// Knock-backs: a short push that slows down and ends on another cell. Clients replay it.
public sealed class ImpactComponent(CharacterGo character) : CharacterComponentBase(character)
{
    private const float DurationWithoutSpeed = 0.5f;        // seconds

    private readonly List<ImpactRequest> _impacts = [];
    private readonly List<ImpactRequest> _pendingImpactRequests = [];
    private bool _syncClearAll;

    public bool HasImpacts => _impacts.Count > 0;

    public sealed class ImpactRequest
    {
        public uint RemoteControlTicket;
        public Vector2 Direction;
        public float Distance, RemainingDistance;       // world units
        public float Duration, Timer;                   // seconds
    }

    public void TriggerImpact(Vector2 direction, float distance, float speed)
    {
        _character.AssertIsServer();
        float scale = _character.Def.KnockBackScale;
        // A push that comes during another one is dropped, not added to it.
        if (_character.CollisionObject.CollisionSort == CollisionCategory.Immovable || scale <= 0 || HasImpacts) return;

        if (distance < 0) (direction, distance) = (-direction, -distance);
        var tile = CombatMaths.GridSpaceTileSize;
        var from = _character.GridSpacePosition;
        var to = DiscreteGeomTools.GetCellOffsetFromCell(from, direction * (distance * scale) / tile, false);
        // The time is taken from the way before the play area cuts it: 300 units at 600 a second
        // take 0.5 seconds, and if only 100 units are left, the push still takes 0.5 seconds and
        // is slower.
        float time = speed > 0 ? ((to - from) * tile).Length / speed : DurationWithoutSpeed;
        var cells = _character.LevelGo.GameMode.LimitCellToPlayArea(to, _character.GridSpaceShape.Size) - from;

        uint ticket = _character.RemoteControl.RequestRemoteControl("Impact");
        if (ticket == RemoteControlComponent.INVALID_RC_TICKET) return;

        // The direction counts cells and the distance world units: a diagonal push misses the middle of its cell.
        float length = (cells * tile).Length;
        var impact = new ImpactRequest
        {
            RemoteControlTicket = ticket,
            Direction = ((Vector2)cells).Normalized,
            Distance = length,
            RemainingDistance = length,
            Duration = time,
        };
        _impacts.Add(impact);
        _pendingImpactRequests.Add(impact);
        _character.ReevaluateCurrentBrain("Impact");
    }

    public void Tick()
    {
        // The index stays put after a removal, because the next impact has slid into its place.
        for (int i = 0; i < _impacts.Count;)
        {
            var impact = _impacts[i];
            Advance(impact);
            if (impact.Timer <= impact.Duration)
            {
                i++;
                continue;
            }
            // A client's copy has no ticket of its own, and handing back the shared one would be
            // logged as an error.
            if (impact.RemoteControlTicket != RemoteControlComponent.CLIENT_SIDE_IMPACT_TICKET)
                _character.RemoteControl.CompleteRemoteControl(impact.RemoteControlTicket);
            _impacts.Remove(impact);
        }
    }

    private void Advance(ImpactRequest impact)
    {
        float time = impact.Timer + Dt.Fixed;
        if (impact.RemainingDistance > 0)
        {
            // The difference between two tween values is the share of this tick, so the shares add
            // up to the whole distance. After half the time 0.75 of the way is done, or 150 of 200
            // units.
            float step = impact.Distance * (MovementTween(time / impact.Duration) - MovementTween(impact.Timer / impact.Duration));
            _character.RemoteControl.RemoteControl(impact.RemoteControlTicket, impact.Direction, MathF.Min(step, impact.RemainingDistance), true, false);
            // The step counts as done even if an obstacle held the character, so a blocked push
            // isn't made up for later.
            impact.RemainingDistance = MathF.Max(impact.RemainingDistance - step, 0);
        }
        impact.Timer = time;
    }

    /// Fast at first.
    public static float MovementTween(float input)
    {
        float left = 1 - Maths.Clamp01(input);
        return 1 - left * left;
    }

    /// <summary>
    /// Drops the pushes but not their tickets: those stay in RemoteControlComponent until its own
    /// Clear.
    /// </summary>
    public void Clear()
    {
        _impacts.Clear();
        _pendingImpactRequests.Clear();
        if (_character.IsServer) _syncClearAll = true;
    }

    public void PackUpdate(TypedBinaryWriter writer)
    {
        // The flag goes first, so that a client drops its old pushes before it adds those made
        // since Clear.
        writer.WriteBool(_syncClearAll);
        _syncClearAll = false;
        // The count has one byte; a longer list would wrap it, and the client would take the rest
        // for other data.
        if (_pendingImpactRequests.Count > byte.MaxValue)
            _pendingImpactRequests.RemoveRange(byte.MaxValue, _pendingImpactRequests.Count - byte.MaxValue);      // copies only show them
        writer.WriteByte((byte)_pendingImpactRequests.Count);
        foreach (var impact in _pendingImpactRequests)
        {
            writer.WriteVector2(impact.Direction * impact.Distance);
            writer.WriteFloat(impact.Duration);
        }
        _pendingImpactRequests.Clear();
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        if (reader.ReadBool()) Clear();
        for (int left = reader.ReadByte(); left > 0; left--)
        {
            var offset = reader.ReadVector2RelPos();
            float duration = reader.ReadFloat();
            // Both values are read before this test, or the reader would stop in the middle of an
            // entry.
            if (_character.LevelGo?.CurrentPauseMode != LevelGo.PauseMode.NotPaused) continue;     // who joins doesn't catch up on old ones

            // 200 units become 180 and 1000 become 950: up to 500 a tenth is the smaller cut,
            // beyond that 50 units.
            float length = offset.Length, distance = MathF.Max(0.9f * length, length - 50);         // so that it doesn't pass the server's end
            _impacts.Add(new ImpactRequest
            {
                RemoteControlTicket = RemoteControlComponent.CLIENT_SIDE_IMPACT_TICKET,
                Direction = length > 0 ? offset / length : offset,
                Distance = distance,
                RemainingDistance = distance,
                Duration = duration,
            });
        }
    }
}
