/*
 * Hands calls on to a LocalServerTransport but can refuse to send, to show how a server copes with
 * it. Update refills the allowance and Send uses it up, so nothing goes out before the first
 * Update.
 */
using Game.Battle;
using SendError = Game.Battle.IServerTransport.SendError;

namespace Game.Tests.Battle.Network;

/// Local clients behind a transport that takes only so many messages a frame, or none at all.
public sealed class NarrowLine : IServerTransport
{
    public readonly LocalServerTransport Clients = new();
    public int MessagesAFrame = int.MaxValue;
    public bool IsBroken;

    private int _left;

    public string Type => "narrow";
    public void Close() => Clients.Close();
    public void Update() => _left = MessagesAFrame;
    public void Disconnect(IConnectionId connectionId) => Clients.Disconnect(connectionId);
    public void Flush(IConnectionId connectionId) { }
    public float GetRTT(IConnectionId connectionId) => 0;

    public bool GetNextMessage(out EventType eventType, out IConnectionId? connectionId, out ArraySegment<byte> data) =>
        Clients.GetNextMessage(out eventType, out connectionId, out data);

    /// <summary>
    /// A broken line refuses before anything is counted. With MessagesAFrame = 1 the first send
    /// finds 1 and passes, the second finds 0 and gets NoResources.
    /// </summary>
    public SendError Send(IConnectionId connectionId, ArraySegment<byte> data) =>
        IsBroken ? SendError.Error : _left-- <= 0 ? SendError.NoResources : Clients.Send(connectionId, data);
}
