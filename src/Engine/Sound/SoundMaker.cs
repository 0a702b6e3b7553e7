namespace Engine;

/// Makes samples out of recipes.
internal static partial class SoundMaker
{
    private const int Rate = SoundClip.Rate;
    private const float EchoDelay = 0.32f;                       // seconds
    private const float LongestSound = 120, RoomTail = 0.9f;     // seconds
    private const float Inaudible = 0.001f, LastFade = 0.012f;   // share, seconds

    /// All notes of a recipe, those of its melodies too. Throws where one is no note.
    public static List<Note> NotesOf(SoundRecipe recipe)
    {
        var notes = recipe.Tones.ConvertAll(tone => new Note(tone, tone.At, tone.Length, tone.Pitch, tone.To, tone.Volume, (int)(tone.At * Rate) + 1));
        for (int i = 0; i < recipe.Melodies.Count; i++) notes.AddRange(SoundScore.Read(recipe.Melodies[i], i + 1));
        return notes;
    }

    public static int ChannelsOf(List<Note> notes) => notes.Exists(note => note.Timbre.Place != 0) ? 2 : 1;

    public static SoundSamples Make(SoundRecipe recipe, List<Note> notes)
    {
        float length = notes.Count == 0 ? 0 : notes.Max(note => note.At + note.Length);
        if (recipe.Echo > 0) length += EchoDelay * 4;
        if (recipe.Room > 0) length += RoomTail;

        int count = (int)(MathF.Min(length, LongestSound) * Rate) + 1;
        var channels = new float[ChannelsOf(notes)][];
        for (int i = 0; i < channels.Length; i++) channels[i] = new float[count];
        var spare = new float[count];
        foreach (var note in notes) Add(channels, note, spare);
        for (int i = 0; i < channels.Length; i++)
        {
            var sum = channels[i];
            if (recipe.Echo > 0)
                for (int at = (int)(EchoDelay * Rate), delay = at; at < sum.Length; at++) sum[at] += sum[at - delay] * recipe.Echo;
            if (recipe.Room > 0) AddRoom(sum, recipe.Room, i, spare);
            if (recipe.LoopsAfter > 0) channels[i] = Fold(sum, (int)(recipe.LoopsAfter * Rate));
        }
        if (recipe is { LoopsAfter: 0, Room: > 0 }) CutEnd(channels);

        var values = new short[channels[0].Length * channels.Length];
        for (int i = 0; i < values.Length; i++)
            values[i] = (short)(MathF.Tanh(channels[i % channels.Length][i / channels.Length] * recipe.Volume) * short.MaxValue);
        return new SoundSamples(values, channels.Length);
    }

    /// What rings beyond the end of a loop sounds over its start.
    private static float[] Fold(float[] sum, int length)
    {
        var loop = new float[length];
        for (int i = 0; i < sum.Length; i++) loop[i % length] += sum[i];
        return loop;
    }

    private static void CutEnd(float[][] channels)
    {
        int end = channels.Max(channel => Array.FindLastIndex(channel, value => MathF.Abs(value) > Inaudible) + 1),
            fade = Math.Min(end, (int)(LastFade * Rate));
        for (int i = 0; i < channels.Length; i++)
        {
            Array.Resize(ref channels[i], Math.Max(end, 1));
            for (int left = 0; left < fade; left++) channels[i][end - 1 - left] *= left / (float)fade;
        }
    }

    /// Walls: four delays side by side that feed back, each softer, and two that blur what they give.
    private static void AddRoom(float[] sum, float room, int channel, float[] walls)
    {
        const float kept = 0.78f, dull = 0.35f, blur = 0.5f, share = 0.3f;
        Array.Clear(walls);
        foreach (int delay in (ReadOnlySpan<int>)[1153, 1283, 1433, 1571])
        {
            var line = new float[delay + channel * 23];
            float soft = 0;
            for (int i = 0, at = 0; i < sum.Length; i++, at = at + 1 == line.Length ? 0 : at + 1)
            {
                float heard = line[at];
                walls[i] += heard;
                soft = heard + (soft - heard) * dull;
                line[at] = sum[i] + soft * kept;
            }
        }
        foreach (int delay in (ReadOnlySpan<int>)[547, 223])
        {
            var line = new float[delay];
            for (int i = 0, at = 0; i < walls.Length; i++, at = at + 1 == line.Length ? 0 : at + 1)
            {
                float held = line[at], heard = held - blur * walls[i];
                line[at] = walls[i] + blur * heard;
                walls[i] = heard;
            }
        }
        for (int i = 0; i < sum.Length; i++) sum[i] += walls[i] * room * share;
    }
}
