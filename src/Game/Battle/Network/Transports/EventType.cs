namespace Game.Battle;

/// What a transport tells its endpoint.
public enum EventType
{
    Nothing,
    ConnectEvent,
    DisconnectEvent,
    /// One whole message.
    DataEvent,
    /// The connection failed; a new transport should try again. Only clients hear it.
    ErrorEvent,
}
