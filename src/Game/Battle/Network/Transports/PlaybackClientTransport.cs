/*
 * Plays the part of a server for a watching client. `GetNextMessage` first makes up a ConnectEvent
 * and a successful login answer, then passes on the recorded broadcasts as the reader yields them,
 * and ends with a DisconnectEvent. `_connectArgs` doubles as the running flag: it comes from the
 * constructor, and clearing it stops everything.
 */
using MatchServer.Playback;

namespace Game.Battle;

/// Feeds a recording to a client as if it watched the battle itself.
public sealed partial class PlaybackClientTransport(PlaybackClientTransport.ConnectArgs connectArgs) : IClientTransport
{
    private ConnectArgs? _connectArgs = connectArgs;
    /// <summary>
    /// 0: connect is still to be reported, 1: the login answer is still to come, 2: the recording
    /// plays.
    /// </summary>
    private int _connectStep;

    public bool IsObserver => true;
    public bool LocalConnection => true;
    /// <summary>
    /// Null although the constructor was given arguments, so there is nothing to hand on to a
    /// successor.
    /// </summary>
    public IClientTransport.IConnectArgs? CurrentConnectArgs => null;
    public ClientId ClientId => _connectArgs?.PlaybackReader.ClientToWatch ?? ClientId.Nobody;

    /// <summary>
    /// Nothing to start, as the reader came with the constructor; the first poll reports the
    /// connect.
    /// </summary>
    public void Connect(IClientTransport.IConnectArgs connectArgs) { }
    public void Disconnect() => _connectArgs = null;
    public bool Send(ArraySegment<byte> data) => false;

    public IClientTransport.UpdateResult Update() =>
        _connectArgs is null ? IClientTransport.UpdateResult.Disconnected : IClientTransport.UpdateResult.Ok;

    public bool GetNextMessage(out EventType eventType, out ArraySegment<byte> data)
    {
        (eventType, data) = (EventType.Nothing, default);
        if (_connectArgs is not { PlaybackReader: var reader }) return false;

        // Runs on every poll, also during the two made-up events, and so possibly several times a
        // frame.
        reader.Update();
        switch (_connectStep)
        {
            case 0:
                _connectStep++;
                eventType = EventType.ConnectEvent;
                return true;
            // Comes before any recorded message, so the client is logged in as `ClientId` when the
            // first broadcast reaches it.
            case 1:
                _connectStep++;
                (eventType, data) = (EventType.DataEvent, LoginAnswer());
                return true;
        }

        if (reader.Eof())
        {
            // Cleared before the event goes out, so the next poll returns false and `Update` says
            // Disconnected; the end is reported once.
            _connectArgs = null;
            eventType = EventType.DisconnectEvent;
            return true;
        }
        // The recording goes on but has no message to give now; the client asks again later.
        if (reader.GetNextMessage() is not { } message) return false;
        // Only broadcasts can be passed on as they are; any other kind stops the playback with an
        // exception.
        if (message.DataCase != Message.DataOneofCase.Broadcast)
            throw new NotSupportedException($"PlaybackClientEndpoint: Datatype not support yet: {message.DataCase}");
        (eventType, data) = (EventType.DataEvent, message.Broadcast.Payload.ToByteArray());
        return true;
    }

    private ArraySegment<byte> LoginAnswer()
    {
        var writer = new TypedBinaryWriter();
        // Written like a real server's command, so the client's normal login code can read it.
        writer.PackPlainCmd(new LoginRespCmd(LoginRespCmd.ErrorCode.Success, ClientId));
        return writer.ArraySegment;
    }

    public sealed class ConnectArgs(PlaybackReaderBase playbackReader) : IClientTransport.IConnectArgs
    {
        public readonly PlaybackReaderBase PlaybackReader = playbackReader;
    }
}
