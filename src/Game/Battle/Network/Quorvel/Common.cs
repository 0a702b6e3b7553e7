using System.Collections.Concurrent;
using System.Net.Sockets;

namespace Game.Battle.Quorvel;

/// Whole messages over TCP, with all socket work on threads of its own. The main thread asks for what has arrived.
public abstract partial class Common
{
    public const int MaxMessageSize = 16384;
    public const ushort PingMsg = 65534, PongMsg = 65535;      // in place of a length
    public const int MessageQueueSizeWarning = 100000;

    public bool NoDelay = true;
    public int SendTimeout = 5000;      // milliseconds

    private protected ConcurrentQueue<Message> ReceiveQueue = new();

    public bool GetNextMessage(out Message message) => ReceiveQueue.TryDequeue(out message);

    private protected void Configure(Socket socket) => (socket.NoDelay, socket.SendTimeout) = (NoDelay, SendTimeout);

    private protected static bool IsTooBig(int size)
    {
        if (size > MaxMessageSize) Logger.LogError($"Client.Send: message too big: {size}. Limit: {MaxMessageSize}");
        return size > MaxMessageSize;
    }

    private protected static void StartThread(string name, ThreadStart work, ThreadPriority priority = ThreadPriority.Normal) =>
        new Thread(work) { Name = name, IsBackground = true, Priority = priority }.Start();
}
