namespace Game.Battle;

/// One client and its server in the same process. A message is copied once, and seen at the other side's next look.
public sealed class LocalEndpointConnection(string? id = null) : IConnectionId
{
    private const int FirstBytes = 4096, FirstMessages = 8;

    private static int _nextId;

    public readonly string Id = id ?? $"c:{_nextId++}";
    public bool Connected;
    public bool LastConnected;      // what the server was last told

    private readonly SegmentedBuffer _server2ClientQueue = new(FirstBytes, FirstMessages), _client2ServerQueue = new(FirstBytes, FirstMessages);
    private int _server2ClientQueueNextIndex, _client2ServerQueueNextIndex;

    public void PushClient2ServerSegment(ReadOnlySpan<byte> data) => _client2ServerQueue.AddSegment(data);
    public void PushServer2ClientSegment(ReadOnlySpan<byte> data) => _server2ClientQueue.AddSegment(data);
    public bool PopClient2ServerSegment(out ArraySegment<byte> data) => Pop(_client2ServerQueue, ref _client2ServerQueueNextIndex, out data);
    public bool PopServer2ClientSegment(out ArraySegment<byte> data) => Pop(_server2ClientQueue, ref _server2ClientQueueNextIndex, out data);

    public override string ToString() => "Id:" + Id;

    /// A queue that was read empty starts again at its beginning.
    private static bool Pop(SegmentedBuffer queue, ref int next, out ArraySegment<byte> data)
    {
        bool isMore = next < queue.SegmentCount;
        data = isMore ? queue.GetSegment(next++) : default;
        if (isMore) return true;
        queue.Clear();
        next = 0;
        return false;
    }
}
