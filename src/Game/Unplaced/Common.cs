/*
 * Shows how many entries wait in the receive queue.
 */
namespace Game.Battle.Quorvel;

public abstract partial class Common
{
    public int ReceiveQueueCount => ReceiveQueue.Count;
}
