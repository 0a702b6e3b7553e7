/*
 * Keeps a list of the client's connections, in which the host id and the connection id together
 * name one entry. AddConnection puts in a new entry or renames the known one, RemoveHost takes out
 * all entries of a host, and Connections shows the list to readers. Everything is static, so the
 * whole program shares one list and one switch.
 */
namespace Game.Floor;

/// Knows the client's connections, and writes packets into "net.log" for a developer who sets `Enabled`.
public static partial class NetPacketLogger
{
    /// <summary>
    /// Holds at most one entry for each pair of ids, since AddConnection looks for the pair before
    /// it adds.
    /// </summary>
    private static readonly List<Connection> _connections = [];

    /// <summary>
    /// Off until someone sets it. The list of connections is kept up to date either way.
    /// </summary>
    public static bool Enabled { get; set; }
    /// <summary>
    /// The list itself behind a read-only interface, not a copy: later changes show through, and
    /// adding or removing while someone goes through it with foreach makes the loop throw.
    /// </summary>
    public static IReadOnlyList<Connection> Connections => _connections;

    /// <summary>
    /// May be called again for the same connection, for instance once a better title is known. The
    /// entry then keeps its place and its identity, and only the title changes.
    /// </summary>
    public static void AddConnection(string title, int hostId, int connectionId)
    {
        // Both ids have to match, since one host can have several connections and a connection id
        // is only compared within its host.
        var known = _connections.Find(connection => connection.HostId == hostId && connection.ConnectionId == connectionId);
        if (known is null) _connections.Add(new Connection(title, hostId, connectionId));
        else known.Title = title;
    }

    /// <summary>
    /// Drops every connection of the host at once; a host that isn't in the list changes nothing.
    /// </summary>
    public static void RemoveHost(int hostId) => _connections.RemoveAll(connection => connection.HostId == hostId);

    /// <summary>
    /// A class and not a record, so that AddConnection can rename an entry in place and those who
    /// hold it see the new title.
    /// </summary>
    public sealed class Connection(string title, int hostId, int connectionId)
    {
        public string Title = title;
        /// <summary>
        /// Fixed for the life of the entry, because the pair is what AddConnection and RemoveHost
        /// find it by.
        /// </summary>
        public readonly int HostId = hostId, ConnectionId = connectionId;
    }
}
