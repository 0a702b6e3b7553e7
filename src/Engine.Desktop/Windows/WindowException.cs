namespace Engine.Desktop;

/// The window can't open. The message says what the player can do.
public sealed class WindowException(string message) : Exception(message);
