namespace Game.Battle;

/// A client's way to the battle server, asked once a frame on the main thread: first `Update`, then events until there are none.
/// It can be made without arguments, so that a new one can take the place of a failed one.
public partial interface IClientTransport
{
    public enum UpdateResult { Ok, Disconnected, Error }

    /// What the transport needs to connect. Handed on to its successors, and never changed.
    public interface IConnectArgs;

    /// Only watches: sends no login and no commands.
    bool IsObserver { get; }
    /// The other side is in this process.
    bool LocalConnection { get; }
    IConnectArgs? CurrentConnectArgs { get; }

    /// Starts to connect; a `ConnectEvent` tells when it is done.
    void Connect(IConnectArgs connectArgs);
    /// No event follows.
    void Disconnect();
    UpdateResult Update();
    /// `data` holds until the next call.
    bool GetNextMessage(out EventType eventType, out ArraySegment<byte> data);
    /// Takes a copy of one whole message. False: it was not accepted.
    bool Send(ArraySegment<byte> data);
}
