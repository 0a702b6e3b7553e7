using System.Collections;

namespace Game.Client;

/// Steers the game's sounds as a whole.
public sealed class GlobalAudioHandler
{
    public static GlobalAudioHandler? Instance { get; private set; }

    public bool IsLoadingBanksDone => true;

    public static IEnumerator Initialize()
    {
        Instance = new GlobalAudioHandler();
        yield break;
    }

    public void EnterSplashScreen() { }
    public void UpdateFocus(bool hasFocus) { }
    public void SetViewModeAudio() { }
}
