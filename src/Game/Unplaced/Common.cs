using System.Collections.Concurrent;
using System.Net.Sockets;

namespace Game.Battle.Quorvel;

public abstract partial class Common
{
    public int ReceiveQueueCount => ReceiveQueue.Count;
}
