namespace Engine;

/// What swings: `Air` is noise around a pitch, `Noise` a plain hiss, the others are sums of partials.
public enum Wave { Sine, Triangle, Bell, Pluck, Noise, Wood, Block, Comb, Glass, Metal, String, Skin, Brass, Reed, Air }

/// A sound as it is authored: tones and melodies, out of which the samples are made.
[Authored]
public sealed class SoundRecipe
{
    /// Of the whole, before loud parts are rounded.
    public float Volume = 1;

    public List<Tone> Tones = [];
    public List<Melody> Melodies = [];

    /// How loud the sound comes back a third of a second later, and again.
    public float Echo;

    /// How much the walls around it give back.
    public float Room;

    /// Seconds after which a loop begins anew; what still rings then goes on over the start. 0 for sounds that end.
    public float LoopsAfter;
}

/// How a tone, or each note of a melody, sounds. Curves run over its life.
[Authored]
public abstract class Timbre
{
    public Wave Wave;
    public float Volume, Attack;              // share, seconds
    public float Fade = 2;                    // how steeply it dies away: 0 not at all, 2 as wood, 5 as a click
    public Curve? Swell;                      // its loudness, in place of `Fade`: for what is blown
    public float Snap = 1;                    // times its pitch at the blow; soon gone, as on skins and rubber
    public Curve? Bend;                       // times its pitch
    public float Shake, ShakeSpeed = 6;       // share of its pitch by which it wavers, times a second
    public float Width = 0.5f;                // of `Air`: share of its pitch that the noise spreads over
    public float Place;                       // from -1, on the left, to 1
}

/// One tone that slides from a pitch to another and dies away.
[Authored]
public sealed class Tone : Timbre
{
    public float At, Length = 0.1f;           // seconds
    public float Pitch = 440, To;             // swings a second; 0 stays

    public Tone() => (Volume, Attack) = (0.5f, 0.004f);
}

/// Notes one after another, each with its beats: `C4 E4:2 - G#4`. `-` is a rest, `C4+E4+G4` a chord, `C4!` loud, `C4?:2` soft, `(C4 E4)x3` comes three times,
/// and `|` ends a bar of four beats.
[Authored]
public sealed class Melody : Timbre
{
    public List<string> Notes = [];           // lines, one after the other
    public float Tempo = 90;                  // beats a minute
    public float Ring = 1.6f;                 // times its beats that a note sounds
    public float Length;                      // seconds that every note sounds whatever its beats; 0 by `Ring`
    public float Swing = 0.5f;                // share of a beat that its first half takes

    public Melody() => (Wave, Volume, Attack) = (Wave.Pluck, 0.3f, 0.006f);
}
