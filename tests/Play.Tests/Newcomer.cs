using Core;
using Engine;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;

namespace Play.Tests;

/// Knows nothing but what the screen says: does what the hand shows, and otherwise presses what calls for it. Looks around on each page, and goes back to play.
internal sealed class Newcomer(PlayerOfTheGame player, float reading = 2)
{
    private const float Glance = 0.4f, Patience = 5;      // seconds: between two deeds, for the hand
    private const float Large = 0.04f;                                 // share of the screen
    private const int Curiosity = 3, LongStare = 12;                   // things tried on a page; glances at something large that says nothing

    // Pictures on buttons, or their names. What breathes comes before all of them.
    private static readonly string[] _calls = ["button-go", "button-reward", "next", "button-neutral"], _waysOut = ["close", "Leave", "back", "page-battle"];

    private readonly Dictionary<string, int> _pressed = [], _tried = [];      // by what it says and where it is, and by page
    private int _stares;

    private static Host Host => Host.Current;

    private string _read = "";

    /// Looks at the screen and does one thing. Says what.
    public string Move()
    {
        player.Wait(Glance);
        if (Shell.Instance is { BusySpinner.IsWaiting: true }) return Rest();
        Read();
        if (Hand is not null && Watch() is { Count: > 0 } way)
        {
            Follow(way);
            return $"followed the hand from {way[0]} to {way[^1]}";
        }
        if (player.Sees("Tap to go on"))
        {
            player.TapAnywhere();
            return "tapped";
        }
        if (Calling() is { } button)
        {
            string name = Describe(button);
            player.Touch(Middle(button));
            return name;
        }
        return Rest();
    }

    /// What loads takes its own time.
    private static string Rest()
    {
        Thread.Sleep(30);
        return "waited";
    }

    /// Each bubble once, in seconds.
    private void Read()
    {
        string words = string.Join(' ', Host.Scenes.FindFirst<TutorialMessageBoxV2>()?.Object.GetAllInChildren<Label>().Select(label => label.Text) ?? []);
        if (words.Length > 0 && words != _read) player.Wait(reading);
        _read = words;
    }

    // The hand

    private static Image? Hand => Host.Scenes.FindFirst<HandAnim>()?.Object.GetInChildren<Image>() is { Enabled: true, Sprite: not null } hand ? hand : null;
    private static bool IsDown(Image hand) => hand.Sprite == Kit.Piece("hand-down");

    /// Where the hand was from when it went down to when it came up.
    private List<Vector2> Watch()
    {
        var way = new List<Vector2>();
        for (float time = 0; time < Patience && Hand is { } hand; time += PlayerOfTheGame.Frame)
        {
            if (IsDown(hand)) way.Add((Vector2)hand.Transform.Position);
            else if (way.Count > 0) return way;
            player.Wait(PlayerOfTheGame.Frame / 2);
        }
        return [];
    }

    private void Follow(List<Vector2> way)
    {
        foreach (var at in way)
        {
            Host.Input.Touch(0, at, isDown: true);
            player.Wait(PlayerOfTheGame.Frame / 2);
        }
        Host.Input.Touch(0, way[^1], isDown: false);
        player.Wait(PlayerOfTheGame.Frame / 2);
    }

    // What calls

    /// The page or dialog to come back from; none in a battle and where one plays.
    private static string? Page =>
        Rozaru.Modals.Get()?.GetTopModal(true) is { } modal ? modal.GetType().Name
        : MainMenuScene.Instance?.GetCurrentPanel() is { } panel and not BattlePanel ? panel.GetType().Name : null;

    /// What was pressed least comes first.
    private ButtonBase? Calling()
    {
        var seen = Host.Scenes.FindAll<ButtonBase>().Where(button => button is { IsRunning: true, Interactable: true } && CanBePressed(button)).ToList();
        if (!seen.Exists(IsLarge)) _stares = 0;
        else _stares++;
        string page = Page ?? "";
        bool leaves = Page is not null && _tried.GetValueOrDefault(page) >= Curiosity;
        var best = seen.Select(button => (Button: button, Rank: Rank(button, leaves), Times: _pressed.GetValueOrDefault(Describe(button))))
            .Where(found => found.Rank < 100)
            .OrderBy(found => found.Rank == 0 || leaves && found.Rank <= _waysOut.Length ? found.Rank : found.Rank + 10 * found.Times)
            .ThenByDescending(found => Middle(found.Button).Y).FirstOrDefault();
        if (best.Button is null) return null;
        _pressed[Describe(best.Button)] = best.Times + 1;
        _tried[page] = _tried.GetValueOrDefault(page) + 1;
        return best.Button;
    }

    private int Rank(ButtonBase button, bool leaves)
    {
        if (button.Object.Get<Breathing>() is not null) return 0;
        if (Array.IndexOf(_waysOut, button.Object.Name) is >= 0 and var way) return way + (leaves ? 1 : 6);
        var pictures = button.Object.GetAllInChildren<Image>().Select(image => image.Sprite).ToList();
        if (Array.FindIndex(_calls, call =>
            button.Object.Name == call || pictures.Contains(Kit.Piece(call)) && call.StartsWith("button-", StringComparison.Ordinal)) is >= 0 and var rank)
            return rank + (leaves ? 10 : 1);
        if (Page == nameof(OutOfLivesModal) && pictures.Contains(Kit.Piece("button-stop"))) return 50;      // whose heroes are down, and who can't pay
        return IsLarge(button) && _stares > LongStare
            && (MainMenuScene.Instance?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready || ClientLevelScene.FindCurrentClientScene() is not null)
            ? 20 : 100;      // not while the game loads
    }

    private static bool IsLarge(ButtonBase button) =>
        ((UiRect)button.Transform).GetWorldAABox() is var box && box.Width * box.Height > Large * Host.Screen.Size.X * Host.Screen.Size.Y;

    private static Vector2 Middle(ButtonBase button) => ((UiRect)button.Transform).GetWorldAABox().Center;

    private static bool CanBePressed(ButtonBase button) =>
        button.Transform is UiRect && Interface.Current.Pointers.Hit(Middle(button)) is { } hit && hit.Object.GetInParents<IPressed>() == (IPressed)button;

    private static string Describe(ButtonBase button) =>
        $"{button.Object.Name} \"{string.Join(' ', button.Object.GetAllInChildren<Label>().Where(label => label.Text.Length > 0).Select(label => label.Text))}\" at {Middle(button).X:0}, {Middle(button).Y:0} of {Page}";
}
