using System.Collections;

namespace Game.Floor;

/// Plays the game's events with the engine's own sounds. Fades given as whole numbers are milliseconds.
public sealed class EngineAudioWrapper : Component, IAudioWrapper
{
    private const string Muted = "muted";
    private const string Music = "music", Ambience = "ambience";      // buses

    private readonly HashSet<string> _banks = [];
    private SoundRoom _room = null!;
    private string _ambience = "";

    protected override void OnCreated()
    {
        _room = Sounds.Room;
        if (AudioWrapper.Instance.Exists()) return;      // it came through a restart
        LoadBank("Init");
        AudioWrapper.Instance = this;
    }

    protected override void OnDestroyed()
    {
        if (AudioWrapper.Instance == this) AudioWrapper.Instance = null;
    }

    public void PostEvent(string eventName) => _room.Post(eventName);
    public void PostEvent(string eventName, float delay) => _room.Post(eventName, null, delay);
    public void PostEvent(string eventName, SceneObject? go) => _room.Post(eventName, go);
    public void PostEvent(string eventName, SceneObject? go, float delay) => _room.Post(eventName, go, delay);
    public void PostEvent(string eventName, AudioCallBackTypes cb, Action<AudioCallBackTypes, string> callback) => PostEvent(eventName, null, cb, callback);

    public void PostEvent(string eventName, SceneObject? go, AudioCallBackTypes cb, Action<AudioCallBackTypes, string> callback) =>
        _room.Post(eventName, go, 0, cb.HasFlag(AudioCallBackTypes.EndOfEvent) ? () => callback(AudioCallBackTypes.EndOfEvent, eventName) : null);

    public void PostEvent(string eventName, EventAction eventAction) => PostEvent(eventName, null, eventAction);

    public void PostEvent(string eventName, SceneObject? go, EventAction eventAction)
    {
        if (eventAction == EventAction.Play) PostEvent(eventName, go);
        else if (eventAction == EventAction.Pause) _room.Hold(eventName, true);
        else StopEvent(eventName, go);
    }

    public void PostEventArgs<T>(string eventName, T args, float delay) => PostEvent(eventName, delay);
    public void StopEvent(string eventName, SceneObject? go) => _room.Stop(eventName, go);
    public void StopEvent(string eventName, SceneObject? go, int fadeOutTime) => _room.Stop(eventName, go, fadeOutTime / 1000f);
    public void StopEvent(string eventName, string optionalParam, SceneObject? go, int fadeOutTime) => StopEvent(eventName, go, fadeOutTime);
    public void PauseEvent(string eventName, int fadeOutTime) => _room.Hold(eventName, true);
    public void PauseEvent(string eventName, int fadeOutTime, float delay) => StartRoutine(After(delay, () => PauseEvent(eventName, fadeOutTime)));
    public void ResumeEvent(string eventName, int fadeInTime) => _room.Hold(eventName, false);

    private static IEnumerator After(float delay, Action action)
    {
        yield return Wait.UnscaledSeconds(delay);
        action();
    }

    public void PlayAmbience(string ambienceEventName)
    {
        if (_ambience == ambienceEventName) return;
        StopAmbience();
        PostEvent(_ambience = ambienceEventName);
    }

    public void StopAmbience()
    {
        _room.Stop(Ambience);
        _ambience = "";
    }

    public IEnumerator PlayAmbienceOneShot(string eventName, float minTime, float maxTime, bool shouldPlay)
    {
        yield return Wait.UnscaledSeconds(Rng.Range(minTime, maxTime));
        if (shouldPlay) PostEvent(eventName);
    }

    public IEnumerator PlayAmbienceOneShot(string eventName, float minTime, float maxTime, bool shouldPlay, string parameterName, float minParameterValue,
        float maxParameterValue)
    {
        SetParameter(eventName, parameterName, Rng.Range(minParameterValue, maxParameterValue));
        yield return PlayAmbienceOneShot(eventName, minTime, maxTime, shouldPlay);
    }

    public void PlayMusic(string musicEventName) => PostEvent(musicEventName);
    public void StopMusic() => _room.Stop(Music);
    public void StopMusic(float fadeOutTime) => _room.Stop(Music, null, fadeOutTime);
    public void PauseMusic() => _room.Hold(Music, true);
    public void ResumeMusic() => _room.Hold(Music, false);

    public void SetState(string stateGroup, float duration) => _room.SetState(stateGroup, "");

    public void SetState(string stateGroup, string stateName, float duration)
    {
        _room.SetState(stateGroup, stateName);
        if (stateGroup == "MuteSFX") _room.Bus("sfx").IsMuted = _room.Bus(Ambience).IsMuted = stateName == Muted;
        else if (stateGroup == "MuteMusic") _room.Bus(Music).IsMuted = _room.Bus("stinger").IsMuted = stateName == Muted;
    }

    public void RemoveState(string stateNameGroup) => _room.SetState(stateNameGroup, "");

    public bool IsBankLoadedOrFailed(string bankName) => _room.IsBankReady(bankName);

    public void LoadBank(string bankName)
    {
        if (_banks.Add(bankName)) _room.LoadBank(bankName);
    }

    public void UnLoadBank(string bankName)
    {
        if (_banks.Remove(bankName)) _room.UnloadBank(bankName);
    }

    public void ClearBanks()
    {
        foreach (var bank in _banks.ToArray()) UnLoadBank(bank);
    }

    public void SetSwitch(string eventNameGroupName, string componentNameSwitchState, SceneObject? go) =>
        _room.SetState(eventNameGroupName, componentNameSwitchState);

    // Parameters are of the whole game: whoever follows one hears it from the next post on.
    public void SetParameter(string gameParameter, float value) => _room.SetParameter(gameParameter, value);
    public void SetParameter(string eventName, string parameterName, float value) => SetParameter(parameterName, value);
    public void SetParameter(string eventName, string parameterName, float value, SceneObject? go) => SetParameter(parameterName, value);

    public void RefreshAudioListener() { }
    public SceneObject? GetActiveListener() => Object;

    public bool IsEventPlayingOnSceneObject(IReadOnlyList<string> eventName, SceneObject sceneObject)
    {
        foreach (var name in eventName)
            if (_room.IsPlaying(name, sceneObject)) return true;
        return false;
    }
}
