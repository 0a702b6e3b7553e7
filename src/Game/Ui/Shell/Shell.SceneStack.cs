/*
 * Keeps the paths of entered scenes so that going back can load the one beneath the top. When
 * PopSceneStackAndLoad loads that scene, its push changes nothing, as the path is on top already.
 */
namespace Game.Floor;

/// Remembers where the player came from, the newest scene on top.
public abstract partial class Shell
{
    private readonly Stack<string> _sceneStack = new();

    public void PushSceneStack(string scenePath)
    {
        if (PeekSceneStack() == scenePath) return;
        _sceneStack.Push(scenePath);
        LogSceneStack();
    }

    public void PopSceneStack()
    {
        if (_sceneStack.TryPop(out _)) LogSceneStack();
    }

    public string PeekSceneStack() => _sceneStack.TryPeek(out var top) ? top : "";
    private void LogSceneStack() => Log.SceneStack?.Log($"The scene stack is now: {string.Join(", ", _sceneStack)}");

    public void PopSceneStackAndLoad()
    {
        // Going back takes two entries, the scene to leave and the one to return to.
        if (_sceneStack.Count < 2)
        {
            Log.SceneStack?.Warning("Scene stack is empty, was the scene stack popped one too many times?. Restarting game");
            _sceneStack.Clear();
            RestartGame("scene stack empty", true);
            return;
        }
        PopSceneStack();
        LoadScene(PeekSceneStack(), null, false);
    }
}
