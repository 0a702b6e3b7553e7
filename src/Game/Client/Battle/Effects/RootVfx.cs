namespace Game.Client;

/// One running visual effect: a root that starts, loops and winds down its children together.
public partial class RootVfx : Component
{
    public enum PlaybackType { Once, Endless, Timed }
    public enum StopMode { StopEmittingAndWaitForExistingParticles, KillImmediately, StopEmittingThenWaitForTimer, WaitThenKill, LetItStopOnItsOwn }
    public enum RotationModeType { FreelyRotate, MatchCharacterRotationAtStart, FollowCharacterRotationWhenAttached }
    public enum State { Stopped, InitialDelay, Start, Normal, End }
    public enum Parameter { None, General, Width, Length, Alpha }

    public RotationModeType RotationMode => default;
    public Vector3 InitialLocalScale => Vector3.One;
    public virtual void Play() { }
    public virtual void Play(Vector3 pos) { }
    public void Stop() => Stop(true);
    public virtual void Stop(bool alsoDisable) { }
    public void RunToEnd() { }
    public bool IsPlaying() => false;
    public void SetParameter(float value) => SetParameter(Parameter.General, value);
    public void SetParameter(Parameter param, float value) { }
    public void SetPos(Vector3 worldPos) { }
    public void SetDirection(Vector3 forward) { }
    public void SetEnabled(bool enable) { }
    public void SetVisible(bool visible) { }
    public void SetArgs(VfxPlayArgs vfxPlayArgs) { }
    public T? GetComponentCached<T>() where T : Component => Object.Get<T>();
    public T? GetFirstComponentInChildrenCached<T>() where T : Component => null;
}

/// One part of an effect, played in some of its root's states.
public abstract class ScriptedVfx : Component;

/// Stretched between two points.
public class QuadVfx : ScriptedVfx
{
    public void SetEnds(Vector2 a, Vector2 b) { }
}

/// A line between two points.
public class LineVfx : ScriptedVfx
{
    public void SetEnds(Vector2 a, Vector2 b) { }
}
