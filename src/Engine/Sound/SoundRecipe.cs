namespace Engine;

public enum Wave { Sine, Triangle, Bell, Pluck, Noise }

/// A sound as it is authored: tones and melodies, out of which the samples are made when it is loaded.
[Authored]
public sealed class SoundRecipe
{
    public List<Tone> Tones = [];
    public List<Melody> Melodies = [];

    /// How loud the sound comes back a third of a second later, and again.
    public float Echo;

    /// Seconds after which a loop begins anew; what still rings then goes on over the start. 0 for sounds that end.
    public float LoopsAfter;
}

/// One tone that slides from a pitch to another and dies away.
[Authored]
public sealed class Tone
{
    public Wave Wave;
    public float At, Length = 0.1f;                // seconds
    public float Pitch = 440, To;                  // swings a second; 0 stays
    public float Volume = 0.5f, Attack = 0.004f;   // share, seconds
}

/// Notes one after another: `C4 E4:2 - G#4`, each with its beats; `-` is a rest, `C4+E4+G4` a chord.
[Authored]
public sealed class Melody
{
    public Wave Wave = Wave.Pluck;
    public string Notes = "";
    public float Tempo = 90, Volume = 0.3f;        // beats a minute, share
    public float Ring = 1.6f;                      // times its beats that a note sounds
    public float Attack = 0.006f;                  // seconds
}
