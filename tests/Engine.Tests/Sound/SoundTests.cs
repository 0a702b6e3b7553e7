/*
 * Posts the events of a small bank and measures what comes out of the mixer. Two things move apart
 * from each other: Step moves the frames of the host, while Loudest and Mix pull sound out and so
 * move the voices on. Tests therefore call Step(0) to pass on a change without letting time go by,
 * and Loudest without using its result to let sound pass. The constructor waits for the bank
 * before each test.
 */
using System.Runtime.InteropServices;
using Engine;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// "coin", "title" and "strap" all play the sound of "beep", so they differ only in how they
    /// are played. "song" has nothing but a choice and needs its state to be set.
    /// </summary>
    private readonly ContentFolder _content = new(
        ("sounds/beep.sound", "Tones = [{ Length = 0.5, Pitch = 441, Volume = 0.9 }]"),
        ("sounds/song.sound", "Melodies = [{ Notes = \"A4 C5+E5:2 -\", Tempo = 240, Ring = 1 }]\nLoopsAfter = 1"),
        ("sounds/Test.bank", """
            Events =
                - Names = [beep, alarm], Sounds = [sounds/beep]
                - Names = [song], Bus = music, Loops = true
                    Choices =
                        - Group = Place, State = home, Sound = sounds/song
                - Names = [hush], Stops = [music], FadeOut = 0.1
                - Names = [title], Sounds = [sounds/beep], Ducks = 0.25
                - Names = [march], Bus = music, Loops = true, Sounds = [sounds/song]
                    Layers =
                        - Group = Heat, States = [hot], Sound = sounds/song, Fade = 0.2
                - Names = [coin], Sounds = [sounds/beep], Steps = [0, 12, 24], Climbs = 1
                - Names = [strap], Sounds = [sounds/beep], Steps = [0, 12, 24], Follows = Pull
            """));

    public SoundTests()
    {
        Sounds.Room.LoadBank("Test");
        Assert.True(_content.Host.RunUntil(() => Sounds.Room.IsBankReady("Test"), step: 0.01f));
    }

    private void Step(float seconds) => _content.Host.Step(seconds);

    /// <summary>
    /// The highest sample, of either side, in the next stretch of sound. That stretch is used up by
    /// the call.
    /// </summary>
    private float Loudest(float seconds)
    {
        // Two samples for each moment, left and right. The cast comes before the doubling, so the
        // count is even.
        var samples = new float[(int)(seconds * SoundClip.Rate) * 2];
        Sounds.Room.Mixer.Mix(samples);
        return samples.Max(MathF.Abs);
    }

    [Fact]
    public void An_event_sounds_until_it_ends_and_tells_that_once()
    {
        int ends = 0;
        Sounds.Post("alarm", delay: 0.1f, ended: () => ends++);
        // An unknown event ends at once. It adds 10 and the other 1, so 11 means that each was
        // told once.
        Sounds.Post("nobody made this", ended: () => ends += 10);
        Assert.Equal(10, ends);
        Assert.False(Sounds.Room.IsPlaying("alarm"));
        Assert.True(_content.Host.StepUntil(() => Sounds.Room.IsPlaying("alarm"), step: 0.05f));
        Assert.True(_content.Host.RunUntil(() => ends == 11, step: 0.05f));      // without a device too
    }

    [Fact]
    public void Songs_follow_states_and_buses_and_stop_when_told()
    {
        Sounds.Post("song");
        // No state is set for Place, so no choice fits and nothing plays.
        Assert.False(Sounds.Room.IsPlaying("song"));
        Sounds.Room.SetState("Place", "home");
        Sounds.Post("song");
        Assert.True(RealTime.Until(() => Loudest(0.1f) > 0.05f));

        Sounds.Room.Bus("music").IsMuted = true;
        Step(0);
        // Passes over what may still sound before the mute has taken hold; after that it must be
        // exactly 0.
        Loudest(0.05f);
        Assert.Equal(0, Loudest(1.5f));
        Sounds.Room.Bus("music").IsMuted = false;
        Step(0);
        // One round is 4 beats at 240 a minute, a second. The 1.5 seconds reach past its end.
        Assert.True(Loudest(1.5f) > 0.05f);      // it has gone on, and round

        Sounds.Post("hush");
        // Longer than the FadeOut of 0.1. The step after it lets the room see that the voice is
        // over.
        Loudest(0.2f);
        Step(0);
        Assert.False(Sounds.Room.IsPlaying("song"));
    }

    /// <summary>
    /// How many times the 441 of "beep" an event sounds. It counts the upward swings of the left
    /// side in a tenth of a second: 44 give 440 / 441, which the callers round to 1, and an octave
    /// higher 88 give 2.
    /// </summary>
    private double PitchOf(string name)
    {
        Sounds.Post(name);
        Step(0);
        Loudest(0.01f);
        Sounds.Room.Mixer.Volume = 1;
        var samples = new float[SoundClip.Rate / 10 * 2];
        Sounds.Room.Mixer.Mix(samples);
        int crossings = 0;
        for (int i = 2; i < samples.Length; i += 2) crossings += samples[i - 2] < 0 && samples[i] >= 0 ? 1 : 0;
        // Silences this one, or its swings would mix with those of the next.
        Sounds.Room.Stop(name);
        Loudest(0.05f);
        return crossings * 10 / 441.0;
    }

    [Fact]
    public void Sounds_in_a_row_climb_and_others_follow_a_parameter()
    {
        // Posts again until something is heard, as the sound may not be ready at first.
        Assert.True(RealTime.Until(() => { Sounds.Post("beep"); return Loudest(0.1f) > 0.1f; }));
        // The beeps just posted last half a second; now they are over.
        Loudest(1);
        // 0, 12 and 24 half-tones are 1, 2 and 4 times the pitch. The fourth coin stays on the
        // last step.
        Assert.Equal([1, 2, 4, 4], [.. Enumerable.Range(0, 4).Select(_ => Math.Round(PitchOf("coin")))]);
        // Pull picks the place in the same row: 1 its end, 0.5 its middle, 0 its start.
        foreach (var (pull, times) in new[] { (1f, 4), (0.5f, 2), (0f, 1) })
        {
            Sounds.Room.SetParameter("Pull", pull);
            Assert.Equal(times, Math.Round(PitchOf("strap")));
        }
    }

    [Fact]
    public void Copies_of_a_sound_never_begin_together_and_a_crowd_is_never_too_loud()
    {
        Assert.True(RealTime.Until(() => { Sounds.Post("beep"); return Loudest(0.1f) > 0.1f; }));
        Loudest(1);
        Step(0.1f);
        Sounds.Post("beep");
        float alone = Loudest(0.02f);
        Loudest(1);
        Step(0.1f);
        foreach (var name in (string[])["beep", "coin", "title"]) Sounds.Post(name);
        // Three events of one frame with the same sound are as loud as one alone.
        Assert.Equal(alone, Loudest(0.02f), 0.01f);
        for (int i = 0; i < 9; i++)
        {
            Step(20 / 441f);      // whole swings: they add up
            Sounds.Post("beep");
        }
        // The overlapping copies would add up to far more than full volume, yet the mix stays
        // below 0.85.
        Assert.InRange(Loudest(0.1f), alone, 0.85f);
    }

    [Fact]
    public void Songs_give_way_to_titles_take_on_layers_and_go_on_when_asked_for_again()
    {
        Sounds.Post("march");
        Assert.True(RealTime.Until(() => Loudest(1) > 0.05f));
        float alone = Loudest(1);
        Sounds.Post("march");
        Step(0);
        // The second post goes on with the song that plays; another copy on top would be louder.
        Assert.InRange(Loudest(1), alone * 0.95f, alone * 1.05f);

        Sounds.Room.SetState("Heat", "hot");
        // 0.6 seconds, three times the Fade of the layer.
        for (int i = 0; i < 30; i++) Step(0.02f);
        Loudest(0.5f);
        // The layer plays the same song in step with it, so the sum is about double.
        Assert.InRange(Loudest(1), alone * 1.6f, alone * 2.1f);

        // Silences the title itself, so that only the music is measured while it gives way.
        Sounds.Room.Bus("sfx").IsMuted = true;
        Sounds.Post("title");
        for (int i = 0; i < 10; i++) Step(0.02f);
        Loudest(0.1f);
        // Song and layer make about 2, and a quarter of that is 0.5 times the song alone.
        Assert.InRange(Loudest(0.3f), 0, alone * 0.7f);
    }

    /// As the sound of a film may that is shorter than its pictures.
    [Fact]
    public void A_sound_told_to_begin_beyond_its_end_is_over()
    {
        var sound = new SoundClip("short", new short[100], 1);
        var voice = Sounds.Room.PlayClip(sound, from: 1);
        var loop = Sounds.Room.PlayClip(sound, loops: true, from: 1);
        Loudest(0.01f);
        Assert.True(voice.IsDone);
        // A loop has no end to be beyond, so it plays on.
        Assert.False(loop.IsDone);
    }

    [Fact]
    public void A_song_sounds_the_same_when_it_is_read_while_it_plays()
    {
        const int seconds = 8;
        using var content = new ContentFolder(("song.sound",
            $"LoopsAfter = {seconds}\nTones =\n    - Length = {seconds}, Pitch = 220, To = 440, Volume = 0.3, Place = -0.5\n    - At = 1, Length = 5, Pitch = 331, Volume = 0.2, Place = 0.5"));
        var song = Assets.LoadNow<SoundClip>("song").Result!;
        Heard(song);      // makes it
        var heard = Heard(song);
        // The kept file holds 16-bit samples and then 8 bytes more, which are cut off so as not to
        // be taken for sound.
        byte[] kept = File.ReadAllBytes(Path.Combine(GameFiles.Kept, "song-sound"));
        var whole = new SoundClip("whole", MemoryMarshal.Cast<byte, short>(kept.AsSpan(..^sizeof(ulong))).ToArray(), 2);
        Assert.True(heard.Count > seconds * SoundClip.Rate);
        // Counts equal pairs up to the first difference, which makes it the place of that
        // difference too.
        int same = heard.Zip(Heard(whole)).TakeWhile(static pair => pair.First == pair.Second).Count();
        Assert.True(same == heard.Count, $"It differs from sample {same} on, of {heard.Count}.");

        // Without silence: nobody listens as fast as this, and the song waits for what is being read.
        static List<(float, float)> Heard(SoundClip clip)
        {
            // Two rounds, so that the seam between end and beginning is compared as well.
            const int most = seconds * 2 * SoundClip.Rate;
            var voice = Sounds.Room.PlayClip(clip, loops: true);
            var (heard, piece) = (new List<(float, float)>(), new float[SoundClip.Rate]);
            Assert.True(RealTime.Until(() =>
            {
                Sounds.Room.Mixer.Mix(piece);
                for (int i = 0; i < piece.Length; i += 2)
                    if ((piece[i], piece[i + 1]) is not (0, 0) and var sample) heard.Add(sample);
                return heard.Count >= most;
            }));
            voice.Stop();
            // Uses up what the stopped voice may still give, so that it does not get into the next
            // hearing.
            Sounds.Room.Mixer.Mix(new float[SoundClip.Rate]);
            return heard[..most];
        }
    }

    [Theory]
    [InlineData("H4", "is no note")]
    [InlineData("C4 D4 |", "ends after 2 beats")]
    [InlineData("(C4 D4", "has no end")]
    public void A_slip_in_a_melody_is_told(string notes, string fault)
    {
        using var content = new ContentFolder(("slip.sound", $"Melodies = [{{ Notes = \"{notes}\" }}]"));
        // A fault does not throw from LoadNow; it is found in Error.
        Assert.Contains(fault, Assets.LoadNow<SoundClip>("slip").Error?.Message);
    }

    public void Dispose() => _content.Dispose();
}
