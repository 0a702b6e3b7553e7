using Engine;
using Engine.Ui;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Play.Tests;

namespace Wander;

/// Presses what it has pressed least, for a short or a long time, and looks whether anything comes of it.
internal sealed class Finger(PlayerOfTheGame player, Random random)
{
    private const float Short = 0.1f, Long = 1, Patience = 2.5f;      // seconds
    private const int Enough = 3;                                      // presses of the same button before it looks for other pages

    // What ends the game or its player is left alone.
    private static readonly string[] _leaveAlone = ["Quit", "Log out", "Delete account", "Restart"];

    private readonly Dictionary<string, int> _presses = [];
    private readonly Dictionary<string, string> _idle = [], _faulty = [];
    private readonly HashSet<string> _restless = [];      // what moves by itself

    public TextWriter? Says { get; init; }
    public TextWatch? Texts { get; init; }

    public void Wander(int presses)
    {
        player.ReachMenu();
        for (int i = 0; i < presses; i++)
        {
            player.Wait(1.2f);      // pages slide, dialogs pop
            for (int seconds = 0; seconds < 10 && (IsTold || IsShown); seconds++) player.Wait(1);
            Look();
            Texts?.Look();
            if (!player.IsInMenu && !IsAnythingOpen) GoHome();
            else if (Choose() is var (button, at)) Press(button, at);
            else GoOn();
        }
    }

    /// The same once more would look like nothing.
    private bool IsTold => player.Host.Scenes.FindAll<Graphic>().Any(graphic => graphic is { IsRunning: true, Name: "Toast" });

    /// A new card can't be hurried.
    private static bool IsShown => Rozaru.Modals.Get()?.GetTopModal(true) is OpenChestModal { CanSkipCard: false };

    private static bool IsAnythingOpen => Rozaru.Modals.Get()?.IsModalOpen() == true;

    /// Battles are none of its business.
    private void GoHome()
    {
        player.Until(() => Shell.Instance?.IsLoadingScene() != true, "The battle");
        player.Wait(8);
        Shell.Instance!.AddDelayedAction(() => Shell.RestartGame("wander", true));
        player.Wait(1);
        player.ReachMenu();
    }

    /// Nothing new here: back, or to another page.
    private void GoOn()
    {
        if (IsAnythingOpen) Rozaru.Modals.Get()!.CloseAllModal(true, true);
        else if (MainMenuScene.Instance is { } menu)
        {
            menu.ResetCurrentPanelStack();
            menu.OnPageButton(random.Next(menu.PanelRoots.Length));
        }
        player.Wait(1);
    }

    private (ButtonBase, Vector2)? Choose()
    {
        var found = new List<(ButtonBase Button, Vector2 At, int Presses)>();
        foreach (var button in player.Host.Scenes.FindAll<ButtonBase>())
            if (button is { IsRunning: true, Interactable: true } and not SecretKnockButton && button.Get<PanelTabButton>() is not { IsOn: true }
                && PlaceOn(button) is { } at && !_leaveAlone.Contains(WordsOn(button)))
                found.Add((button, at, _presses.GetValueOrDefault(NameOf(button))));
        if (found.Count == 0) return null;
        int least = found.Min(each => each.Presses);
        if (least >= Enough) return null;
        var fresh = found.FindAll(each => each.Presses == least);
        var chosen = fresh[random.Next(fresh.Count)];
        return (chosen.Button, chosen.At);
    }

    /// Where the button answers: what lies over it may cover a part.
    private Vector2? PlaceOn(ButtonBase button)
    {
        var (rect, size) = (button.Rect, (Vector2)player.Host.Screen.Size);
        foreach (var share in new[] { new Vector2(0.5f, 0.5f), new Vector2(0.2f, 0.5f), new Vector2(0.8f, 0.5f), new Vector2(0.5f, 0.2f),
            new Vector2(0.5f, 0.8f) })
        {
            var area = rect.Area;
            var at = (Vector2)rect.PointToWorld(new Vector2(area.X + area.Width * share.X, area.Y + area.Height * share.Y));
            if (at.X < 0 || at.Y < 0 || at.X >= size.X || at.Y >= size.Y) continue;
            if (Interface.Current.Pointers.Hit(at) is { } hit && ReferenceEquals(hit.Object.GetInParents<IPressed>(), button)) return at;
        }
        return null;
    }

    private void Press(ButtonBase button, Vector2 at)
    {
        string name = NameOf(button), words = WordsOn(button);
        int faults = player.Faults.Count;
        _presses[name] = _presses.GetValueOrDefault(name) + 1;
        bool isLong = random.Next(3) == 0;
        string? change = Touch(at, isLong);
        if (change is null)      // something may have been on its way just then: a fault shows twice
        {
            player.Wait(2);
            Look();
            change = Touch(at, isLong);
        }
        string told = $"{name}{(words.Length > 0 ? $" \"{words}\"" : "")}{(isLong ? ", held" : "")}";
        Says?.WriteLine($"{told}: {change ?? "NOTHING"}");
        if (change is null) _idle.TryAdd(name, told);
        if (player.Faults.Count > faults) _faulty.TryAdd(name, $"{told}: {player.Faults[faults]}");
    }

    /// What came of it.
    private string? Touch(Vector2 at, bool isLong)
    {
        var before = See();
        player.Host.Input.Touch(0, at, isDown: true);
        player.Wait(isLong ? Long : Short);
        player.Host.Input.Touch(0, at, isDown: false);

        string? change = null;
        for (float time = 0; time < Patience && change is null; time += 0.3f)
        {
            player.Wait(0.3f);
            // The backend answers in its own time, which is slower than this one's.
            bool isWaiting = Shell.Instance?.GameActions.IsRunning == true;
            Thread.Sleep(isWaiting ? 60 : 20);
            if (isWaiting) time -= 0.2f;
            change = Difference(before, See());
        }
        if (change is not null) return change;
        Thread.Sleep(800);      // a large picture may still be loading
        player.Wait(0.3f);
        return Difference(before, See());
    }

    /// What changes without a finger tells nothing. Clocks change every second.
    private void Look()
    {
        _restless.Clear();
        var before = See();
        for (float time = 0; time < 1.1f; time += 0.2f)
        {
            player.Wait(0.2f);
            var now = See();
            foreach (var (graphic, seen) in now)
                if (!before.TryGetValue(graphic, out string? was) || was != seen) _restless.Add(PathOf(graphic));
            before = now;
        }
    }

    /// Everything on the screen: texts, pictures, colours and places.
    private Dictionary<Graphic, string> See()
    {
        var seen = new Dictionary<Graphic, string>();
        var size = (Vector2)player.Host.Screen.Size;
        foreach (var graphic in player.Host.Scenes.FindAll<Graphic>())
        {
            if (!graphic.IsRunning || graphic.Object.GetInParents<BusySpinner>() is not null) continue;      // it only says that something may come
            var at = (Vector2)graphic.Rect.PointToWorld(graphic.Rect.Area.Center);
            if (at.X < 0 || at.Y < 0 || at.X > size.X || at.Y > size.Y) continue;
            string what = graphic switch { Label label => label.Text, Image { Sprite: { } sprite } => $"{sprite.Name}#{sprite.GetHashCode()}", _ => "" };
            seen[graphic] = $"{what} {graphic.Color} {MathF.Round(at.X / 8)} {MathF.Round(at.Y / 8)} {Turned(graphic.Transform)}";
        }
        return seen;
    }

    private static int Turned(Transform part) => (int)MathF.Round(Vector3.Dot(part.Rotation * Vector3.Right, new Vector3(1, 2, 4)) * 8);

    private string? Difference(Dictionary<Graphic, string> before, Dictionary<Graphic, string> now)
    {
        foreach (var (graphic, seen) in now)
            if ((!before.TryGetValue(graphic, out string? was) || was != seen) && !_restless.Contains(PathOf(graphic))) return $"{PathOf(graphic)} is {seen}";
        foreach (var graphic in before.Keys)
            if (!now.ContainsKey(graphic) && (!graphic.Exists() || !_restless.Contains(PathOf(graphic)))) return "something is gone";
        return null;
    }

    private static string WordsOn(ButtonBase button) => button.Object.GetInChildren<Label>()?.Text ?? "";
    private static string NameOf(ButtonBase button) => PathOf(button);

    /// From the page or dialog down, without the places between.
    internal static string PathOf(Component part)
    {
        var names = new List<string>();
        for (var at = part.Transform; at is not null; at = at.Parent) names.Insert(0, at.Name);
        return string.Join('/', names.Count > 5 ? [names[0], names[1], "..", .. names[^3..]] : names);
    }

    /// The number of buttons that break their promise.
    public int Report(TextWriter output)
    {
        output.WriteLine($"{_presses.Count} buttons, {_presses.Values.Sum()} presses.");
        foreach (string told in _idle.Values.Order()) output.WriteLine($"Nothing happens: {told}");
        foreach (string told in _faulty.Values.Order()) output.WriteLine($"Fault: {told}");
        return _idle.Count + _faulty.Count + (Texts?.Report(output) ?? 0);
    }
}
