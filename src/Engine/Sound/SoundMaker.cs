using System.Globalization;

namespace Engine;

/// Makes samples out of recipes.
internal static class SoundMaker
{
    private const int Rate = SoundClip.Rate;
    private const float EchoDelay = 0.32f;      // seconds
    private const float LongestSound = 120;     // seconds

    public static short[] Make(SoundRecipe recipe)
    {
        var tones = recipe.Tones.Concat(recipe.Melodies.SelectMany(Play)).ToList();
        float length = tones.Count == 0 ? 0 : tones.Max(tone => tone.At + tone.Length);
        if (recipe.Echo > 0) length += EchoDelay * 4;

        var sum = new float[(int)(MathF.Min(length, LongestSound) * Rate) + 1];
        foreach (var tone in tones) Add(sum, tone);
        if (recipe.Echo > 0)
            for (int i = (int)(EchoDelay * Rate), delay = i; i < sum.Length; i++) sum[i] += sum[i - delay] * recipe.Echo;
        if (recipe.LoopsAfter > 0) sum = Fold(sum, (int)(recipe.LoopsAfter * Rate));
        return [.. sum.Select(sample => (short)(MathF.Tanh(sample) * short.MaxValue))];
    }

    /// What rings beyond the end of a loop sounds over its start.
    private static float[] Fold(float[] sum, int length)
    {
        var loop = new float[length];
        for (int i = 0; i < sum.Length; i++) loop[i % length] += sum[i];
        return loop;
    }

    private static void Add(float[] sum, Tone tone)
    {
        int start = (int)(tone.At * Rate), count = Math.Min((int)(tone.Length * Rate), sum.Length - start);
        var noise = new RandomSource(start + 1);
        float pitch = tone.Pitch, slide = tone.To > 0 ? MathF.Pow(tone.To / tone.Pitch, 1f / count) : 1, smooth = 0;
        double phase = 0;
        for (int i = 0; i < count; i++, pitch *= slide)
        {
            phase += pitch / Rate;
            if (tone.Wave == Wave.Noise) smooth += (noise.Range(-1f, 1f) - smooth) * Maths.Clamp01(pitch / 8000);
            float share = i / (float)count, fade = (1 - share) * (1 - share) * MathF.Min(1, i / (tone.Attack * Rate + 1));
            sum[start + i] += (tone.Wave == Wave.Noise ? smooth * 2 : Shape(tone.Wave, (float)(phase % 1), share)) * fade * tone.Volume;
        }
    }

    /// Overtones die sooner than the tone itself, as on wood and metal.
    private static float Shape(Wave wave, float phase, float share)
    {
        float angle = phase * MathF.Tau, rest = (1 - share) * (1 - share);
        return wave switch
        {
            Wave.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
            Wave.Bell => 0.7f * MathF.Sin(angle) + 0.2f * rest * MathF.Sin(angle * 3) + 0.14f * rest * rest * MathF.Sin(angle * 5),
            Wave.Pluck => 0.75f * MathF.Sin(angle) + 0.3f * rest * rest * MathF.Sin(angle * 2) + 0.15f * rest * rest * rest * MathF.Sin(angle * 4),
            _ => MathF.Sin(angle),
        };
    }

    private static IEnumerable<Tone> Play(Melody melody)
    {
        float at = 0, beat = 60 / melody.Tempo;
        foreach (var word in Words(melody))
        {
            int colon = word.IndexOf(':');
            float beats = colon < 0 ? 1 : float.Parse(word.AsSpan(colon + 1), CultureInfo.InvariantCulture);
            foreach (var note in (colon < 0 ? word : word[..colon]).Split('+'))
                if (note != "-")
                    yield return new Tone { Wave = melody.Wave, At = at, Length = beats * beat * melody.Ring, Pitch = PitchOf(note), Volume = melody.Volume, Attack = melody.Attack };
            at += beats * beat;
        }
    }

    private static string[] Words(Melody melody) => melody.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static IEnumerable<string> NotesOf(Melody melody) => Words(melody).SelectMany(word => word.Split(':')[0].Split('+')).Where(note => note != "-");

    public static bool IsNote(string note) => note.Length is 2 or 3 && note[0] is >= 'A' and <= 'G' && char.IsAsciiDigit(note[^1]) && (note.Length == 2 || note[1] is '#' or 'b');

    /// Swings a second.
    public static float PitchOf(string note)
    {
        int step = "C D EF G A B".IndexOf(note[0]) + (note.Length == 2 ? 0 : note[1] == '#' ? 1 : -1);
        return 440 * MathF.Pow(2, (step - 9) / 12f + (note[^1] - '4'));
    }
}
