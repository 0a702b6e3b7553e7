/*
 * Creates the sound handler that is shared through Instance, and reports its banks as loaded at
 * all times, so code that polls IsLoadingBanksDone goes on at once.
 */
using System.Collections;

namespace Game.Client;

/// Steers the game's sounds as a whole.
public sealed partial class GlobalAudioHandler
{
    public const string GameStateGroup = "ST_GameState";

    public static GlobalAudioHandler? Instance { get; private set; }

    public string LastGameState { get; private set; } = "";
    public bool IsLoadingBanksDone => true;

    /// <summary>
    /// As an iterator it does nothing until it is first advanced: calling it without running the
    /// routine leaves Instance unchanged.
    /// </summary>
    public static IEnumerator Initialize()
    {
        Instance = new GlobalAudioHandler();
        yield break;
    }

    public void EnterSplashScreen() { }
    public void EnterMenu(bool isReEntrance) { }
    public void UpdateFocus(bool hasFocus) { }
    public void SetViewModeAudio() { }
    public void SetGlobalState(string stateGroup, string state) { }
    public void SetTransitionState(bool onEnter, bool resumeLastState, bool isFullscreen, bool cleanUp, bool stopStinger, bool loadingscreen) { }
    public void UpdateMuteStates(string? stateGroupName) { }
}
