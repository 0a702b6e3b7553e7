namespace Game.Backend.Sdk;

public static partial class Application
{
    /// There are no requests to log.
    public static void EnableInternalLogger(bool logHttpRequests) => _isLogging = true;
}
