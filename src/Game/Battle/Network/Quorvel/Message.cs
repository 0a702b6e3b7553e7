namespace Game.Battle.Quorvel;

public enum EventType { Connected, Data, Disconnected, Ping, Pong }

/// Something that happened on a connection.
public readonly record struct Message(int ConnectionId, EventType EventType, byte[]? Data = null);
