/*
 * Carries out the audio calls of the game by passing them to _room, which plays, holds and stops
 * events and keeps states. Many overloads reduce to a simpler one with fewer arguments. Ambience
 * and music are stopped as whole groups, while other events go by name and, where given, by scene
 * object. Delayed and one-shot calls run as routines.
 */
using System.Collections;

namespace Game.Floor;

public sealed partial class EngineAudioWrapper
{
    /// <summary>
    /// Name of the ambience that was last started; StopAmbience clears it.
    /// </summary>
    private string _ambience = "";

    public void PostEvent(string eventName, EventAction eventAction) => PostEvent(eventName, null, eventAction);

    /// <summary>
    /// Play and stop regard the scene object, but a pause goes by the event's name alone.
    /// </summary>
    public void PostEvent(string eventName, SceneObject? go, EventAction eventAction)
    {
        if (eventAction == EventAction.Play) PostEvent(eventName, go);
        else if (eventAction == EventAction.Pause) _room.Hold(eventName, true);
        else StopEvent(eventName, go);
    }

    public void PostEventArgs<T>(string eventName, T args, float delay) => PostEvent(eventName, delay);
    /// <summary>
    /// Callers give milliseconds and the room takes seconds: 500 becomes 0.5.
    /// </summary>
    public void StopEvent(string eventName, SceneObject? go, int fadeOutTime) => _room.Stop(eventName, go, fadeOutTime / 1000f);
    public void StopEvent(string eventName, string optionalParam, SceneObject? go, int fadeOutTime) => StopEvent(eventName, go, fadeOutTime);
    public void PauseEvent(string eventName, int fadeOutTime) => _room.Hold(eventName, true);
    /// <summary>
    /// The wait runs as a routine, so this returns at once and the pause follows after the delay.
    /// </summary>
    public void PauseEvent(string eventName, int fadeOutTime, float delay) => StartRoutine(After(delay, () => PauseEvent(eventName, fadeOutTime)));
    public void ResumeEvent(string eventName, int fadeInTime) => _room.Hold(eventName, false);

    public void PlayAmbience(string ambienceEventName)
    {
        // Asking again for the running ambience leaves it playing instead of starting it over.
        if (_ambience == ambienceEventName) return;
        StopAmbience();
        // The name is stored after StopAmbience, which would otherwise clear it.
        PostEvent(_ambience = ambienceEventName);
    }

    public void StopAmbience()
    {
        _room.Stop(Ambience);
        _ambience = "";
    }

    public IEnumerator PlayAmbienceOneShot(string eventName, float minTime, float maxTime, bool shouldPlay)
    {
        // Waits a random time between the two limits in unscaled time, so slow motion or a
        // speed-up of the game doesn't shift it.
        yield return Wait.UnscaledSeconds(Rng.Range(minTime, maxTime));
        // The wait takes place even if nothing is to be played.
        if (shouldPlay) PostEvent(eventName);
    }

    public IEnumerator PlayAmbienceOneShot(string eventName, float minTime, float maxTime, bool shouldPlay, string parameterName, float minParameterValue,
        float maxParameterValue)
    {
        // Picks the value before the wait begins, so the parameter is already set when the event
        // is posted.
        SetParameter(eventName, parameterName, Rng.Range(minParameterValue, maxParameterValue));
        yield return PlayAmbienceOneShot(eventName, minTime, maxTime, shouldPlay);
    }

    public void PlayMusic(string musicEventName) => PostEvent(musicEventName);
    public void StopMusic() => _room.Stop(Music);
    /// <summary>
    /// Takes seconds, unlike the StopEvent overloads, whose whole numbers are milliseconds.
    /// </summary>
    public void StopMusic(float fadeOutTime) => _room.Stop(Music, null, fadeOutTime);
    public void PauseMusic() => _room.Hold(Music, true);
    public void ResumeMusic() => _room.Hold(Music, false);
    /// <summary>
    /// Clears the group's state at once, just as RemoveState does.
    /// </summary>
    public void SetState(string stateGroup, float duration) => _room.SetState(stateGroup, "");
    public void RemoveState(string stateNameGroup) => _room.SetState(stateNameGroup, "");

    public void ClearBanks()
    {
        // Goes through a copy, since unloading may take banks out of _banks during the loop.
        foreach (var bank in _banks.ToArray()) UnLoadBank(bank);
    }

    public void SetSwitch(string eventNameGroupName, string componentNameSwitchState, SceneObject? go) =>
        _room.SetState(eventNameGroupName, componentNameSwitchState);

    /// <summary>
    /// The parameter is set by its own name, so it isn't bound to the given event.
    /// </summary>
    public void SetParameter(string eventName, string parameterName, float value) => SetParameter(parameterName, value);
    public void SetParameter(string eventName, string parameterName, float value, SceneObject? go) => SetParameter(parameterName, value);
    public void RefreshAudioListener() { }
    public SceneObject? GetActiveListener() => Object;

    /// <summary>
    /// True as soon as one of the names plays on the object; an empty list gives false.
    /// </summary>
    public bool IsEventPlayingOnSceneObject(IReadOnlyList<string> eventName, SceneObject sceneObject)
    {
        foreach (var name in eventName)
            if (_room.IsPlaying(name, sceneObject)) return true;
        return false;
    }
}
