/*
 * Answers Flush with a constant false and does no work in it.
 */
namespace Game.Battle;

public sealed partial class PlaybackClientTransport
{
    public bool Flush() => false;
}
