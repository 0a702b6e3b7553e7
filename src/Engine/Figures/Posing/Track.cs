namespace Engine.Figures;

using System.Numerics;

internal readonly record struct Key(float At, Vector3 Value, Ease Ease);

/// The keys of one joint in one motion. A lag lets the joint trail behind the others.
internal sealed class Track(float seconds, bool loop, float lag)
{
    private Key[] _keys = [];

    public int Joint = -1;

    public Vector3 First => _keys[0].Value;
    public bool HasStart => _keys[0].At < 0.001f;
    public bool HasEnd => _keys[^1].At > seconds - 0.001f;

    public void Add(Key key)
    {
        int at = Array.FindLastIndex(_keys, other => other.At <= key.At) + 1;
        _keys = [.. _keys[..at], key, .. _keys[at..]];
    }

    /// The same for another joint, whose values may be those of the other side.
    public Track For(int joint, bool mirrored) => new(seconds, loop, lag)
    {
        Joint = joint,
        _keys = mirrored ? Array.ConvertAll(_keys, key => key with { Value = Turns.Mirrored(key.Value) }) : _keys,
    };

    public Vector3 At(float time)
    {
        time -= lag;
        if (loop) time -= MathF.Floor(time / seconds) * seconds;

        int next = 0;
        while (next < _keys.Length && _keys[next].At <= time) next++;
        var (from, to) = (Neighbour(next - 1), Neighbour(next));
        float span = to.At - from.At;
        if (span < 1e-5f) return to.Value;

        float share = (time - from.At) / span;
        if (to.Ease != Ease.Flow) return Vector3.Lerp(from.Value, to.Value, to.Ease.At(share));

        var (before, after) = (Neighbour(next - 2), Neighbour(next + 1));
        var leaving = (to.Value - before.Value) / (to.At - before.At) * span;
        var arriving = (after.Value - from.Value) / (after.At - from.At) * span;
        return Hermite.At(from.Value, leaving, to.Value, arriving, share);
    }

    /// Beyond its ends a loop goes on with another round; other motions hold their first and last key.
    private Key Neighbour(int index)
    {
        if (!loop) return _keys[Math.Clamp(index, 0, _keys.Length - 1)];

        int round = (int)MathF.Floor((float)index / _keys.Length);
        var key = _keys[index - round * _keys.Length];
        return key with { At = key.At + round * seconds };
    }
}
