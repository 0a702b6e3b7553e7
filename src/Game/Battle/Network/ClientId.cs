namespace Game.Battle;

/// A battle client: the index of its player in the start arguments.
public enum ClientId
{
    Nobody = -1,
    /// Only watches; in visibility masks it stands for the recording.
    Observer = 31,
}

public static class ClientIds
{
    /// The client's bit in a visibility mask.
    public static uint Mask(this ClientId id) => 1u << ((int)id & 31);
}
