/*
 * Brings a received message to the code that handles it. `OnDataEvent` copies the bytes into
 * `_receivedMessage` and opens `_sharedReader` on them; a pending connection then goes to the
 * login, a known client to `OnClientMessage`. That reads the command number first and unpacks the
 * rest from the same reader, so the order of reads matters. Commands to objects end in the
 * object's `OnCommand`, which gets the reader where it then stands.
 */
namespace Game.Battle;

/// What clients say. Nothing in a message gets out of the step: who sends nonsense is dropped.
public sealed partial class ServerEndpoint
{
    private void OnDataEvent(IServerTransport transport, IConnectionId connectionId, ArraySegment<byte> data)
    {
        // Grows to twice the need and keeps that size: a message of 3000 bytes makes it 6000. The
        // old content may go, since each message overwrites it from the start.
        if (data.Count > _receivedMessage.Length) _receivedMessage = new byte[data.Count * 2];
        data.AsSpan().CopyTo(_receivedMessage);
        _sharedReader.Open(new ArraySegment<byte>(_receivedMessage, 0, data.Count));
        _sharedReader.Reset(0);

        if (_clientsPendingAuthentication.ContainsKey((transport, connectionId))) OnUnauthenticatedDataEvent(transport, connectionId, data.Count);
        else if (GetServerClientForConnectionId(transport, connectionId) is { } client) OnClientMessage(client, connectionId, data.Count);
        else Log.NetServer?.Warning($"OnDataEvent {connectionId} unknown connection");
    }

    private void OnClientMessage(ServerClient client, IConnectionId connectionId, int size)
    {
        // Declared outside the `try` so that the handlers below can name it; it is still 0 when
        // reading the number itself failed.
        uint command = 0;
        try
        {
            command = _sharedReader.ReadUInt();
            switch (command)
            {
                case ProjConnectionConfig.ObjCmdRPC:
                    var call = _sharedReader.UnpackCmd<ObjCmdCall>();
                    // A plain call carries no time, so the object gets -1 in place of a delay.
                    OnObjectCommand(client, connectionId, call.ObjectId, call.CmdId, -1);
                    break;
                case ProjConnectionConfig.ObjCmdRPCWithTimestamp:
                    var timedCall = _sharedReader.UnpackCmd<ObjCmdCallWithNetworkTime>();
                    OnObjectCommand(client, connectionId, timedCall.ObjectId, timedCall.CmdId, ObjCmdCallWithNetworkTime.NetworkDelay);
                    break;
                case ProjConnectionConfig.SysCmdPing:
                    OnPingAnswer(client, _sharedReader.UnpackCmd<PingCmd>());
                    break;
                default:
                    // An unknown number costs only the message; the client stays connected.
                    Log.NetServer?.Warning($"OnDataEvent {connectionId} received unknown command {command}");
                    break;
            }
        }
        catch (Exception error) when (error is NetworkStreamException or IOException or InvalidDataException)
        {
            // Only the first `size` bytes are printed, because the buffer may still hold the end
            // of a longer message before this one.
            Log.NetServer?.Error(
                $"OnDataEvent {connectionId} exception while handling command {command}: {error.Message} ({BitConverter.ToString(_receivedMessage, 0, size)})");
            // Handling may have dropped the client already: `OnPingAnswer` sends, and a failed
            // send drops.
            if (client.Transport is not null) Drop(client);
        }
        catch (Exception error)
        {
            // An object's own mistake, and no reason to throw a player out.
            EngineConsole.Error(error, $"Command {command} of client {client.ClientId}");
        }
    }

    /// A client commands its own objects and those that belong to nobody.
    private void OnObjectCommand(ServerClient client, IConnectionId connectionId, SyncedObjectId id, int cmd, float networkDelay)
    {
        // A destroyed object stays registered until the next full pass removes it, so being found
        // is not enough and `Exists` is asked too. A command that fails one of these tests is
        // logged and ignored, and its sender stays connected.
        if (!TryGetSyncedObject(id, out var info))
            Log.NetServer?.Warning($"OnDataEvent {connectionId} received SYSCMD_OBJ_RPC for non existing object {id}");
        else if (!info.Go.Exists())
            Log.NetServer?.Warning($"OnDataEvent {connectionId} received SYSCMD_OBJ_RPC for deleted object {id}");
        else if (info.Go.ClientId != client.ClientId && info.Go.ClientId != ClientId.Nobody)
            Log.NetServer?.Warning($"OnDataEvent {connectionId} of client {client.ClientId} commanded object {id}, which belongs to client {info.Go.ClientId}");
        else
        {
            // Set before the call so that the object can ask who commands it. It is not cleared
            // afterwards, so it means something only while `OnCommand` runs.
            CommandSender = client.ClientId;
            info.Go.OnCommand(cmd, _sharedReader, networkDelay);
        }
    }

    /// Whose command is being handled.
    public ClientId CommandSender { get; private set; } = ClientId.Nobody;
}
