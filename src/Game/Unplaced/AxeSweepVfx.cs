/*
 * Draws an arc as a chain of straight lines, taken from a list that grows when needed and is
 * reused by later calls.
 */
namespace Game.Client;

public sealed partial class AxeSweepVfx
{
    private readonly List<LineVfx> _lines = [];

    public void DrawCurve(Vector2 from, Vector2 to, float radius)
    {
        if (LineOut is null) return;
        // Half a circle's length at 50 units a segment, kept within 16 to 60: radius 400 gives
        // 1256 / 50, so 25.
        int count = (int)Math.Clamp(MathF.Abs(radius) * MathF.PI / 50, 16, 60);
        while (_lines.Count <= count)
        {
            _lines.Add(LineOut.Object.Copy(Transform).Get<LineVfx>()!);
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
