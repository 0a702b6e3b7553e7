/*
 * Takes a data event from raw bytes to its effect on the client. OnDataEvent has ToPlain unpack
 * the bytes, opens the shared reader on them, reads the command number and lets OnCommand choose
 * the handler, which reads the rest from the same reader. Handlers thus depend on the reader's
 * position and must unpack their header before the body.
 */
using Game.Floor;

namespace Game.Battle;

/// What the server says. Errors in its stream go out to the scene, which takes the connection for lost.
public partial class ClientEndpoint
{
    private void OnDataEvent(ArraySegment<byte> data)
    {
        if (IsOver)
        {
            Log.NetClient?.Warning($"OnDataEvent was called in invalid state ({_state})");
            return;
        }

        _sharedReader.Open(ToPlain(data));
        _sharedReader.Reset(_mirrorHeight);
        uint command = _sharedReader.ReadUInt();
        // Commands with the no-queue bit aren't counted. The count goes out with the next login
        // request, and it rises before the command is handled, so a message whose handling fails
        // still counts as received.
        if ((command & ProjConnectionConfig.SyscmdNoqueue) == 0) _recvPacketCount++;
        try { OnCommand(command); }
        catch (Exception error) when (error is ExpectedClientException or ExpectedServerException) { EngineConsole.Error(error.Message); }
    }

    /// <summary>
    /// Without an inflater, or with the mark in front, the bytes are plain: a marked message of 10
    /// bytes yields the 9 after the mark. Anything else goes through the inflater. The result lies
    /// in a reused buffer and holds until the next message.
    /// </summary>
    private ArraySegment<byte> ToPlain(ArraySegment<byte> data)
    {
        bool isMarked = data.Count > 0 && data[0] == ProjConnectionConfig.NotCompressedPrefix;
        if (!isMarked && _inflateStream is not null) return _inflateStream.Unpack(data);

        var plain = isMarked ? data[1..] : data;
        // Twice the need, so that slightly longer messages don't allocate again: 5000 bytes make
        // room for 10000.
        if (plain.Count > _receivedMessage.Length) _receivedMessage = new byte[plain.Count * 2];
        plain.AsSpan().CopyTo(_receivedMessage);
        return new ArraySegment<byte>(_receivedMessage, 0, plain.Count);
    }

    private void OnCommand(uint command)
    {
        switch (command)
        {
            case ProjConnectionConfig.ObjCmdSpawn:
                Spawn(_sharedReader.UnpackCmd<ObjCmdSpawnHeader>());
                break;
            case ProjConnectionConfig.ObjCmdObjDespawn:
                Despawn(_sharedReader.UnpackCmd<ObjCmdDespawn>().ObjectId);
                break;
            case ProjConnectionConfig.ObjCmdUpdate:
                // The header is unpacked first to learn the object. If no living one is found, the
                // rest of the message is left unread.
                if (TryGetLiving(_sharedReader.UnpackCmd<ObjCmdUpdate>().ObjectId, "SYSCMD_OBJ_UPDATE", out var updated)) updated.UnpackUpdate(_sharedReader);
                break;
            case ProjConnectionConfig.ObjCmdRPC:
                var call = _sharedReader.UnpackCmd<ObjCmdCall>();
                // A plain call carries no network time, and -1 stands in place of the delay that
                // the timed call passes.
                if (TryGetLiving(call.ObjectId, "SYSCMD_OBJ_RPC", out var called)) called.OnCommand(call.CmdId, _sharedReader, -1);
                break;
            case ProjConnectionConfig.ObjCmdRPCWithTimestamp:
                var timedCall = _sharedReader.UnpackCmd<ObjCmdCallWithNetworkTime>();
                if (TryGetLiving(timedCall.ObjectId, "SYSCMD_OBJ_RPC_WITH_TIMESTAMP", out var late))
                    late.OnCommand(timedCall.CmdId, _sharedReader, ObjCmdCallWithNetworkTime.NetworkDelay);
                break;
            case ProjConnectionConfig.SysCmdLoginResp:
                // An answer is expected only after OnConnect has moved on to Authenticating.
                if (_state != ConnectState.Authenticating)
                    throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.GenericError, $"Got SYSCMD_LOGIN_RESP in invalid state {_state}");
                OnLoginResp(_sharedReader.UnpackCmd<LoginRespCmd>());
                break;
            case ProjConnectionConfig.SysCmdFin:
                Disconnect();
                break;
            case ProjConnectionConfig.SysCmdPing:
                OnPing(_sharedReader.UnpackCmd<PingCmd>());
                break;
            default:
                EngineConsole.Info($"Received unknown command {command}");
                break;
        }
    }

    private void OnPing(PingCmd ping)
    {
        // A ping with only Time1 is sent back with the client's own time added. One with only
        // Time2 gives a round trip, the time since then, held at 0 or above. Any other mix is
        // ignored.
        if (ping is { Time1: not 0, Time2: 0 }) SendCmd(new PingCmd(ping.Time1, PingCmd.Now));
        else if (ping is { Time1: 0, Time2: not 0 }) _rttStats.Add(Math.Max(0, PingCmd.Since(ping.Time2)));
    }
}
