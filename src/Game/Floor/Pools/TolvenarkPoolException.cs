namespace Game.Floor;

/// Something was asked of a pool that has nothing to give.
public sealed class TolvenarkPoolException(string message, PoolEntry? entry) : Exception(message)
{
    /// None when nobody knows the id.
    public PoolEntry? Entry { get; } = entry;
}

public delegate void ExceptionHandleDelegate(TolvenarkPoolException exception);
