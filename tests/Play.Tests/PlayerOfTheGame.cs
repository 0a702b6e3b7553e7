using System.Diagnostics;
using System.Reflection;
using Engine;
using Engine.Desktop;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Game.Meta;
using Game.Ui;

namespace Play.Tests;

/// Plays from the first scene with one finger, and touches only what can be seen: buttons by the words or the picture on them.
internal sealed class PlayerOfTheGame : IDisposable
{
    internal const float Frame = 1 / 60f;

    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(4);

    private readonly List<string> _faults = [];      // for those who look why something did not come

    public PlayerOfTheGame(string address, string? folder = null)
    {
        GameFiles.Folder = folder ?? Directory.CreateTempSubdirectory().FullName;
        Host = new Host();
        MainMenuScene.ReturnTo(new MainMenuBookmark().CurrentPanelRoot);      // whatever page the one before left
        EngineConsole.Written += Listen;
        Window.ServeInterface(Host);
        Settings.DefaultServerUrl = address;
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        Scenes.Load(Globals.BOOTSTRAP_SCENE_PATH);
    }

    public Host Host { get; }

    public IReadOnlyList<string> Faults => _faults;

    /// The menu is there and answers.
    public bool IsInMenu =>
        Host.Scenes.FindFirst<MainMenuScene>()?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready
            && Shell.Instance is { GameActions.IsRunning: false };

    public void Dispose()
    {
        EngineConsole.Written -= Listen;
        MainMenuScene.Instance?.ClearBookmark();
        Host.Dispose();
    }

    private void Listen(string text, string stack, ConsoleKind kind)
    {
        if (kind is ConsoleKind.Error or ConsoleKind.Exception) _faults.Add($"{text} {string.Join(' ', stack.Split('\n').Take(3))}");
    }

    public void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += Frame) Host.Step(Frame);
    }

    /// Waits while the backend answers in its own time.
    public void Until(Func<bool> done, string what, float seconds = 20)
    {
        // Counted in frames with a rest each, so that a busy machine gets the time that it needs. Slow ones, as in fights, end sooner.
        var time = Stopwatch.StartNew();
        for (int frame = 0; !done(); frame++)
        {
            if (frame >= seconds * 1000 || frame > seconds / Frame && time.Elapsed > _patience)
                Assert.Fail($"{what} did not come; on the screen: {string.Join(" | ", Words())}\n{string.Join('\n', _faults.TakeLast(5))}");
            Host.Step(Frame);
            Thread.Sleep(1);
        }
    }

    /// After a battle by way of what it brought.
    public void ReachMenu() => Until(() =>
    {
        if (IsInMenu) return true;
        if (Host.Scenes.FindFirst<HeroJoinsModal>() is not null || Host.Scenes.FindFirst<DisplayPrizeModal>() is not null
            || Host.Scenes.FindFirst<OpenChestModal>() is not null)
            TapAnywhere();
        else if (Host.Scenes.FindFirst<PlayerLevelUpModal>() is not null && Find(LocalizationEntries.UI_COLLECT.GetLocalizedString()) is { } thanks)
            Touch(thanks);
        else if (Host.Scenes.FindFirst<BattleEndModal>() is not null && Find(LocalizationEntries.UI_CONTINUE.GetLocalizedString()) is { } on) Touch(on);
        else if (Rozaru.Modals.Get()?.GetTopModal(true)?.Object.GetInChildren<ProductUiTemplateControllerBase>() is not null)
            Rozaru.Modals.Get()!.CloseAllModal(true, true);      // an offer
        return false;
    }, "The menu");

    /// By way of its card, which may have opened by itself.
    public void EnterNextDungeon()
    {
        Until(() => CanPress("PLAY") || Sees("rules here."), "The way into the next dungeon");
        if (CanPress("PLAY")) Press("PLAY");
        Press("Battle");
    }

    /// A chapter may begin with one.
    public void SkipStory(Func<bool> isPast)
    {
        Until(() => isPast() || Sees("Tap to turn the page"), "The way into the dungeon");
        if (isPast()) return;
        Press("Skip");
        if (CanPress("Yes")) Press("Yes");      // nobody asks about the last page
    }

    /// Once the gift of the day has come, which it does when it likes, and gone.
    public void ReachQuietMenu()
    {
        ReachMenu();
        int quietFrames = 0;
        Until(() =>
        {
            if (Rozaru.Modals.Get()!.IsModalOpen()) Rozaru.Modals.Get()!.CloseAllModal(true, true);
            else quietFrames++;
            return quietFrames > 120;
        }, "A quiet menu");
    }

    public void ReachTown()
    {
        ReachQuietMenu();
        Press("Home");
        Wait(1);
    }

    public void CloseAll()
    {
        Rozaru.Modals.Get()!.CloseAllModal(true, true);
        Wait(0.5f);
        Assert.Empty(GoneListeners());
    }

    /// Those who are no longer there, and are still told what changes for the player.
    private static IEnumerable<string> GoneListeners() =>
        from source in new object?[] { Rozaru.Player.Get(), Rozaru.HomeBase.Get() }
        where source is not null
        from field in source.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
        from listener in (field.GetValue(source) as Delegate)?.GetInvocationList() ?? []
        where listener.Target is EngineObject { IsDestroyed: true }
        select $"{listener.Target} at {field.Name}";

    /// From pixel to pixel, with rests at both ends.
    public void Drag(Vector2 from, Vector2 to, float hold = 0.1f)
    {
        Host.Input.Touch(0, from, isDown: true);
        Wait(hold);
        for (int step = 1; step <= 20; step++)
        {
            Host.Input.Touch(0, Vector2.Lerp(from, to, step / 20f), isDown: true);
            Wait(Frame);
        }
        Wait(0.1f);
        Host.Input.Touch(0, to, isDown: false);
        Wait(0.4f);
    }

    /// Taps through whatever shows what came.
    public void SeeRewards() => Until(() =>
    {
        if (IsInMenu && Rozaru.Modals.Get()?.IsModalOpen() != true) return true;
        TapAnywhere();
        return false;
    }, "The end of the rewards");

    /// Pulls the list in the middle of the screen up.
    public void ScrollDown()
    {
        var (at, way) = ((Vector2)Host.Screen.Size / 2, new Vector2(0, Host.Screen.Size.Y * 0.02f));
        for (int step = 0; step < 30; step++)
        {
            Host.Input.Touch(0, at, isDown: true);
            Wait(Frame);
            if (step < 15) at += way;      // then it is held still, and the list stays where it is
        }
        Host.Input.Touch(0, at, isDown: false);
        Wait(0.3f);
    }

    public bool Sees(string words) => Words().Any(word => word.Contains(words, StringComparison.Ordinal));

    public bool CanPress(string what) => Find(what) is not null;

    /// Touches the first of these that can be touched now.
    public bool TryPress(params IEnumerable<string> any)
    {
        if (any.Select(Find).FirstOrDefault(at => at is not null) is not { } there) return false;
        Touch(there);
        return true;
    }

    /// Touches what shows these words or has this name, once it has come to rest and nothing lies over it.
    public void Press(string what)
    {
        Wait(0.4f);
        Vector2? at = null;
        Until(() => (at = Find(what)) is not null, $"Something to press with \"{what}\"");
        Touch(at!.Value);
    }

    /// For screens that go on wherever they are touched.
    public void TapAnywhere() => Touch((Vector2)Host.Screen.Size / 2);

    /// Each tap a third of a second after the last, and no faster than for people, or the backend would seem slow.
    public void TapQuickly(Vector2 at, int times)
    {
        for (int tap = 0; tap < times; tap++)
        {
            Host.Input.Touch(0, at, isDown: true);
            Pass(0.08f);
            Host.Input.Touch(0, at, isDown: false);
            Pass(0.25f);
        }

        void Pass(float seconds)
        {
            for (float time = 0; time < seconds; time += Frame)
            {
                Wait(Frame);
                Thread.Sleep(16);
            }
        }
    }

    public void PressEnter()
    {
        Host.Input.Press(Key.Enter);
        Wait(0.1f);
        Host.Input.Release(Key.Enter);
        Wait(0.5f);
    }

    public void Touch(Vector2 at)
    {
        Host.Input.Touch(0, at, isDown: true);
        Wait(0.1f);
        Host.Input.Touch(0, at, isDown: false);
        Wait(0.5f);
    }

    /// Touches anywhere, often drags, sometimes waits, now and then goes back.
    public void TouchBlindly(Random random)
    {
        var at = new Vector2(random.NextSingle(), random.NextSingle()) * (Vector2)Host.Screen.Size;
        Host.Input.Touch(0, at, isDown: true);
        Wait(0.05f);
        if (random.Next(3) == 0) at += new Vector2(random.Next(-200, 200), random.Next(-300, 300));
        Host.Input.Touch(0, at, isDown: true);
        Wait(0.03f);
        Host.Input.Touch(0, at, isDown: false);
        if (random.Next(40) == 0) Host.Input.Press(Key.Escape);
        Wait(random.Next(4) == 0 ? 0.6f : 0.05f);
        Host.Input.Release(Key.Escape);
    }

    /// Like a child who knows buttons.
    public void TouchSomething(Random random)
    {
        var words = Words().Distinct().ToList();
        if (words.Count > 0 && random.Next(4) > 0 && Find(words[random.Next(words.Count)]) is { } at) Touch(at);
        else TouchBlindly(random);
    }

    private IEnumerable<string> Words() => Host.Scenes.FindAll<Label>().Where(label => label.IsRunning && label.Text.Length > 0).Select(label => label.Text);

    private static Vector2? Find(string what) => Interface.Current.Pointers.PlaceToPress(what);
}
