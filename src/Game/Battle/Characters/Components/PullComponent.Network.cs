/*
 * Puts pulls into a fixed layout: a count, that many new pulls, then a flag and, if it is set, the
 * state of the top priority pull. PackUpdate empties the queue and the flag that the rest of the
 * class fills, so the next update starts afresh. UnpackUpdate rebuilds the pulls, which Tick then
 * runs on the client by their own timers.
 */
namespace Game.Battle;

/// Tells clients which pulls began and whether the one with the top priority ended.
public sealed partial class PullComponent
{
    public void PackUpdate(TypedBinaryWriter writer)
    {
        if (_pendingPullRequests.Count > byte.MaxValue)
            _pendingPullRequests.RemoveRange(byte.MaxValue, _pendingPullRequests.Count - byte.MaxValue);      // copies only show them
        writer.WriteByte((byte)_pendingPullRequests.Count);
        foreach (var pull in _pendingPullRequests) Write(writer, pull);
        _pendingPullRequests.Clear();

        writer.WriteBool(_topPriorityPullPending);
        if (!_topPriorityPullPending) return;
        _topPriorityPullPending = false;
        writer.WriteBool(_topPriorityPull is not null);
        if (_topPriorityPull is not null) Write(writer, _topPriorityPull);
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        for (int left = reader.ReadByte(); left > 0; left--)
        {
            var pull = Read(reader);
            // The pull has been read in full by now, so skipping it leaves the reader at the start
            // of the next one.
            if (_character.LevelGo?.CurrentPauseMode != LevelGo.PauseMode.NotPaused) continue;     // who joins doesn't catch up on old ones
            _pulls.Add(pull);
            OnPullStarted(pull);
        }

        if (!reader.ReadBool()) return;
        if (!reader.ReadBool())
        {
            ReleaseTopPriorityPull(false);
            return;
        }
        _topPriorityPull = Read(reader);
        // A paused pull is only kept. When the server starts it, it is sent again without the
        // pause and replaces this copy.
        if (!_topPriorityPull.Paused) OnPullStarted(_topPriorityPull);
    }

    /// <summary>
    /// For a started pull the end point is the one that StopAtObstacles left, so a client needn't
    /// trace. Timer and CollisionParams aren't sent: a copy starts at zero and leaves the collision
    /// as it is.
    /// </summary>
    private static void Write(TypedBinaryWriter writer, PullRequest pull)
    {
        writer.WriteInt((int)pull.Type);
        writer.WriteVector2(pull.PullTowardsPosition);
        writer.WriteVector2(pull.PullFromPosition);
        writer.WriteFloat(pull.Duration);
        writer.WriteFloat(pull.Speed);
        writer.WriteBool(pull.Constrained);
        writer.WriteString(pull.Pose);
        writer.WriteBool(pull.Paused);
        writer.WriteBool(pull.ReachedTarget);
    }

    /// <summary>
    /// The initialisers run from top to bottom, so their order must match the one in Write.
    /// </summary>
    private PullRequest Read(TypedBinaryReader reader) => new(this)
    {
        RemoteControlTicket = RemoteControlComponent.CLIENT_SIDE_PULL_TICKET,
        Type = (PullRequest.PullType)reader.ReadInt(),
        PullTowardsPosition = reader.ReadVector2(),
        PullFromPosition = reader.ReadVector2(),
        Duration = reader.ReadFloat(),
        Speed = reader.ReadFloat(),
        Constrained = reader.ReadBool(),
        Pose = reader.ReadString(),
        Paused = reader.ReadBool(),
        ReachedTarget = reader.ReadBool(),
    };
}
