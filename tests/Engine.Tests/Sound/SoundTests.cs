using Engine;

public sealed class SoundTests : IDisposable
{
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
            """));

    public SoundTests()
    {
        Sounds.Room.LoadBank("Test");
        Assert.True(SpinWait.SpinUntil(() => { Step(0.01f); return Sounds.Room.IsBankReady("Test"); }, 5000));
    }

    private void Step(float seconds) => _content.Host.Step(seconds);

    private float Loudest(float seconds)
    {
        var samples = new float[(int)(seconds * SoundClip.Rate) * 2];
        Sounds.Room.Mixer.Mix(samples);
        return samples.Max(MathF.Abs);
    }

    [Fact]
    public void An_event_sounds_until_it_ends_and_tells_that_once()
    {
        int ends = 0;
        Sounds.Post("alarm", delay: 0.1f, ended: () => ends++);
        Sounds.Post("nobody made this", ended: () => ends += 10);
        Assert.Equal(10, ends);
        Assert.False(Sounds.Room.IsPlaying("alarm"));
        Assert.True(_content.Host.StepUntil(() => Sounds.Room.IsPlaying("alarm"), step: 0.05f));
        Assert.True(SpinWait.SpinUntil(() => { Step(0.05f); return ends == 11; }, 5000));      // without a device too
    }

    [Fact]
    public void Songs_follow_states_and_buses_and_stop_when_told()
    {
        Sounds.Post("song");
        Assert.False(Sounds.Room.IsPlaying("song"));
        Sounds.Room.SetState("Place", "home");
        Sounds.Post("song");
        Assert.True(SpinWait.SpinUntil(() => Loudest(0.1f) > 0.05f, 5000));

        Sounds.Room.Bus("music").IsMuted = true;
        Step(0);
        Loudest(0.05f);
        Assert.Equal(0, Loudest(1.5f));
        Sounds.Room.Bus("music").IsMuted = false;
        Step(0);
        Assert.True(Loudest(1.5f) > 0.05f);      // it has gone on, and round

        Sounds.Post("hush");
        Loudest(0.2f);
        Step(0);
        Assert.False(Sounds.Room.IsPlaying("song"));
    }

    public void Dispose() => _content.Dispose();
}
