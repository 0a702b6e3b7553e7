using System.Globalization;

namespace Engine;

/// One note to be made: where it stands, and how it sounds.
internal readonly record struct Note(Timbre Timbre, float At, float Length, float Pitch, float To, float Volume, int Seed);

/// Reads the notes of a melody.
internal sealed class SoundScore
{
    private const float Loud = 1.4f, Soft = 0.6f, Bar = 4;
    private const float Late = 0.008f, Untuned = 0.0015f, Uneven = 0.1f;      // no two strokes are alike: seconds, and shares

    private readonly Melody _melody;
    private readonly RandomSource _hand;
    private readonly List<Note> _notes = [];
    private float _beat;

    private SoundScore(Melody melody, int seed) => (_melody, _hand) = (melody, new RandomSource(seed));

    /// `seed` makes the hand that plays. Faults name the line and what is wrong in it.
    public static List<Note> Read(Melody melody, int seed)
    {
        var score = new SoundScore(melody, seed);
        foreach (var line in melody.Notes) score.Read(line);
        return score._notes;
    }

    private void Read(ReadOnlySpan<char> line)
    {
        for (int at = 0; at < line.Length;)
        {
            if (line[at] == ' ') at++;
            else if (line[at] == '|')
            {
                if (MathF.Abs(_beat / Bar - MathF.Round(_beat / Bar)) > 0.001f)
                    throw new FormatException($"A bar ends after {_beat % Bar:0.##} beats in \"{line[..(at + 1)]}\".");
                at++;
            }
            else if (line[at] == '(')
            {
                int end = ClosingOf(line, at), digits = end + 2;
                while (digits < line.Length && char.IsAsciiDigit(line[digits])) digits++;
                if (end < 0 || end + 1 >= line.Length || line[end + 1] != 'x' || !int.TryParse(line[(end + 2)..digits], out int times))
                    throw new FormatException($"\"{line[at..]}\" has no end such as )x3.");
                while (times-- > 0) Read(line[(at + 1)..end]);
                at = digits;
            }
            else
            {
                int end = at;
                while (end < line.Length && line[end] is not (' ' or '|' or '(')) end++;
                Play(line[at..end]);
                at = end;
            }
        }
    }

    private static int ClosingOf(ReadOnlySpan<char> line, int open)
    {
        for (int at = open, depth = 0; at < line.Length; at++)
            if (line[at] == '(') depth++;
            else if (line[at] == ')' && --depth == 0) return at;
        return -1;
    }

    private void Play(ReadOnlySpan<char> word)
    {
        float beats = 1, force = 1;
        var notes = word;
        if (word.IndexOf(':') is >= 0 and var colon)
        {
            if (!float.TryParse(word[(colon + 1)..], NumberStyles.Float, CultureInfo.InvariantCulture, out beats))
                throw new FormatException($"\"{word}\" has no number of beats.");
            notes = word[..colon];
        }
        if (notes is [.., '!' or '?'])
        {
            force = notes[^1] == '!' ? Loud : Soft;
            notes = notes[..^1];
        }
        if (notes is not "-")
            foreach (var part in notes.Split('+')) Strike(PitchOf(notes[part]), beats, force);
        _beat += beats;
    }

    private void Strike(float pitch, float beats, float force)
    {
        float second = 60 / _melody.Tempo;
        _notes.Add(new Note(_melody, SwungTo(_beat) * second + _hand.Range(0, Late), _melody.Length > 0 ? _melody.Length : beats * second * _melody.Ring,
            pitch * (1 + _hand.Range(-Untuned, Untuned)), 0, _melody.Volume * force * (1 + _hand.Range(-Uneven, Uneven)), _hand.Range(1, int.MaxValue)));
    }

    private float SwungTo(float beat)
    {
        float whole = MathF.Floor(beat), half = (beat - whole) * 2, swing = _melody.Swing;
        return whole + (half < 1 ? half * swing : swing + (half - 1) * (1 - swing));
    }

    /// Swings a second of a note such as A4, F#3 or Bb2.
    private static float PitchOf(ReadOnlySpan<char> note)
    {
        int step = note.Length is 2 or 3 && char.IsAsciiDigit(note[^1]) && (note.Length == 2 || note[1] is '#' or 'b') ? "C D EF G A B".IndexOf(note[0]) : -1;
        if (step < 0) throw new FormatException($"\"{note}\" is no note; expected one such as A4, F#3 or Bb2.");
        if (note.Length == 3) step += note[1] == '#' ? 1 : -1;
        return 440 * MathF.Pow(2, (step - 9) / 12f + (note[^1] - '4'));
    }
}
