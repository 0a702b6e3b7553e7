/*
 * Exposes the pong count through a volatile read, so a count written on another thread is not read
 * stale from a register.
 */
namespace Game.Battle.Quorvel;

public sealed partial class PingTimer
{
    public int ReceivedPongs => Volatile.Read(ref _receivedPongs);
}
