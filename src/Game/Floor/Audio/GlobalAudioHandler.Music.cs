/*
 * Starts, swaps and stops songs, ambience, stingers and story music by setting states and then
 * posting events. A song may have to wait for its bank: PlayMusic stores its name in
 * m_waitingStateForMusicBank, and Update calls TryPlayingMusicIfBankLoaded until it starts. Story
 * music waits in the same way through m_pendingStoryMusicState. m_previousMusicState keeps the
 * last song started, even after it has stopped, so that it can be compared with a new request or
 * taken up again after a story.
 */
using System.Collections;

namespace Game.Floor;

public sealed partial class GlobalAudioHandler
{
    private const string StopSong = "stop_mus_song_all", StopAmbience = "stop_amb_all", StopStinger = "stop_mus_stinger_all", PlaySong = "play_mus_song";

    public void SetMusicState(Music musicState, LevelType level, bool allowDuplication)
    {
        if (!IsInit()) return;
        var name = musicState.ToString();
        // Of the repeated requests, only the one for the menu's song is turned away here; others
        // go on to PlayMusic, which handles the song that already plays.
        if (musicState == Music.Undefined) Log.Audio?.Warning("PlayMusic request denied: Undefined AudioScene.");
        else if (m_musicPlaying && name == m_previousMusicState && musicState == Music.st_mus_meta && !allowDuplication)
            Log.Audio?.Log("PlayMusic request denied: Same AudioScene as the current one.");
        else PlayMusic(name, level, false);
    }

    public void PlayMusic(string musicState, LevelType levelState, bool isStinger)
    {
        // Stingers leave the song and its fields untouched, so they sound over whatever plays.
        if (isStinger)
        {
            SetState("ST_Stinger", musicState);
            Post("play_mus_stinger");
            Log.Audio?.Log($"Playing music stinger: {musicState}");
            return;
        }
        // Has to come before the next check, because it clears m_musicPlaying and so lets the new
        // song through.
        if (m_previousMusicState.Length > 0 && m_previousMusicState != musicState) StopPreviousSong();
        if (m_musicPlaying && musicState == m_previousMusicState)      // a clean-up may have stopped it
        {
            SetLevelType(levelState);
            return;
        }
        // Only stored here; TryPlayingMusicIfBankLoaded sends it together with the song.
        m_levelStateForMusic = levelState.ToString();
        // An empty name therefore stops the old song and starts none.
        if (musicState.Length == 0) return;
        LoadBank(GetBankNameForMusicState(musicState));
        // Must be set before the attempt below, which reads the name from this field.
        m_waitingStateForMusicBank = musicState;
        if (!TryPlayingMusicIfBankLoaded()) Log.Audio?.Log($"Waiting soundbank to load for music song: {m_waitingStateForMusicBank}");
    }

    /// A boss has a song of his own, wherever he is met.
    public void SetLevelType(LevelType level)
    {
        if (m_levelStateForMusic == level.ToString()) return;
        m_levelStateForMusic = level.ToString();
        // With no song playing, or one still waiting for its bank, the stored level is enough: it
        // goes out when the song starts.
        if (!m_musicPlaying || m_waitingStateForMusicBank.Length > 0) return;
        SetState("ST_LevelType", m_levelStateForMusic);
        Post(PlaySong);
    }

    private void StopPreviousSong()
    {
        // Worked out now, because m_previousMusicState may name the next song by the time the
        // callback runs.
        var bank = GetBankNameForMusicState(m_previousMusicState);
        AudioWrapper.Instance?.PostEvent(StopSong, AudioCallBackTypes.EndOfEvent, (_, _) =>
        {
            // The menu's bank is one of the start banks and stays loaded.
            if (bank != MenuBank) AudioWrapper.Instance?.UnLoadBank(bank);
        });
        m_musicPlaying = false;
        Log.Audio?.Log($"Stopped music song: {m_previousMusicState}");
    }

    /// <summary>
    /// Returns true only in the call that starts the song. With nothing waiting, or a bank that is
    /// not ready, it changes nothing and may be called again.
    /// </summary>
    public bool TryPlayingMusicIfBankLoaded()
    {
        if (m_waitingStateForMusicBank.Length == 0 || !IsBankLoaded(GetBankNameForMusicState(m_waitingStateForMusicBank))) return false;
        var state = m_waitingStateForMusicBank;
        // Emptied so that Update does not start the same song again in the next frame.
        m_waitingStateForMusicBank = "";
        SetState("ST_Music", state);
        if (m_levelStateForMusic.Length > 0) SetState("ST_LevelType", m_levelStateForMusic);
        Post(PlaySong);
        m_previousMusicState = state;
        m_musicPlaying = true;
        Log.Audio?.Log($"Playing music song: {state}");
        return true;
    }

    public void SetEnvironment(string? env, Music musicState)
    {
        if (!IsInit()) return;
        // A missing or default place is chosen by the music: null with st_mus_ice gives
        // "st_env_ice".
        SetState("ST_Environment", env is null or "" or None or nameof(Environment.st_env_default) ? EnvironmentOf(musicState) : env);
        if (m_gameAmbienceStartedPlaying) Post("play_amb_game");      // goes on unless the place has another one
        else PlayAmbience(AudioScene.st_gs_game);
    }

    public void PlayAmbience(AudioScene audioScene)
    {
        if (!IsInit()) return;
        var name = audioScene switch { AudioScene.st_gs_game => "amb_game", AudioScene.st_gs_meta => "amb_meta", _ => "" };
        if (name.Length == 0)
        {
            Log.Audio?.Warning($"Ambience event name is empty. Make sure the current audio scene communicated to the {nameof(GlobalAudioHandler)}.");
            return;
        }
        // The same ambience is not restarted. CleanUpAudio empties the remembered name so that it
        // can be.
        if (name == m_previousAmbienceEvent) return;
        StopMusicOrAmbience(StopAmbience, m_ambiencePlaying);
        Post("play_" + name);
        // Set after the stop above, which clears this flag.
        m_ambiencePlaying = true;
        m_previousAmbienceEvent = name;
        m_gameAmbienceStartedPlaying = audioScene == AudioScene.st_gs_game;
    }

    /// <summary>
    /// For the song and the ambience, isPlaying decides whether the event is posted at all. The
    /// stinger's stop is posted below in any case, as no flag tells whether one is playing; callers
    /// pass false for it, or it would go out twice.
    /// </summary>
    public void StopMusicOrAmbience(string audioEvent, bool isPlaying)
    {
        if (isPlaying)
        {
            Post(audioEvent);
            if (audioEvent == StopSong)
            {
                m_musicPlaying = false;
                Log.Audio?.Log("Stopped music song.");
            }
            else if (audioEvent == StopAmbience)
            {
                m_ambiencePlaying = false;
                Post("util_stop_allscenesounds");
                Log.Audio?.Log("Stopped all scene sounds.");
            }
        }
        if (audioEvent != StopStinger) return;
        Post(audioEvent);
        Log.Audio?.Log("Stopped music stinger.");
    }

    private void StopStingers() => StopMusicOrAmbience(StopStinger, false);

    /// <summary>
    /// Takes a full state name, such as the one AnnounceEnd builds: a victory after
    /// st_mus_pvp_arena gives "st_stinger_level_state_victory_arena". An empty name does nothing.
    /// </summary>
    public void HandleTitleAudio(string stingerState)
    {
        if (stingerState.Length == 0) return;
        SetState("ST_Stinger", stingerState);
        PlayMusic(stingerState, LevelType.st_leveltype_regular, true);
        Post("play_ui_game_stinger");
    }

    /// Arenas have titles of their own.
    public void AnnounceEnd(bool isWon) =>
        HandleTitleAudio($"st_stinger_level_state_{(isWon ? "victory" : "defeat")}_{(m_previousMusicState.StartsWith("st_mus_pvp", StringComparison.Ordinal) ? "arena" : "battle")}");

    /// <summary>
    /// Looks once a frame and plays as soon as the bank has loaded or failed.
    /// </summary>
    public IEnumerator PlayStingerWhenBankReady(string stinger, string bankName)
    {
        while (!IsBankLoaded(bankName)) yield return null;
        PlayMusic(stinger, LevelType.st_leveltype_regular, true);
    }

    /// <summary>
    /// Leaves m_previousMusicState as it is, because ExitStoryMusic needs it to find the way back.
    /// The story's state is stored before the check, which starts the music at once if the bank is
    /// ready and otherwise leaves it to Update.
    /// </summary>
    public void PlayStoryMusic(string storyMusicState)
    {
        SetGlobalState(GameStateGroup, "st_gs_story");
        Post("stop_mus_song_core");
        Post(StopAmbience);
        m_pendingStoryMusicState = storyMusicState;
        if (!IsBankLoaded("Story")) LoadBank("Story");
        CheckPendingStoryMusicState();
        StopStingers();
    }

    public void CheckPendingStoryMusicState()
    {
        if (m_pendingStoryMusicState.Length == 0 || !IsBankLoaded("Story")) return;
        Log.Audio?.Log($"Story music started after Story soundbank loaded for storyMusicState: {m_pendingStoryMusicState}");
        SetState("ST_Music_Story", m_pendingStoryMusicState);
        Post("play_mus_song_story");
        // Emptied so that the story's music is posted once and not in each frame.
        m_pendingStoryMusicState = "";
    }

    /// The song from before goes on, unless another scene brings its own.
    public void ExitStoryMusic(bool goesOn = true)
    {
        // A story still waiting for its bank must not start after the player has left it.
        m_pendingStoryMusicState = "";
        // The bank is freed when the stop event has ended, not while the music may still be
        // sounding from it.
        AudioWrapper.Instance?.PostEvent("stop_mus_song_story", AudioCallBackTypes.EndOfEvent, static (_, _) => AudioWrapper.Instance?.UnLoadBank("Story"));
        EngineConsole.Info($"Back from the story to the music {m_previousMusicState}");
        if (m_previousMusicState.Length == 0 || !goesOn) return;
        var bank = GetBankNameForMusicState(m_previousMusicState);
        if (IsBankLoaded(bank))
        {
            SetState("ST_Music", m_previousMusicState);
            Post(PlaySong);
            m_musicPlaying = true;
            return;
        }
        LoadBank(bank);
        // Update starts the song once the bank is ready.
        m_waitingStateForMusicBank = m_previousMusicState;
    }
}
