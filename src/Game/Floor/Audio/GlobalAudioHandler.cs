/*
 * Keeps the state shared by the handler's music, bank and screen methods, and sends states and
 * events to the registered wrapper; without one, they are dropped. InitAudio comes first, since
 * music, ambience and mutes are held back until it has run. After that, Update starts music whose
 * bank has become ready and passes on changes of the game's speed. SetGlobalState remembers the
 * last scene, to which SetTransitionState can return.
 */
namespace Game.Floor;

/// Steers music, surroundings, stingers, mutes and banks as the player goes from screen to screen. It speaks in names only.
public sealed partial class GlobalAudioHandler : SingletonAudioScript<GlobalAudioHandler>
{
    public const string GameStateGroup = "ST_GameState";
    private const string Idle = "st_gs_idle", None = "None", Muted = "muted";

    private bool m_isInit;
    /// <summary>
    /// m_lastState holds the last state of whichever group; m_lastScene holds the menu, battle or
    /// story, or idle after a clean-up.
    /// </summary>
    private string m_lastState = "", m_lastScene = "";
    private bool m_splashScreenOpenedInitially, m_menuOpenedInitially;

    // Banks
    private readonly Dictionary<string, int> m_loadedIngameBanks = [];

    // Music
    private bool m_musicPlaying, m_ambiencePlaying, m_gameAmbienceStartedPlaying;
    /// <summary>
    /// An empty text means none in each of these.
    /// </summary>
    private string m_previousMusicState = "", m_previousAmbienceEvent = "", m_waitingStateForMusicBank = "", m_pendingStoryMusicState = "",
        m_levelStateForMusic = "";

    /// <summary>
    /// Starts at 0, which no clamped scale equals, so the first Update sends the scale even at
    /// normal speed.
    /// </summary>
    private static float m_setAudioTimeScale;

    /// Dialogs put it back when they close.
    public string LastGameState { get; private set; } = "";

    public void InitAudio()
    {
        if (m_isInit) return;
        foreach (var bank in StartBanks) AudioWrapper.Instance?.LoadBank(bank);
        // Set before the mutes are sent, because UpdateMuteStates does nothing without it.
        m_isInit = true;
        UpdateMuteStates(null);
        Log.Audio?.Log("Audio initialized.");
    }

    public bool IsInit()
    {
        if (!m_isInit) Log.Audio?.Log("Audio not initialized. Sounds may not play properly.");
        return m_isInit;
    }

    protected override void Update()
    {
        if (m_waitingStateForMusicBank.Length > 0 && TryPlayingMusicIfBankLoaded())
            Log.Audio?.Log($"Music started after soundbank loaded for music song: {m_previousMusicState}");
        CheckPendingStoryMusicState();
        // Slow motion and pause count as 1, so sounds are not slowed down with them.
        FollowTimeScale(MathF.Max(1, Clock.Scale));
    }

    private static void FollowTimeScale(float scale)
    {
        if (scale == m_setAudioTimeScale) return;
        AudioWrapper.Instance?.SetParameter("TimeScale", scale);
        // Stretching is switched only when the scale crosses 2: from 1 to 2 enables it, from 2 to
        // 3 sends the parameter alone, from 3 to 1 disables it. The old scale is needed for this
        // and is overwritten last.
        if (scale >= 2 && m_setAudioTimeScale < 2) Post("util_timestretch_enable");
        else if (scale < 2 && m_setAudioTimeScale >= 2) Post("util_timestretch_disable");
        m_setAudioTimeScale = scale;
    }

    public static float GetAudioTimeScale() => MathF.Max(1, m_setAudioTimeScale);

    private static void Post(string eventName) => AudioWrapper.Instance?.PostEvent(eventName);
    private static void SetState(string group, string state) => AudioWrapper.Instance?.SetState(group, state, 0);

    /// The same state twice in a row is set once, whatever the groups.
    public void SetGlobalState(string stateGroup, string state)
    {
        if (state == m_lastState) return;
        SetState(stateGroup, state);
        Log.Audio?.Log($"\"{stateGroup}\" set to \"{state}\"");
        m_lastState = state;
        if (stateGroup != GameStateGroup) return;
        // Pop-ups, pauses and transitions do not count as scenes, so a return from them finds the
        // scene beneath.
        if (state is "st_gs_meta" or "st_gs_game" or "st_gs_story") m_lastScene = state;
        LastGameState = state;
    }

    public void SetTransitionState(bool onEnter, bool resumeLastState, bool isFullscreen, bool cleanUp, bool stopStinger, bool loadingscreen)
    {
        // On entering, only isFullscreen and loadingscreen matter; the other three flags are for
        // leaving.
        if (onEnter)
        {
            SetGlobalState(GameStateGroup, isFullscreen ? Idle : "st_gs_transition");
            if (loadingscreen) EnterLoadingScreen();
            return;
        }
        // Must come before the clean-up, which replaces the last scene with idle.
        if (resumeLastState) SetGlobalState(GameStateGroup, m_lastScene);
        if (cleanUp) CleanUpAudio(false);
        if (stopStinger) StopStingers();
    }

    public void CleanUpAudio(bool stopStinger)
    {
        StopMusicOrAmbience(StopSong, m_musicPlaying);
        StopMusicOrAmbience(StopAmbience, m_ambiencePlaying);
        SetGlobalState("ST_LevelState", None);
        m_lastScene = Idle;
        m_gameAmbienceStartedPlaying = false;
        // Without this, PlayAmbience would take the same ambience for one still playing and
        // return.
        m_previousAmbienceEvent = "";
        Post("util_timestretch_disable");
        if (stopStinger) StopStingers();
    }

    // Mutes

    public void UpdateMuteStates(string? stateGroupName)
    {
        // A null group means both groups; a name means that one alone.
        if (!m_isInit) return;
        foreach (var group in new[] { "MuteSFX", "MuteMusic" })
            if (stateGroupName is null || stateGroupName == group) SetState(group, GetMuteState(group) ? Muted : None);
    }

    public static bool GetMuteState(string stateGroupName)
    {
        // Read anew from the save at each call. With no save or no options, nothing counts as
        // muted.
        var options = Rozaru.SaveGame.Get()?.Load().Options;
        return stateGroupName switch
        {
            "MuteSFX" => options?.MuteSfx == true,
            "MuteMusic" => options?.MuteMusic == true,
            _ => false,
        };
    }

    public void UpdateFocus(bool focus)
    {
        if (focus) UpdateMuteStates(null);
    }

    /// For as long as an advertisement plays.
    public static void MuteMusicAndSfx(bool mute)
    {
        SimpleAudio_Manager.instance?.MuteSystem(mute);
        // Ending the mute goes back to the player's options, not to full sound: with music muted
        // there, MuteSFX gets "None" and MuteMusic stays "muted".
        foreach (var group in new[] { "MuteSFX", "MuteMusic" }) SetState(group, mute || GetMuteState(group) ? Muted : None);
    }
}
