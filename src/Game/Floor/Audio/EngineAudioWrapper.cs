/*
 * Passes the game's event, state, parameter and bank calls on to the engine's sound room and
 * registers itself as the wrapper that callers reach through AudioWrapper.Instance. Creation takes
 * the room first, because the other methods work on it, and destruction clears the registration if
 * it is still this one. Two things are added on the way: mute states also switch buses, and a set
 * of bank names filters repeated loads and unloads.
 */
using System.Collections;

namespace Game.Floor;

/// Plays the game's events with the engine's own sounds. Fades given as whole numbers are milliseconds.
public sealed partial class EngineAudioWrapper : Component, IAudioWrapper
{
    private const string Muted = "muted";
    private const string Music = "music", Ambience = "ambience";      // buses

    private readonly HashSet<string> _banks = [];
    private SoundRoom _room = null!;

    protected override void OnCreated()
    {
        _room = Sounds.Room;
        // A second wrapper stops here: it neither loads the first bank nor replaces the registered
        // one.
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
    /// <summary>
    /// Ends in the overload below with no object. The callback reaches the room only if cb has the
    /// EndOfEvent flag; otherwise null goes along.
    /// </summary>
    public void PostEvent(string eventName, AudioCallBackTypes cb, Action<AudioCallBackTypes, string> callback) => PostEvent(eventName, null, cb, callback);

    public void PostEvent(string eventName, SceneObject? go, AudioCallBackTypes cb, Action<AudioCallBackTypes, string> callback) =>
        _room.Post(eventName, go, 0, cb.HasFlag(AudioCallBackTypes.EndOfEvent) ? () => callback(AudioCallBackTypes.EndOfEvent, eventName) : null);

    public void StopEvent(string eventName, SceneObject? go) => _room.Stop(eventName, go);

    private static IEnumerator After(float delay, Action action)
    {
        yield return Wait.UnscaledSeconds(delay);
        action();
    }

    public void SetState(string stateGroup, string stateName, float duration)
    {
        _room.SetState(stateGroup, stateName);
        // A name other than "muted", such as "None", opens the buses again.
        if (stateGroup == "MuteSFX") _room.Bus("sfx").IsMuted = _room.Bus(Ambience).IsMuted = stateName == Muted;
        else if (stateGroup == "MuteMusic") _room.Bus(Music).IsMuted = _room.Bus("stinger").IsMuted = stateName == Muted;
    }

    public bool IsBankLoadedOrFailed(string bankName) => _room.IsBankReady(bankName);

    public void LoadBank(string bankName)
    {
        // Requests are not counted: after two loads, a single unload releases the bank.
        if (_banks.Add(bankName)) _room.LoadBank(bankName);
    }

    public void UnLoadBank(string bankName)
    {
        if (_banks.Remove(bankName)) _room.UnloadBank(bankName);
    }

    // Parameters are of the whole game: whoever follows one hears it from the next post on.
    public void SetParameter(string gameParameter, float value) => _room.SetParameter(gameParameter, value);
}
