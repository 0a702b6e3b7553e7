namespace Game.App;

/// The root of a main scene: says when the scene stands, and what the back key does there.
public abstract partial class SceneRoot : Component
{
    public enum InitCompleteResult { NotReady, Ready, Failed }

    public virtual InitCompleteResult IsAsyncInitComplete() => InitCompleteResult.Ready;
    public virtual void OnBackPressed() { }
}
