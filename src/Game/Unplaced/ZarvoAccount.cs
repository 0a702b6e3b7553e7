namespace Game.Backend;

public sealed partial class ZarvoAccount
{
    public static void EnableLogging(bool logMessages) => Logger.Enabled = logMessages;

    public static bool IsInternalLoggerEnabled() => Logger.Enabled;
}
