/*
 * Shows banners and titles on a bare screen and checks when they appear, when they go and where
 * their text ends up. The constructor builds the screen, one text label to lend out and the banner
 * player, then waits for the pools; xUnit does this anew for each test. Run moves the host and the
 * banners forward together, and Shown counts the banners still active under the screen. The title
 * test drives its own object by hand in the same way.
 */
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using static Game.Client.LevelSkeletalAnimations;

/// Banners and titles over a battle: how long they stay, and what they leave behind.
public sealed class BannerTests : IDisposable
{
    private const float Frame = 0.05f;      // seconds

    private readonly Host _host = new();
    private readonly Transform _screen;
    private readonly LocalizedTextLabel _words;
    private readonly LevelSkeletalAnimations _banners;

    public BannerTests()
    {
        var pools = Assets.LoadNow<Template>("Assets/Startup/Pools").Result!.Instantiate<PoolManager>();
        _screen = Canvas.Create("Screen").Transform;
        // The only label the banners can borrow. It starts hidden under the screen, and has to be
        // back in that state once a banner is over.
        _words = _screen.AddRect("Words").Object.Add<LocalizedTextLabel>();
        _words.Object.ActiveSelf = false;
        _banners = new LevelSkeletalAnimations((UiRect)_screen, new EffectPool(_screen), [_words]);
        _banners.PrepareSkeletalAnim("Sign", "UI/InGame/Signposting");
        _banners.Preload();
        // Preloading is spread over frames, so the host has to run until it is done before a test
        // asks for a banner.
        Assert.True(_host.RunUntil(pools.IsPreloadingDone));
    }

    public void Dispose() => _host.Dispose();

    private int Shown => _screen.Children.Count(child => child.Object.ActiveSelf && child.Name.StartsWith("SkeletalAnim"));

    private void Run(float seconds)
    {
        // Subtracting 0.05 again and again leaves rounding errors, so a rest below 0.001 counts as
        // nothing and does not cost an extra frame.
        for (; seconds > 0.001f; seconds -= Frame)
        {
            _host.Step(Frame);
            _banners.UpdateSkeletalAnims();
        }
    }

    private void Show(string id, string prefix = "Victory", float duration = 1) =>
        _banners.DisplayLevelTriggerSkeletalAnim("Sign", id, prefix, new AnimationParams
    {
        DisplayDuration = duration, AttachedTexts = [new() { BoneId = "Victorious", SlotId = "Victorious", LocalizedKey = LocalizedKey.Empty,
            FontSizeMax = 50 }],
    });

    [Fact]
    public void A_banner_comes_stays_and_gives_its_text_back()
    {
        Show("");
        Run(1.5f);
        // A display time of 1 does not include the whole life of the banner: it is still there
        // after 1.5 seconds and gone after 2.1.
        Assert.Equal((1, "Victorious"), (Shown, _words.Transform.Parent!.Name));
        Run(0.6f);
        Assert.Equal((0, _screen, false), (Shown, _words.Transform.Parent, _words.Object.ActiveSelf));
    }

    [Fact]
    public void Words_take_the_place_of_a_parts_picture()
    {
        _banners.DisplayLevelTriggerSkeletalAnim("Sign", "a", "Victory", new AnimationParams
        {
            AttachedTexts = [new() { BoneId = "Signs", SlotId = "Signs", LocalizedKey = LocalizedKey.Empty, FontSizeMax = 50 }],
        });
        Run(1);      // its motion shows the stars there
        // The label must be the only active child of the part, which means that the part's own
        // picture has been switched off.
        Assert.Equal([_words.Transform], _words.Transform.Parent!.Children.Where(part => part.Object.ActiveSelf));
    }

    [Fact]
    public void One_with_an_id_stays_until_it_is_stopped_and_makes_room_for_the_next()
    {
        Show("a", duration: 0);
        Run(8);
        // The same id again: after a second the first banner has to be gone and only this one
        // left, although neither has a duration that ends it.
        Show("a", "Prepare", 0);
        Run(1);
        Assert.Equal(1, Shown);
        _banners.StopLevelTriggerSkeletalAnim("a");
        Run(0.1f);
        Assert.Equal(1, Shown);      // on its way out
        Run(0.3f);
        Assert.Equal(0, Shown);
    }

    [Fact]
    public void Titles_take_their_time_and_may_come_from_the_side()
    {
        var root = _screen.AddRect("Title");
        (root.AnchorMin, root.AnchorMax) = (Vector2.Zero, Vector2.Zero);
        var title = new LevelTriggerTitle(root, root.Object.Add<Label>(), new TriggerEffect
        {
            Text = "Wave", DisplayTime = 2, TransitionIn = TransitionType.Left, TransitionInTime = 0.6f, TransitionOut = TransitionType.Fade,
            TransitionOutTime = 0.4f,
        });
        int frames = 0;
        float leftmost = 0;
        for (; !title.IsDone; frames++)
        {
            _host.Step(Frame);
            title.Update();
            leftmost = MathF.Min(leftmost, root.AnchoredPosition.X);
        }
        // 0.6 to come in, 2 to stay and 0.4 to go make 3 seconds, with some room for whole frames.
        Assert.InRange(frames * Frame, 2.95f, 3.2f);
        Assert.True(leftmost < -500);
        // With both anchors at zero the position counts from the screen's edge, so half the width
        // is the middle.
        Assert.Equal(((UiRect)_screen).Width / 2, root.AnchoredPosition.X, 1);
    }
}
