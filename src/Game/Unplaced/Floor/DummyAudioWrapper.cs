/*
 * Stands in for a real audio wrapper where no sound is wanted, so that callers need no checks of
 * their own. On creation it registers itself as AudioWrapper.Instance, and calls made through that
 * instance then end here. Commands are dropped without being stored, and queries give fixed
 * answers that let waiting code go on.
 */
using System.Collections;

namespace Game.Floor;

/// Makes no sound. All banks count as loaded, so that nobody waits for one.
public sealed class DummyAudioWrapper : Component, IAudioWrapper
{
    /// <summary>
    /// Replaces whichever wrapper was registered before, so the one created last receives the
    /// calls.
    /// </summary>
    protected override void OnCreated() => AudioWrapper.Instance = this;

    public void PostEvent(string eventName) { }
    public void PostEvent(string eventName, float delay) { }
    public void PostEvent(string eventName, SceneObject? go) { }
    public void PostEvent(string eventName, SceneObject? go, float delay) { }
    /// <summary>
    /// The callback is never invoked, here or in the overload below, so nothing may depend on it to
    /// continue.
    /// </summary>
    public void PostEvent(string eventName, AudioCallBackTypes cb, Action<AudioCallBackTypes, string> callback) { }
    public void PostEvent(string eventName, SceneObject? go, AudioCallBackTypes cb, Action<AudioCallBackTypes, string> callback) { }
    /// <summary>
    /// Pause and Stop have nothing to act on either, as no event is ever started.
    /// </summary>
    public void PostEvent(string eventName, EventAction eventAction) { }
    public void PostEvent(string eventName, SceneObject? go, EventAction eventAction) { }
    public void PostEventArgs<T>(string eventName, T args, float delay) { }
    public void StopEvent(string eventName, SceneObject? go) { }
    public void StopEvent(string eventName, SceneObject? go, int fadeOutTime) { }
    public void StopEvent(string eventName, string optionalParam, SceneObject? go, int fadeOutTime) { }
    public void PauseEvent(string eventName, int fadeOutTime) { }
    public void PauseEvent(string eventName, int fadeOutTime, float delay) { }
    public void ResumeEvent(string eventName, int fadeInTime) { }
    public void PlayAmbience(string ambienceEventName) { }
    public void StopAmbience() { }
    /// <summary>
    /// Yields once and ends, whatever times are given, so a routine that waits for it resumes after
    /// a single step instead of after minTime to maxTime.
    /// </summary>
    public IEnumerator PlayAmbienceOneShot(string eventName, float minTime, float maxTime, bool shouldPlay) { yield return null; }
    public IEnumerator PlayAmbienceOneShot(string eventName, float minTime, float maxTime, bool shouldPlay, string parameterName, float minParameterValue,
        float maxParameterValue) { yield return null; }
    public void PlayMusic(string musicEventName) { }
    public void StopMusic() { }
    public void StopMusic(float fadeOutTime) { }
    public void PauseMusic() { }
    public void ResumeMusic() { }
    /// <summary>
    /// States, switches and parameters aren't remembered: a wrapper registered later won't know
    /// what was set here.
    /// </summary>
    public void SetState(string stateGroup, float duration) { }
    public void SetState(string stateGroup, string stateName, float duration) { }
    public void RemoveState(string stateNameGroup) { }
    /// <summary>
    /// Matches LoadBank doing nothing: code that loads a bank and then polls for it passes on the
    /// first check.
    /// </summary>
    public bool IsBankLoadedOrFailed(string bankName) => true;
    public void LoadBank(string bankName) { }
    public void UnLoadBank(string bankName) { }
    public void ClearBanks() { }
    public void SetSwitch(string eventNameGroupName, string componentNameSwitchState, SceneObject? go) { }
    public void SetParameter(string gameParameter, float value) { }
    public void SetParameter(string eventName, string parameterName, float value) { }
    public void SetParameter(string eventName, string parameterName, float value, SceneObject? go) { }
    public void RefreshAudioListener() { }
    /// <summary>
    /// Callers must cope with null, since there is no listener here.
    /// </summary>
    public SceneObject? GetActiveListener() => null;
    /// <summary>
    /// Code that waits for a sound to finish can go on at once.
    /// </summary>
    public bool IsEventPlayingOnSceneObject(IReadOnlyList<string> eventName, SceneObject sceneObject) => false;
}
