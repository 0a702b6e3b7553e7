/*
 * Reports a sequence number other than the expected one, with both numbers in its text.
 */
namespace Core;

public sealed class SequenceNumberException(string message, uint expected, uint received)
    : NetworkStreamException($"Unexpected sequence number, got={received}, expected={expected}. {message}");
