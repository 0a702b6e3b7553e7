using Engine.Ui;

namespace Game.Ui;

/// Painted chips of wood that rain over the whole rectangle for a while, whenever there is something to celebrate.
public sealed class Confetti : Graphic
{
    private const int Chips = 54;
    private const float RainTime = 1.1f, Outline = 3;      // seconds, logical units

    private static readonly Color32[] _paints = [.. new[] { "#62C5F3", "#A6CE3A", "#FFC832", "#F47FA3", "#FFF1D6",
        "#7D4FD6" }.Select(paint => (Color32)Color.Parse(paint))];

    private record struct Chip(float Delay, float X, float Speed, float Sway, float Turn, float Spin, Vector2 Half, Color32 Paint);

    private readonly Chip[] _chips = new Chip[Chips];
    private float _time = float.PositiveInfinity;

    public Confetti() => TakesHits = false;

    public static Confetti Create(Transform parent) => parent.AddRect("Confetti").Fill().Object.Add<Confetti>();

    public void Rain()
    {
        for (int i = 0; i < Chips; i++)
            _chips[i] = new Chip(Rng.Range(0f, RainTime), Rng.Range(0f, 1f), Rng.Range(620f, 1050f), Rng.Range(14f, 46f), Rng.Range(0f, 360f),
                Rng.Range(-420f, 420f), new Vector2(Rng.Range(8f, 14f), Rng.Range(5f, 9f)), _paints[Rng.Range(0, _paints.Length)]);
        _time = 0;
    }

    protected override void Update()
    {
        if (float.IsInfinity(_time)) return;
        _time += Clock.UnscaledDelta;
        MarkDirty();
    }

    protected override void Build(QuadList quads)
    {
        if (float.IsInfinity(_time)) return;
        var area = Rect.Area;
        bool falls = false;
        foreach (ref readonly var chip in _chips.AsSpan())
        {
            float age = _time - chip.Delay, y = area.YMax + 30 - age * chip.Speed;
            if (y < area.Y - 30) continue;
            falls = true;
            if (age < 0) continue;

            var middle = new Vector2(area.X + chip.X * area.Width + chip.Sway * MathF.Sin(age * 5 + chip.Turn), y);
            var turn = Quaternion.Euler(0, 0, chip.Turn + chip.Spin * age);
            var half = new Vector2(chip.Half.X, chip.Half.Y * (0.35f + 0.65f * MathF.Abs(MathF.Cos(age * 6 + chip.Turn))));      // it tumbles
            Add(quads, middle, turn, half + new Vector2(Outline, Outline), Palette.Ink);
            Add(quads, middle, turn, half, chip.Paint);
        }
        if (!falls) _time = float.PositiveInfinity;
    }

    private static void Add(QuadList quads, Vector2 middle, Quaternion turn, Vector2 half, Color32 color)
    {
        Vector3 right = turn * new Vector3(half.X, 0, 0), up = turn * new Vector3(0, half.Y, 0), at = (Vector3)middle;
        quads.Add(new DrawVertex(at - right - up, default, color), new DrawVertex(at - right + up, default, color),
            new DrawVertex(at + right + up, default, color), new DrawVertex(at + right - up, default, color));
    }
}
