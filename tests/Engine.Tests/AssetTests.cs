/*
 * Checks how assets are found by address, loaded, shared, released and purged, and how
 * ContentCheck reports faults in content. Each test lays out its own ContentFolder, which also
 * brings the Host, and disposes it at the end. In the small loaders, Read works on the file and
 * can ask for other assets with Need, and Finish, where overridden, turns what was read into the
 * asset. Release gives up the claim of one handle, and a later Purge destroys what nobody claims
 * any more.
 */
using Engine;
using Engine.Ui;

public class AssetTests
{
    /// <summary>
    /// Words is a handle on a second asset, which lets the tests see whether a needed asset comes
    /// and goes with the one that needs it.
    /// </summary>
    private sealed class Sound(string name) : EngineObject
    {
        public override string Name { get; set; } = name;
        public AssetHandle<TextAsset>? Words;
    }

    private sealed class SoundLoader() : AssetLoader<Sound>(".sound")
    {
        /// <summary>
        /// The file's text picks the case: "damaged" throws, an empty file gives a Sound without
        /// Words, and anything else is the address of a text that the sound needs.
        /// </summary>
        protected override object Read(AssetFile file)
        {
            var text = file.ReadText();
            if (text == "damaged") throw new InvalidDataException("no sound in here");
            return new Sound(file.Address + file.Part) { Words = text.Length > 0 ? file.Need<TextAsset>(text) : null };
        }
    }

    /// <summary>
    /// The address file makes 5e0f another name for music/hall.sound and Cards another for the
    /// folder kit, and puts the label big on the folder music and on words.txt.
    /// </summary>
    private static ContentFolder Content()
    {
        var content = new ContentFolder(
            ("music/hall.sound", ""), ("music/song.sound", "words"), ("music/torn.sound", "damaged"), ("words.txt", "la la"),
            ("kit/button.txt", "a button"), ("kit/card.txt", "a card"),
            ("addresses.txt", "// ids\n5e0f = music/hall.sound\nCards = kit\nlabel big = music, words.txt\n"));
        Assets.Register(new SoundLoader());
        return content;
    }

    private static void Settle(Host host, AssetHandle handle) => Assert.True(host.RunUntil(() => handle.IsDone));

    [Fact]
    public void Loading_ends_on_the_main_thread_and_at_once_when_loaded()
    {
        using var content = Content();
        int thread = 0;
        var first = Assets.Load<Sound>("music/song");
        first.Completed += _ => thread = Environment.CurrentManagedThreadId;
        // The host hasn't run since the load began, so the load can't have ended yet, however fast
        // the file was read.
        Assert.False(first.IsDone);
        Settle(content.Host, first);
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
        Assert.Equal("la la", first.Result!.Words!.Result!.Text);

        // With or without its extension the address means one asset, and as that is loaded, the
        // handle has its result without a step of the host.
        var second = Assets.Load<Sound>("music/song.sound");
        Assert.Same(first.Result, second.Result);

        // Blocking overtakes what is already loading.
        var slow = Assets.Load<Sound>("music/hall");
        // 5e0f stands for the very file that slow is waiting for, so blocking on it must finish
        // slow as well.
        Assert.True(Assets.LoadNow<Sound>("5e0f").Succeeded);
        Assert.True(slow.IsDone);
    }

    [Fact]
    public void A_purge_frees_what_nobody_claims()
    {
        using var content = Content();
        var one = Assets.LoadNow<Sound>("music/song");
        var two = Assets.LoadNow<Sound>("music/song");
        var words = one.Result!.Words!.Result!;
        one.Release();
        // A second Release of the same handle must not take away the claim that two still has.
        one.Release();
        Assets.Purge();
        Assert.True(two.Result.Exists());
        two.Release();
        Assert.True(two.Result.Exists());
        Assets.Purge();
        Assert.False(two.Result.Exists());
        // Only the Sound claimed this text, so the same purge takes both.
        Assert.False(words.Exists());
        Assert.NotSame(two.Result, Assets.LoadNow<Sound>("music/song").Result);
    }

    private sealed record Echo(TextAsset Of);

    private sealed class EchoLoader() : AssetLoader<Echo>(".sound")
    {
        protected override object Read(AssetFile file) => file.Need<TextAsset>(file.ReadText());

        /// <summary>
        /// Lets go of the text before the Echo is made, so the Echo refers to a text that its own
        /// file no longer claims. Whether that text still exists then depends on other handles.
        /// </summary>
        protected override Echo Finish(AssetFile file, object read)
        {
            var words = (AssetHandle<TextAsset>)read;
            Host.Current.Part<AssetStore>().LetGo(file, words);
            return new Echo(words.Result!);
        }
    }

    [Fact]
    public void What_a_loader_lets_go_of_is_freed_at_once_unless_others_claim_it()
    {
        using var content = Content();
        // Both this loader and SoundLoader take .sound files; the type asked for decides which one
        // is used.
        Assets.Register(new EchoLoader());
        var echo = Assets.LoadNow<Echo>("music/song");
        Assert.False(echo.Result!.Of.Exists());
        // Without this release and purge the next load could hand back the first Echo, whose text
        // is gone, and the loader wouldn't run again.
        echo.Release();
        Assets.Purge();

        var words = Assets.LoadNow<TextAsset>("words");
        Assert.Same(words.Result, Assets.LoadNow<Echo>("music/song").Result!.Of);
        Assert.True(words.Result.Exists());
    }

    /// <summary>
    /// Makes a sprite of one white pixel out of any .txt file, so the test needs no picture.
    /// </summary>
    private sealed class DotLoader() : AssetLoader<Sprite>(".txt")
    {
        protected override object Read(AssetFile file) => file.Address;
        protected override Sprite Finish(AssetFile file, object read) =>
            new(file.Address, new Texture("Dots", Vector2Int.One, [Color32.White]), new RectInt(0, 0, 1, 1));
    }

    [Fact]
    public void A_picture_without_a_claim_stays_on_the_screen_until_the_purge()
    {
        using var content = Content();
        var graphics = new Engine.Tests.Drawing.RecordingGraphics();
        content.Host.SetPart(new Painter(graphics));
        Assets.Register(new DotLoader());
        var handle = Assets.LoadNow<Sprite>("words");
        // The Image is given the sprite and not the handle, so after the release below nothing
        // claims the sprite, though it is still shown.
        Canvas.Create("Canvas").Transform.AddRect("Dot").Object.Add<Image>(image => image.Sprite = handle.Result);
        handle.Release();
        Assert.Equal(1, Drawn());
        Assets.Purge();
        Assert.Equal(0, Drawn());

        // Forgets the earlier draws and steps once, so the count is that of a single frame.
        int Drawn()
        {
            graphics.Draws.Clear();
            content.Host.Step(0.01f);
            return graphics.Draws.Count;
        }
    }

    [Theory]
    [InlineData("kit[button]", "a button")]
    [InlineData("Cards[card]", "a card")]
    [InlineData("kit/button", "a button")]
    [InlineData("../secret", "\"../secret\" is a path, not an address below content/.")]
    [InlineData("/etc/passwd", "\"/etc/passwd\" is a path, not an address below content/.")]
    [InlineData("kit/../words", "\"kit/../words\" is a path, not an address below content/.")]
    [InlineData("kit/buton", "No asset is called \"kit/buton\"; did you mean \"kit/button\"?")]
    [InlineData("music/hall", "\"music/hall\" is music/hall.sound; expected .txt")]
    [InlineData("", "An empty address names no asset.")]
    public void Addresses_find_files_below_the_content_folder_only(string address, string found)
    {
        using var content = Content();
        var handle = Assets.LoadNow<TextAsset>(address);
        // One assertion serves both outcomes: the text if the address was found, otherwise the
        // message of the error.
        Assert.StartsWith(found, handle.Result?.Text ?? handle.Error!.Message);
    }

    [Fact]
    public void A_failure_stays_on_the_handle_and_is_remembered_until_a_purge()
    {
        using var content = Content();
        var torn = Assets.Load<Sound>("music/torn");
        Settle(content.Host, torn);
        Assert.IsType<InvalidDataException>(torn.Error);
        // The very same exception shows that the failure was remembered and the file not read a
        // second time.
        Assert.Same(torn.Error, Assets.LoadNow<Sound>("music/torn").Error);
        Assert.Contains("Nothing registered loads a Host", Assets.LoadNow<Host>("words").Error!.Message);
        // A labelled folder is listed file by file, and the damaged sound is among them, since
        // listing loads nothing.
        Assert.Equal(["music/hall.sound", "music/song.sound", "music/torn.sound", "words.txt"], Assets.Labelled("big"));
    }

    [Fact]
    public void An_instance_keeps_its_template_until_it_is_gone()
    {
        using var content = new ContentFolder(("Thing.template", "/Thing"));
        var handle = Assets.LoadNow<Template>("Thing");
        var made = handle.Result!.Instantiate();
        handle.Release();
        Assets.Purge();
        Assert.True(handle.Result.Exists());
        made.Destroy();
        // One step comes between Destroy and the purge, so that the instance is gone by then and
        // no longer keeps its template.
        content.Host.Step(0.01f);
        Assets.Purge();
        Assert.False(handle.Result.Exists());
    }

    [Fact]
    public void Templates_that_need_each_other_fail_instead_of_waiting_forever()
    {
        using var content = new ContentFolder(("A.template", "/A from B"), ("B.template", "/B from A"));
        Assert.Contains("need each other", Assets.LoadNow<Template>("A").Error!.Message);
    }
}

public class ContentCheckTests
{
    /// <summary>
    /// The test doesn't hand this rule over; ContentCheck finds it by itself. It reports only where
    /// an asset "odd" exists, so other content gets no fault from it.
    /// </summary>
    public sealed class OddRule : ContentRule
    {
        public override IEnumerable<string> FindFaults(Host host) => Assets.Has("odd") ? ["odd.txt: is odd"] : [];
    }

    /// <summary>
    /// Has both ways to point at an asset: Text is an asset itself, Later a reference. The check
    /// must look up both, and for Later the message starts with the field's name.
    /// </summary>
    public sealed class Face : Component
    {
        public TextAsset? Text;
        public AssetReference? Later;
    }

    [Fact]
    public void Every_fault_under_content_is_found_at_once()
    {
        using var content = new ContentFolder(("odd.txt", ""), ("addresses.txt", "x = od\nnonsense"),
            ("a.template", "/A\n  Fce\n  Active = maybe"), ("b.template", "/B\n  Face Text = ode, Later = odd"), ("c.scene", "/C\n  Face Later = odder"), ("d.bank", "Events =\n    - Sounds = [sounds/pingg]"), ("sounds/ping.sound", "Volume = 1"));
        var faults = new StringWriter();
        Assert.Equal(1, ContentCheck.Run(content.Host, faults));
        // The seven files are all those laid out above, sounds/ping.sound included. The eight
        // faults lie in six of them.
        Assert.Equal("""
            addresses.txt:2: expected "name = address" or "label name = address, address".
            addresses.txt: x stands for "od". No asset is called "od"; did you mean "odd"?
            content/a.template:2: there is no Component "Fce"; did you mean "Face"?
            content/a.template:3: Active is "maybe"; expected true or false.
            content/b.template:2: No asset is called "ode"; did you mean "odd"?
            content/c.scene:2: Later: No asset is called "odder"; did you mean "odd"?
            content/d.bank:2: No asset is called "sounds/pingg"; did you mean "sounds/ping"?
            odd.txt: is odd
            8 faults in 7 files.

            """, faults.ToString());
    }
}
