namespace Game.Battle;

/// Where clients reach the battle server, asked once a frame on the main thread: first `Update`, then events until there are none.
public interface IServerTransport
{
    public enum SendError
    {
        Ok,
        /// The connection is to be dropped.
        Error,
        /// The buffers are full; the message may be sent again later.
        NoResources,
    }

    /// A short name for log lines.
    string Type { get; }

    void Close();
    void Update();
    void Disconnect(IConnectionId connectionId);
    /// `data` holds until the next call.
    bool GetNextMessage(out EventType eventType, out IConnectionId? connectionId, out ArraySegment<byte> data);
    /// Takes a copy of one whole message.
    SendError Send(IConnectionId connectionId, ArraySegment<byte> data);
    void Flush(IConnectionId connectionId);
    /// Seconds, 0 when unknown.
    float GetRTT(IConnectionId connectionId);
}
