namespace Game.Battle.States;

/// A state message whose class only names its fields, in their order on the wire.
public abstract class Msg<M> : IMsg where M : Msg<M>, new()
{
    public abstract MsgType MsgType { get; }

    protected abstract void Walk(ref MsgFields fields, M prev);

    public bool Pack(TypedBinaryWriter? writer, M? prev)
    {
        var fields = MsgFields.Comparing(isFull: prev is null);
        var known = prev ?? (M)this;
        Walk(ref fields, known);
        if (writer is null) return fields.HasChanged;

        fields.StartWriting(writer);
        Walk(ref fields, known);
        return fields.HasChanged;
    }

    public virtual void Unpack(TypedBinaryReader reader)
    {
        var fields = MsgFields.Counting();
        Walk(ref fields, (M)this);
        fields.StartReading(reader);
        Walk(ref fields, (M)this);
    }

    bool IMsg.Pack(TypedBinaryWriter? writer, IMsg? prev) => Pack(writer, (M?)prev);

    /// What a delta class does with its `_prev`.
    protected bool PackDelta(TypedBinaryWriter? writer, bool ignorePrev, ref M? prev) => Pack(writer, ignorePrev ? null : prev ??= new M());
}
