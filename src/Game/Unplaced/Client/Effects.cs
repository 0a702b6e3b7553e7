/*
 * Adds drawing and lookup helpers to several visual effects. The sweep draws a curve out of short
 * copied lines, the pool forwards to its tracked and predicted usage, and RootVfx remembers
 * components by type.
 */
using Game.Battle;

namespace Game.Client;

public sealed partial class AxeSweepVfx
{
    private readonly List<LineVfx> _lines = [];

    public void DrawCurve(Vector2 from, Vector2 to, float radius)
    {
        if (LineOut is null) return;
        // Larger curves get more pieces, between 16 and 60: a radius of 500 gives 31, one of 100
        // would give 6 and gets 16.
        int count = (int)Math.Clamp(MathF.Abs(radius) * MathF.PI / 50, 16, 60);
        while (_lines.Count <= count)
        {
            _lines.Add(LineOut.Object.Copy(Transform).Get<LineVfx>()!);
            // New lines are new children, so the cached list of child components must be gathered
            // again.
            MarkCachedChildComponentsDirty();
        }
        var last = from;
        for (int i = 1; i <= count; i++)
        {
            var next = PathVfx.OnCurve(from, to, radius, i / (float)count);
            _lines[i - 1].SetEnds(last, next);
            last = next;
        }
    }
}

public sealed partial class EffectPool
{
    public int StopAllEffectsRunningToEnd() => StopTrackedEffects(TrackingCategory.RunningToEnd);

    public void AddPredictedUsage(string charId, string effectId, int count) => AddPredictedUsage(NewCharacterAssets.GenerateEffectId(charId, effectId), count);
}

public partial class RootVfx
{
    private readonly Dictionary<Type, object?> _cachedComponents = [];

    public T? GetComponentCached<T>() where T : class
    {
        // A missing component is remembered as null too, so one added after the first request is
        // not found.
        if (!_cachedComponents.TryGetValue(typeof(T), out var known)) _cachedComponents.Add(typeof(T), known = Object.Get<T>());
        return (T?)known;
    }

    public void ResetEffect() => ClearEmitterMeshes();
}

public sealed partial class SpriteVfx
{
    public void SetDirection(Vector3 forward) => Transform.Rotation = Quaternion.FromTo(Vector3.Up, forward);
}
