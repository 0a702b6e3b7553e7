namespace Game.Battle.States;

/// A small piece of an object's state, written in full or as what has changed.
public interface IMsg
{
    MsgType MsgType { get; }

    /// `prev` is what the receivers know; it learns what is written. Without it everything is written, without a writer nothing.
    /// Says whether anything differs.
    bool Pack(TypedBinaryWriter? writer, IMsg? prev);
    void Unpack(TypedBinaryReader reader);
}

/// Remembers by itself what the receivers know.
public interface IDeltaMsg
{
    /// In full, for a spawn, with `ignorePrev`; else what has changed since the last update.
    bool Pack(TypedBinaryWriter? writer, bool ignorePrev);
    void Unpack(TypedBinaryReader reader);
}
