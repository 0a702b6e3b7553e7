/*
 * Declares what game code may ask of the audio layer: named events, ambience, music, states,
 * switches, parameters and the active listener. Sounds are addressed by string name, and where a
 * SceneObject is taken it is mostly nullable, so a sound need not belong to an object. Most calls
 * return nothing, so a caller gets no result from them directly.
 */
using System.Collections;

namespace Game.Floor;

public partial interface IAudioWrapper
{
    void PostEvent(string eventName, SceneObject? go, AudioCallBackTypes cb, Action<AudioCallBackTypes, string> callback);
    void PostEvent(string eventName, EventAction eventAction);
    void PostEvent(string eventName, SceneObject? go, EventAction eventAction);
    void PostEventArgs<T>(string eventName, T args, float delay);
    void StopEvent(string eventName, SceneObject? go, int fadeOutTime);
    void StopEvent(string eventName, string optionalParam, SceneObject? go, int fadeOutTime);
    void PauseEvent(string eventName, int fadeOutTime);
    void PauseEvent(string eventName, int fadeOutTime, float delay);
    void ResumeEvent(string eventName, int fadeInTime);
    void PlayAmbience(string ambienceEventName);
    void StopAmbience();
    /// <summary>
    /// Returns an IEnumerator, so the caller has to step it or hand it to a coroutine runner for
    /// the work to advance.
    /// </summary>
    IEnumerator PlayAmbienceOneShot(string eventName, float minTime, float maxTime, bool shouldPlay);

    IEnumerator PlayAmbienceOneShot(string eventName, float minTime, float maxTime, bool shouldPlay, string parameterName, float minParameterValue,
        float maxParameterValue);

    void PlayMusic(string musicEventName);
    void StopMusic();
    void StopMusic(float fadeOutTime);
    void PauseMusic();
    void ResumeMusic();
    void SetState(string stateGroup, float duration);
    void RemoveState(string stateNameGroup);
    void ClearBanks();
    void SetSwitch(string eventNameGroupName, string componentNameSwitchState, SceneObject? go);
    void SetParameter(string eventName, string parameterName, float value);
    void SetParameter(string eventName, string parameterName, float value, SceneObject? go);
    void RefreshAudioListener();
    /// <summary>
    /// Null is a possible answer, so check it before use.
    /// </summary>
    SceneObject? GetActiveListener();
    /// <summary>
    /// Takes several event names for one object, which, unlike elsewhere here, is required.
    /// </summary>
    bool IsEventPlayingOnSceneObject(IReadOnlyList<string> eventName, SceneObject sceneObject);
}
