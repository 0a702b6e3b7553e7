/*
 * Answers Flush with a constant true and does no work in it.
 */
namespace Game.Battle;

public sealed partial class QuorvelClientTransport
{
    public bool Flush() => true;
}
