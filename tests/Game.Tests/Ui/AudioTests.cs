/*
 * Checks the music and sound handlers by the calls they make on the audio wrapper, and the simple
 * audio manager by the samples it mixes. A dispatch proxy stands in for the wrapper and writes
 * each command as one line of text into the test's list, while the tests drive time by stepping
 * the host. The proxy must be in place before the handler is created and initialised, since the
 * handler speaks to the static wrapper instance.
 */
using System.Reflection;
using Engine;
using Game.Client;
using Game.Floor;

/// <summary>
/// xUnit runs tests of one collection one after another, which matters because the wrapper instance
/// and the clock are static.
/// </summary>
[Collection("Player")]
public sealed class AudioTests : IDisposable
{
    private readonly Host _host = new();
    private readonly List<string> _said = [];
    /// <summary>
    /// Banks named here are reported as not loaded; an empty set means that each bank is ready.
    /// </summary>
    private readonly HashSet<string> _missing = [];
    private readonly GlobalAudioHandler _handler;

    /// Writes down what the game asks of its sounds.
    public class Listener : DispatchProxy
    {
        /// <summary>
        /// Set after creation, because DispatchProxy.Create makes the object through a constructor
        /// without parameters.
        /// </summary>
        public AudioTests Test = null!;

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            // Bank queries are answered but not written down, so polling for a bank doesn't fill
            // the list.
            if (method!.Name == nameof(IAudioWrapper.IsBankLoadedOrFailed)) return !Test._missing.Contains((string)arguments![0]!);
            // Only strings and floats are kept, joined by spaces: an event "cry" with a delay of
            // 0.5 becomes "PostEvent cry 0.5". Arguments of other types vanish from the line.
            Test._said.Add($"{method.Name} {string.Join(' ', arguments!.Where(argument => argument is string or float))}");
            return method.ReturnType == typeof(bool) ? false : null;
        }
    }

    public AudioTests()
    {
        var wrapper = DispatchProxy.Create<IAudioWrapper, Listener>();
        ((Listener)(object)wrapper).Test = this;
        AudioWrapper.Instance = wrapper;
        _handler = GlobalAudioHandler.GetOrCreate();
        _handler.InitAudio();
        // Drops what the initialisation said, so each test starts with an empty list.
        _said.Clear();
    }

    [Fact]
    public void A_song_waits_for_its_bank_and_the_next_one_ends_it()
    {
        // With the bank held back, a step must not start the song; once the set is cleared, the
        // next step does.
        _missing.Add("sb_mus_dungeon");
        _handler.SetMusicState(GlobalAudioHandler.Music.st_mus_dungeon, GlobalAudioHandler.LevelType.st_leveltype_boss, false);
        _host.Step(0.1f);
        Assert.DoesNotContain("PostEvent play_mus_song", _said);
        _missing.Clear();
        _host.Step(0.1f);
        Assert.Contains("SetState ST_LevelType st_leveltype_boss 0", _said);
        Assert.Contains("PostEvent play_mus_song", _said);
        _handler.EnterMenu(false);
        Assert.Contains("PostEvent stop_mus_song_all", _said);
    }

    [Theory]
    [InlineData(GlobalAudioHandler.Music.st_mus_dungeon)]      // one battle after another
    [InlineData(GlobalAudioHandler.Music.st_mus_meta)]
    public void A_song_begins_again_after_a_loading_screen_and_only_then(GlobalAudioHandler.Music song)
    {
        void Ask() => _handler.SetMusicState(song, GlobalAudioHandler.LevelType.st_leveltype_regular, false);
        int Begun() => _said.Count(said => said == "PostEvent play_mus_song");
        Ask();
        // Asking twice for the same song begins it once. Only the loading screen in between makes
        // the third request count, giving 2.
        Ask();
        Assert.Equal(1, Begun());
        _handler.EnterLoadingScreen();
        Ask();
        Assert.Equal(2, Begun());
    }

    [Fact]
    public void A_boss_has_his_own_song_and_an_arena_its_own_end()
    {
        _handler.SetMusicState(GlobalAudioHandler.Music.st_mus_pvp_arena, GlobalAudioHandler.LevelType.st_leveltype_regular, false);
        _said.Clear();
        _handler.SetLevelType(GlobalAudioHandler.LevelType.st_leveltype_boss);
        // Repeating the level type must add nothing: the exact list below holds the two calls of
        // the first change alone.
        _handler.SetLevelType(GlobalAudioHandler.LevelType.st_leveltype_boss);
        Assert.Equal(["SetState ST_LevelType st_leveltype_boss 0", "PostEvent play_mus_song"], _said);
        _handler.AnnounceEnd(true);
        Assert.Contains("SetState ST_Stinger st_stinger_level_state_victory_arena 0", _said);
    }

    [Fact]
    public void Fast_battles_stretch_the_sounds_once()
    {
        _host.Step(0.1f);
        Clock.Scale = 3;
        // Three steps at the same scale must give a single pair of calls; a repeat would push
        // others out of the last four. A scale of 0.5 is then told as 1, as only speeding up is
        // stretched.
        for (int i = 0; i < 3; i++) _host.Step(0.1f);
        Clock.Scale = 0.5f;
        _host.Step(0.1f);
        Assert.Equal(["SetParameter TimeScale 3", "PostEvent util_timestretch_enable", "SetParameter TimeScale 1", "PostEvent util_timestretch_disable"],
            _said.TakeLast(4));
    }

    [Theory]
    [InlineData("st_mus_dungeon:boss", true)]
    [InlineData("ST_MUS_DUNGEON", true)]
    [InlineData("st_mus_dungeon:big", false)]
    [InlineData("a song", false)]
    [InlineData("7", false)]
    public void Levels_name_their_music(string tagged, bool isKnown) => Assert.Equal(isKnown, GlobalAudioHandler.TryParseMusicState(tagged, out _, out _));

    [Theory]
    [InlineData("st_mus_default", "sb_mus_genericbattle")]
    [InlineData("st_mus_swamp", "sb_mus_swamp")]
    [InlineData("else", "Meta")]
    public void Songs_have_their_banks(string state, string bank) => Assert.Equal(bank, _handler.GetBankNameForMusicState(state));

    [Fact]
    public void Authored_sounds_rest_between_two_times()
    {
        var handler = AudioEventHandler.GetOrCreate();
        // The second post falls within the cooldown of 100 and is dropped, and a probability of 0
        // drops the other event, so one line remains.
        var cry = new Game.Floor.AudioEvent { Name = "cry", Cooldown = 100, Delay = 0.5f };
        handler.PostAudioEvent(cry, null);
        handler.PostAudioEvent(cry, null);
        handler.PostAudioEvent(new Game.Floor.AudioEvent { Name = "never", Probability = 0 }, null);
        Assert.Equal(["PostEvent cry 0.5"], _said.Where(said => said.StartsWith("PostEvent")));
    }

    [Fact]
    public void A_track_fades_out_before_the_next_one_begins()
    {
        // The track "quiet" has no clip, and "battle" plays the same beep at half volume, so
        // loudness alone tells which track is heard.
        using var content = new ContentFolder(
            ("beep.sound", "Tones = [{ Length = 0.5, Pitch = 441, Volume = 0.9 }]"),
            ("audio.template", "/Audio\n    SimpleAudio_Manager Music = [{ Name = menu, Clip = beep, Loop = true }, { Name = quiet }, { Name = battle, Clip = beep, Loop = true, Volume = 0.5 }]"));
        var manager = Assets.LoadNow<Template>("audio").Result!.Instantiate<SimpleAudio_Manager>();
        Assert.Same(manager, SimpleAudio_Manager.instance);
        manager.PlayMusic("menu");
        content.Host.Step(0);
        // Waits in real time, because the sound need not be audible in the first mix.
        Assert.True(RealTime.Until(() => Loudness() > 0));
        float full = Loudness();

        manager.PlayMusic("quiet");
        manager.PlayMusic("battle");      // takes the waiting one's place
        // Six steps make 3 seconds, after which about a quarter of the first track's loudness is
        // left. Another 1.5 seconds bring "battle" to its volume of 0.5, which shows that "quiet"
        // was skipped.
        for (int i = 0; i < 6; i++) content.Host.Step(0.5f);
        Assert.Equal(0.25f, Loudness() / full, 0.1f);
        for (int i = 0; i < 3; i++) content.Host.Step(0.5f);
        Assert.Equal(0.5f, Loudness() / full, 0.1f);
        manager.MuteMusic(true);
        Assert.Equal(0, Loudness());

        static float Loudness()
        {
            // Mixes a buffer of twice the sample rate and takes the peak of its second half only,
            // so that a volume still gliding in the first half doesn't count.
            var samples = new float[SoundClip.Rate * 2];
            Sounds.Room.Mixer.Mix(samples);
            return samples.Skip(samples.Length / 2).Max(MathF.Abs);      // changes take a moment
        }
    }

    public void Dispose()
    {
        // The instance is static and would otherwise keep pointing to this test's proxy.
        AudioWrapper.Instance = null;
        _host.Dispose();
    }
}
