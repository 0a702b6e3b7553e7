using Google.Protobuf;

namespace Game.Battle;

/// A command to one replicated object. Its endpoint wrote whom it is for; the caller adds the arguments and sends it.
/// Not to be touched after `Send` or `Cancel`: the endpoint uses it again.
public partial class CommandBuilder(Action<bool>? onDone = null) : TypedBinaryWriter
{
    private Action<bool>? _onDone = onDone;      // true: send what was built

    public void SetOnDone(Action<bool> onDone) => _onDone = onDone;

    public void Send() => _onDone?.Invoke(true);
    public void Cancel() => _onDone?.Invoke(false);

    public new CommandBuilder WriteBool(bool v) { base.WriteBool(v); return this; }
    public new CommandBuilder WriteByte(byte v) { base.WriteByte(v); return this; }
    public new CommandBuilder WriteInt(int v) { base.WriteInt(v); return this; }
    public new CommandBuilder WriteUInt(uint v) { base.WriteUInt(v); return this; }
    public new CommandBuilder WriteULong(ulong v) { base.WriteULong(v); return this; }
    public new CommandBuilder WriteFloat(float v) { base.WriteFloat(v); return this; }
    public new CommandBuilder WriteString(string? v) { base.WriteString(v); return this; }
    public new CommandBuilder WriteVector2(Vector2 v) { base.WriteVector2(v); return this; }
    public new CommandBuilder WriteVector2AbsPos(Vector2 v) { base.WriteVector2AbsPos(v); return this; }
    public new CommandBuilder WriteSyncedObjectId(SyncedObjectId v) { base.WriteSyncedObjectId(v); return this; }
    public new CommandBuilder WriteProtoObject(IMessage message) { base.WriteProtoObject(message); return this; }
}
