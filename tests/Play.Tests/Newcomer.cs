using Core;
using Engine;
using Engine.Ui;
using Game.Client;
using Game.Meta;
using Game.Ui;

namespace Play.Tests;

/// Knows nothing but what the screen says: does what the hand shows, and otherwise presses what calls for it.
internal sealed class Newcomer(PlayerOfTheGame player)
{
    private const float Glance = 0.4f, Reading = 2, Patience = 5;      // seconds: between two deeds, for a bubble, for the hand
    private const float Large = 0.04f;      // share of the screen

    private static readonly string[] _calls = ["button-go", "button-reward", "next", "button-neutral", "close"];      // pictures on buttons, or their names

    private readonly Dictionary<string, int> _pressed = [];      // how often something was pressed on this very screen

    private int _stares;      // glances at something large that says nothing

    private static Host Host => Host.Current;

    /// Looks at the screen and does one thing. Says what.
    public string Move()
    {
        player.Wait(Glance);
        for (float time = 0; time < Reading && Hand is null && Host.Scenes.FindFirst<TutorialMessageBoxV2>() is not null; time += Glance) player.Wait(Glance);
        if (Hand is not null && Watch() is { Count: > 0 } way)
        {
            Follow(way);
            return $"followed the hand from {way[0]} to {way[^1]}";
        }
        if (Calling() is { } button)
        {
            string name = Describe(button);
            player.Touch(Middle(button));
            return name;
        }
        Thread.Sleep(30);      // what loads takes its own time
        return "waited";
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

    /// What breathes, then the coloured ones: what was pressed least on this screen comes first.
    private ButtonBase? Calling()
    {
        var seen = Host.Scenes.FindAll<ButtonBase>().Where(button => button is { IsRunning: true, Interactable: true } && CanBePressed(button)).ToList();
        if (!seen.Exists(IsLarge)) _stares = 0;
        var best = seen.Select(button => (Button: button, Rank: Rank(button), Times: _pressed.GetValueOrDefault(Describe(button))))
            .Where(found => found.Rank < 100).OrderBy(found => found.Rank + 10 * found.Times).FirstOrDefault();
        if (best.Button is null) return null;
        _pressed[Describe(best.Button)] = best.Times + 1;
        return best.Button;
    }

    private int Rank(ButtonBase button) =>
        button.Object.Get<Breathing>() is not null ? 0
        : Array.FindIndex(_calls, piece => button.Object.Name == piece || piece.StartsWith("button-", StringComparison.Ordinal) && button.Object.GetAllInChildren<Image>().Any(image => image.Sprite == Kit.Piece(piece))) is >= 0 and var rank ? rank + 1
        : IsLarge(button) && ++_stares > 12 ? _calls.Length + 1 : 100;

    private static bool IsLarge(ButtonBase button) =>
        ((UiRect)button.Transform).GetWorldAABox() is var box && box.Width * box.Height > Large * Host.Screen.Size.X * Host.Screen.Size.Y;

    private static Vector2 Middle(ButtonBase button) => ((UiRect)button.Transform).GetWorldAABox().Center;

    private static bool CanBePressed(ButtonBase button) =>
        button.Transform is UiRect && Interface.Current.Pointers.Hit(Middle(button)) is { } hit && hit.Object.GetInParents<IPressed>() == (IPressed)button;

    private string Describe(ButtonBase button) =>
        $"{button.Object.Name} \"{string.Join(' ', button.Object.GetAllInChildren<Label>().Where(label => label.Text.Length > 0).Select(label => label.Text))}\" of {Dialog(button)}";

    private static string Dialog(ButtonBase button)
    {
        for (var at = button.Transform; at is not null; at = at.Parent)
            if (at.Object.Get<Modal>() is { } modal) return modal.GetType().Name;
        return "the page";
    }
}
