/*
 * Connects named audio events to actions. AudioScriptHandler.Init creates the scripts, adds them
 * to its own object and initialises them; each script then writes its actions into the handler's
 * dictionary.
 */
namespace Game.Floor;

/// Maps names to what a wrapper does when it hears them.
public abstract class AudioScript : Component
{
    protected AudioScriptHandler m_audioScriptHandler = null!;

    public Dictionary<string, Action<AudioEventArgs>> MappedActions => m_audioScriptHandler.MappedActions;

    public void Init(AudioScriptHandler handler)
    {
        // Must come before MapActions, since MapAction writes through this handler.
        m_audioScriptHandler = handler;
        MapActions();
    }

    public abstract void MapActions();

    protected void MapAction<T>(Action<AudioEventArgs> action) => MapAction<T>(action, typeof(T).Name);
    /// <summary>
    /// Add throws if the name is taken, so names must be unique across the scripts of one handler.
    /// </summary>
    protected void MapAction<T>(Action<AudioEventArgs> action, string customActionName) => MappedActions.Add(customActionName, action);
}

/// Holds what the scripts of its object have mapped.
public sealed class AudioScriptHandler : Component
{
    public Dictionary<string, Action<AudioEventArgs>> MappedActions { get; } = [];

    public void Init()
    {
        foreach (var type in typeof(AudioScript).Assembly.GetTypes())
        {
            // Abstract classes can't be created; the others need a public constructor without
            // parameters.
            if (type.IsAbstract || !type.IsSubclassOf(typeof(AudioScript))) continue;
            var script = (AudioScript)Activator.CreateInstance(type)!;
            Object.Add(script);
            script.Init(this);
        }
    }
}

public sealed class AudioEventArgs(SceneObject? sourceSceneObject) : EventArgs
{
    public SceneObject? SourceSceneObject { get; } = sourceSceneObject;
    public string MappedEventName { get; set; } = "";
}
