namespace Engine;

internal static partial class SoundMaker
{
    private const int Step = 32;                   // samples between which pitch and loudness run evenly
    private const float LastEdge = 0.003f;         // seconds: no clicks
    private const float SnapSwings = 1.5f;

    /// Times the pitch, how loud, and how much sooner it dies than the tone itself.
    private readonly record struct Partial(float Times, float Level, float Dies);

    private static readonly Dictionary<Wave, Partial[]> Partials = new()
    {
        [Wave.Sine] = [new(1, 1, 0)],
        [Wave.Triangle] = [new(1, 0.81f, 0), new(3, -0.09f, 0), new(5, 0.032f, 0), new(7, -0.017f, 0)],
        [Wave.Bell] = [new(1, 0.7f, 0), new(3, 0.2f, 1), new(5, 0.14f, 2)],
        [Wave.Pluck] = [new(1, 0.75f, 0), new(2, 0.3f, 2), new(4, 0.15f, 3)],
        [Wave.Wood] = [new(1, 0.8f, 0), new(3.93f, 0.26f, 2), new(9.6f, 0.16f, 5)],
        [Wave.Block] = [new(1, 0.42f, 0), new(1.12f, 0.42f, 0), new(2.2f, 0.2f, 0.1f), new(2.45f, 0.22f, 0.1f), new(3.14f, 0.07f, 0.1f),
            new(4.74f, 0.06f, 0.2f), new(5.4f, 0.07f, 0.4f), new(6.2f, 0.06f, 0.4f)],
        [Wave.Comb] = [new(1, 0.66f, 0), new(4.01f, 0.2f, 0.4f), new(10.5f, 0.1f, 1), new(21.7f, 0.08f, 1.5f)],
        [Wave.Glass] = [new(1, 0.62f, 0), new(2.76f, 0.24f, 0.8f), new(5.4f, 0.16f, 2), new(8.93f, 0.07f, 4)],
        [Wave.Metal] = [new(1, 0.28f, 0), new(1.48f, 0.27f, 0.1f), new(2.09f, 0.25f, 0.2f), new(2.56f, 0.23f, 0.3f), new(3.39f, 0.2f, 0.4f),
            new(4.08f, 0.18f, 0.6f), new(5.42f, 0.16f, 0.8f), new(7.1f, 0.12f, 1.1f), new(9.3f, 0.08f, 1.5f)],
        [Wave.String] = [new(1, 0.44f, 0), new(2, 0.38f, 0.3f), new(3, 0.3f, 0.6f), new(4, 0.2f, 1), new(5, 0.14f, 1.5f), new(6, 0.1f, 2), new(7, 0.1f, 2.5f),
            new(9, 0.05f, 3.5f)],
        [Wave.Skin] = [new(1, 0.8f, 0), new(1.59f, 0.34f, 1), new(2.14f, 0.22f, 1.5f), new(2.65f, 0.14f, 2), new(3.16f, 0.08f, 3), new(4.08f, 0.07f, 3)],
        [Wave.Brass] = [new(1, 0.36f, 0), new(2, 0.32f, 0.3f), new(3, 0.26f, 0.6f), new(4, 0.18f, 1), new(5, 0.11f, 1.4f), new(6, 0.07f, 1.8f),
            new(7, 0.04f, 2.3f)],
        [Wave.Reed] = [new(1, 0.3f, 0), new(2, 0.14f, 0), new(3, 0.3f, 0.3f), new(4, 0.26f, 0.5f), new(5, 0.14f, 0.8f), new(6, 0.06f, 1), new(7, 0.07f, 1.2f)],
    };

    private static void Add(float[][] channels, in Note note, float[] spare)
    {
        int start = (int)(note.At * Rate), count = Math.Min((int)(note.Length * Rate), channels[0].Length - start);
        if (count <= 0) return;
        var mono = spare.AsSpan(0, count);
        mono.Clear();
        if (note.Timbre.Wave is Wave.Air or Wave.Noise) Blow(mono, note);
        else
            foreach (var partial in Partials[note.Timbre.Wave]) Swing(mono, note, partial);

        for (int i = 0; i < channels.Length; i++)
        {
            float side = channels.Length == 1 ? 1 : MathF.Sqrt(i == 0 ? 1 - note.Timbre.Place : 1 + note.Timbre.Place);
            var sum = channels[i].AsSpan(start, count);
            for (int at = 0; at < count; at++) sum[at] += mono[at] * side;
        }
    }

    private static float PitchAt(in Note note, float time)
    {
        var timbre = note.Timbre;
        float share = time / note.Length, pitch = note.To > 0 ? note.Pitch * MathF.Pow(note.To / note.Pitch, share) : note.Pitch;
        if (timbre.Bend is { } bend) pitch *= bend.Evaluate(share);
        if (timbre.Snap != 1) pitch *= 1 + (timbre.Snap - 1) * MathF.Exp(-time * note.Pitch / SnapSwings);
        if (timbre.Shake != 0) pitch *= 1 + timbre.Shake * MathF.Sin(MathF.Tau * timbre.ShakeSpeed * time);
        return pitch;
    }

    private static float BodyAt(in Note note, float time)
    {
        float share = MathF.Min(1, time / note.Length);
        return note.Timbre.Swell is { } swell ? MathF.Max(0, swell.Evaluate(share)) : MathF.Pow(1 - share, note.Timbre.Fade);
    }

    private static float EdgeAt(in Note note, float time) =>
        (note.Timbre.Attack > 0 ? MathF.Min(1, time / note.Timbre.Attack) : 1) * Maths.Clamp01((note.Length - time) / LastEdge);

    /// A point that goes round, faster or slower from step to step.
    private static void Swing(Span<float> sum, in Note note, Partial partial)
    {
        float x = 1, y = 0, level = LevelAt(note, partial, 0);
        for (int from = 0; from < sum.Length; from += Step)
        {
            int count = Math.Min(Step, sum.Length - from);
            float pitch = PitchAt(note, (from + count / 2f) / Rate) * partial.Times;
            float next = pitch > 0.45f * Rate ? 0 : LevelAt(note, partial, (from + count) / (float)Rate), change = (next - level) / count;
            var (sin, cos) = MathF.SinCos(MathF.Tau * pitch / Rate);
            for (int i = from; i < from + count; i++, level += change)
            {
                sum[i] += y * level;
                (x, y) = (x * cos - y * sin, x * sin + y * cos);
            }
            level = next;
        }
    }

    private static float LevelAt(in Note note, Partial partial, float time) =>
        partial.Level * note.Volume * EdgeAt(note, time) * (partial.Dies == 0 ? BodyAt(note, time) : MathF.Pow(BodyAt(note, time), 1 + partial.Dies));

    /// Noise through a band around the pitch, as loud whatever its place and width; or the plain hiss below it.
    private static void Blow(Span<float> sum, in Note note)
    {
        var noise = new RandomSource(note.Seed);
        float a = 0, b = 0, level = BodyAt(note, 0) * EdgeAt(note, 0), width = note.Timbre.Width;
        for (int from = 0; from < sum.Length; from += Step)
        {
            int count = Math.Min(Step, sum.Length - from);
            float end = (from + count) / (float)Rate, next = BodyAt(note, end) * EdgeAt(note, end), change = (next - level) / count;
            float pitch = Math.Clamp(PitchAt(note, (from + count / 2f) / Rate), 10, 0.45f * Rate);
            float g = MathF.Tan(MathF.PI * pitch / Rate), f = 1 / (1 + g * (g + width)), band = note.Volume * 0.5f * width * MathF.Sqrt(Rate / (pitch * width)),
                hiss = Maths.Clamp01(pitch / 8000);
            for (int i = from; i < from + count; i++, level += change)
            {
                float n = noise.Range(-1f, 1f);
                if (note.Timbre.Wave == Wave.Noise)
                {
                    a += (n - a) * hiss;
                    sum[i] = a * 2 * note.Volume * level;
                    continue;
                }
                float m = f * (a + g * (n - b)), l = b + g * m;
                (a, b) = (2 * m - a, 2 * l - b);
                sum[i] = m * band * level;
            }
            level = next;
        }
    }
}
