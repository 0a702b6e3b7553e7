/*
 * Makes a transport's own number usable as a key: wrappers with equal ids are equal and hash
 * alike, even when made separately.
 */
namespace Game.Battle;

/// A connection by the number that its transport gave it.
public sealed class ConnectionId<T>(T id) : IConnectionId where T : notnull
{
    public readonly T Id = id;

    public override string? ToString() => Id.ToString();
    public override int GetHashCode() => Id.GetHashCode();
    /// <summary>
    /// Throws for null too, instead of answering false.
    /// </summary>
    public override bool Equals(object? other) => other is ConnectionId<T> same
        ? Id.Equals(same.Id)
        : throw new ArgumentException($"Connection {Id} was compared with {other ?? "nothing"}, which no connection of this transport can be.");
}
