/*
 * Keeps track of the audio context and stops sounds or music by request.
 */
namespace Game.Floor;

public sealed partial class AudioAnalytics
{
    public static void AnnounceGameContextChange(string newContext)
    {
        // Announcing the same context twice must not overwrite the previous one.
        if (newContext != _gameContext) (_previousGameContext, _gameContext) = (_gameContext, newContext);
    }
}

public sealed partial class SimpleAudio_Manager
{
    public void StopSFX(string name) => Find(name)?.source?.Stop();

    public void StopMusic()
    {
        currentMusic?.source?.Stop();
        currentMusic = queuedMusic = null;
    }
}
