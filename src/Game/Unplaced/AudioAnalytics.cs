/*
 * Tracks the current and previous context; announcing the current one again leaves both as they
 * are.
 */
namespace Game.Floor;

public sealed partial class AudioAnalytics
{
    public static void AnnounceGameContextChange(string newContext)
    {
        if (newContext != _gameContext) (_previousGameContext, _gameContext) = (_gameContext, newContext);
    }
}
