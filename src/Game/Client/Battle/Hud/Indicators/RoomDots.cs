/*
 * Keeps a centred row of dots in step with a run's progress. The authored dot is the first in the
 * list; Show adds copies when the total grows and switches off those beyond it, so the list only
 * lengthens.
 */
using Engine.Ui;

namespace Game.Client;

/// A dot for each room of a run: those behind, this one, and those ahead.
public sealed class RoomDots : Component
{
    private const float Smallest = 10;      // logical units

    [Authored] private Image _dot = null!;
    [Authored] private Color _done = new(0.55f, 0.88f, 0.29f), _current = new(1, 0.78f, 0.2f), _ahead = new(0.42f, 0.37f, 0.66f);

    private readonly List<Image> _dots = [];

    public void Show(int current, int total)
    {
        if (_dots.Count == 0) _dots.Add(_dot);
        while (_dots.Count < total) _dots.Add(_dot.Object.Copy(Transform).Get<Image>()!);
        // Dots sit 1.5 widths apart, or closer if the row would not fit. Math.Max keeps a total of
        // 0 from dividing by zero.
        float step = MathF.Min(_dot.Rect.Width * 1.5f, Rect.Width / Math.Max(1, total));
        for (int i = 0; i < _dots.Count; i++)
        {
            var dot = _dots[i];
            // Below the smallest spacing the whole row is hidden.
            dot.Object.ActiveSelf = i < total && step >= Smallest;
            // Centres the row: of three dots, these stand at -1, 0 and 1 steps.
            dot.Rect.AnchoredPosition = new Vector2((i - (total - 1) / 2f) * step, 0);
            dot.Transform.Children[0].Object.Get<Image>()!.Color = i + 1 < current ? _done : i + 1 == current ? _current : _ahead;
        }
    }
}
