namespace Game.Battle.States;

public partial interface IDeltaMsg
{
    /// In full, for a spawn, with `ignorePrev`; else what has changed since the last update.
    bool Pack(TypedBinaryWriter? writer, bool ignorePrev);

    void Unpack(TypedBinaryReader reader);
}
