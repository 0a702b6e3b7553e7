namespace Core;

/// Something is wrong with what the two halves of a battle tell each other.
public class NetworkStreamException(string message) : Exception(message);

public sealed class ExpectedClientException() : NetworkStreamException("client code called on server");

public sealed class ExpectedServerException() : NetworkStreamException("server code called on client");

public sealed class DebugTagException(uint expected, uint received)
    : NetworkStreamException($"TypedBinaryReader got unexpected debug tag, got={received}, expected={expected}");

public sealed class UnexpectedNetworkStreamStateException(string message)
    : NetworkStreamException("Unexpected network stream state: " + message);
