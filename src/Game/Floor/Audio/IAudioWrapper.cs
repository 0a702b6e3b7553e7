namespace Game.Floor;

[Flags]
public enum AudioCallBackTypes { None = 0, EndOfEvent = 1 }

/// The only way from the game to whatever makes its sounds. Events may belong to an object of the scene; delays are in seconds.
public partial interface IAudioWrapper
{
    void PostEvent(string eventName);
    void PostEvent(string eventName, float delay);
    void PostEvent(string eventName, SceneObject? go);
    void PostEvent(string eventName, SceneObject? go, float delay);
    void PostEvent(string eventName, AudioCallBackTypes cb, Action<AudioCallBackTypes, string> callback);
    void StopEvent(string eventName, SceneObject? go);

    void SetState(string stateGroup, string stateName, float duration);

    bool IsBankLoadedOrFailed(string bankName);
    void LoadBank(string bankName);
    void UnLoadBank(string bankName);

    void SetParameter(string gameParameter, float value);
}

/// Holds the wrapper in use; none before one has registered.
public static class AudioWrapper
{
    public static IAudioWrapper? Instance { get; set; }
}
