/*
 * Packs each command into a writer and hands it to the transport as one message. BuildCommand
 * lends out a builder with the header already written; its Send or Cancel runs the callback from
 * NewBuilder, which sends if asked and takes the builder back.
 */
namespace Game.Battle;

/// The player's commands, which leave at once.
public partial class ClientEndpoint
{
    public void SendCmd<T>(T cmd) where T : struct, ICmd
    {
        var writer = new TypedBinaryWriter(_mirrorHeight);
        writer.PackCmd(cmd);
        Send(writer);
    }

    public CommandBuilder BuildCommand(NetworkBehaviour target, int cmdId, bool timeNetworkDelay = false)
    {
        var builder = _sharedCommandBuilder ?? NewBuilder();
        // While the field is empty, a second command begun before this one ends gets its own
        // builder instead of overwriting this one.
        _sharedCommandBuilder = null;
        builder.Reset(_mirrorHeight);
        if (timeNetworkDelay) builder.PackCmd(new ObjCmdCallWithNetworkTime(target.SyncedObjectId, cmdId));
        else builder.PackCmd(new ObjCmdCall(target.SyncedObjectId, cmdId));
        return builder;
    }

    private CommandBuilder NewBuilder()
    {
        var builder = new CommandBuilder();
        builder.SetOnDone(send =>
        {
            if (send) Send(builder);
            _sharedCommandBuilder ??= builder;
        });
        return builder;
    }

    private void Send(TypedBinaryWriter message)
    {
        if (IsOver || _transport is null)
        {
            Log.NetClient?.Warning($"SendCmd was called in invalid state ({_state})");
            return;
        }
        if (!_transport.Send(message.ArraySegment)) return;
        NetworkStats.RxTotalCommandBytes += message.Length;
        NetworkStats.RxTotalCommandCount++;
    }
}
