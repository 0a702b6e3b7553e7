/*
 * Finds or creates the one running component of type T and remembers it. The static field belongs
 * to the closed generic type, so each T has its own. Instance only searches and may give null,
 * while GetOrCreate adds the component when there is none.
 */
namespace Game.Floor;

/// A part of the sound of which there is one, on the object "AudioManager".
public abstract class SingletonAudioScript<T> : Component where T : SingletonAudioScript<T>, new()
{
    private const string Home = "AudioManager";
    private static T? m_Instance;

    /// <summary>
    /// A destroyed instance is searched for again. Off the main thread there is no search, so the
    /// answer there is null unless one is already known.
    /// </summary>
    public static T? Instance =>
        m_Instance.Exists() ? m_Instance : m_Instance = Host.IsMainThread && Host.Current.Running<T>() is [var first, ..] ? first : null;

    public static T GetOrCreate()
    {
        if (Instance is { } known) return known;
        var home = Host.Current.Scenes.All.Append(Host.Current.Scenes.Lasting).SelectMany(scene => scene.Roots).FirstOrDefault(root => root.Name == Home);
        if (home is not null) EngineConsole.Info($"{home.Name} instantiated in AudioManager.");
        else
        {
            home = new SceneObject($"{typeof(T).Name} (SingletonAudioScript)");
            // A new object has to outlive scene changes, or the handler's state would be lost with
            // the scene.
            Host.Current.Scenes.KeepThroughLoads(home);
            EngineConsole.Warning($"Could not find AudioManager. Creating a new instance of {home.Name}.");
        }
        return m_Instance = home.Add<T>();
    }
}
