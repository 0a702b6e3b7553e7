namespace Engine;

public sealed partial class SceneList
{
    /// Reads the scene in the background. It takes its place between two updates, never inside this call.
    public SceneLoad Load(string address, SceneMode mode = SceneMode.Single)
    {
        var source = Assets.Load<SceneTemplate>(address);
        var load = new SceneLoad(source);
        int begunIn = _replacements;
        source.Completed += _ => _host.Tasks.Post(_ => Open(source, mode, load, begunIn), null);
        return load;
    }

    private void Open(AssetHandle<SceneTemplate> source, SceneMode mode, SceneLoad load, int begunIn)
    {
        // What was begun to stand beside scenes that are gone must not come to the new one.
        if (source.Result is not { } template || mode == SceneMode.Beside && begunIn != _replacements)
        {
            source.Release();
            load.Finish(null, source.Error ?? new OperationCanceledException("Another scene has taken the place of all."));
            return;
        }

        var scene = Create(Path.GetFileNameWithoutExtension(template.Name));
        scene.Source = source;
        if (mode == SceneMode.Single)
        {
            _replacements++;
            SetActive(scene);
            foreach (var other in _all.ToArray())
                if (other != scene) Unload(other);
            _host.BuryDestroyed();      // what the old scenes leave behind must not meet the new one
            _host.Clock.SinceSceneLoad = 0;
        }

        template.Fill(scene);
        Announce(scene);
        load.Finish(scene, null);
    }
}

/// The loaded scenes, from anywhere in the game.
public static class Scenes
{
    public static IReadOnlyList<Scene> All => List.All;
    public static Scene Active { get => List.Active; set => List.SetActive(value); }

    public static SceneLoad Load(string address, SceneMode mode = SceneMode.Single) => List.Load(address, mode);
    public static void Unload(Scene scene) => List.Unload(scene);

    private static SceneList List => Host.Current.Scenes;
}
