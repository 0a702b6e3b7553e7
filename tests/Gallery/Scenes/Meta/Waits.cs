/*
 * Tests two dialogs whose price depends on time: one that skips a running timer and one that
 * changes the player's name. Open replaces the modal service with one of its own, so that _modals
 * can tell whether a dialog is open, and prepares a player with gold and a price for skipping.
 * OpenWait and OpenName then set the times relative to the player's clock, and Visit reads the
 * prices from the labels on screen. Each dialog has to be gone before the next one opens.
 */
using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto;
using Proto.NameChange;

namespace Gallery;

/// Waits that end for a price, and names that are free again later.
public sealed class Waits : IGalleryScene
{
    private UIModalService _modals = null!;
    private MadeUpPlayer _player = null!;

    private static Prize Price(int count) => new() { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = MadeUpPlayer.Gold, Count = count } } };

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.NightLight);
        Shell.ClientInterfaceFactory ??= ClientInterface.GetInstance;
        Rozaru.Modals.DestroyService();
        // The old service is destroyed first, then the new one takes its place; the dialogs open
        // through it, and _modals is how Visit sees them close.
        Rozaru.Modals.SetService(_modals = new UIModalService(new SceneObject("Modals").Transform, new PlainCanvases()), Core.Log.Init);
        _player = new MadeUpPlayer(made => made.World.TimersSettings.Add(new Proto.GameData.Timer.TimersSettings
        {
            Header = made.Header(),
            SkipWaitingTime = new() { Title = new() { RawText = "No time to wait?" }, Description = new() { RawText = "The less is left, the less it costs." },
                SkipWaitingTime = new() { SkipTime = 3600, Cost = Price(10) } },
        }), host);
        _player.Has(MadeUpPlayer.Gold, 100);
        // PROMPT picks the dialog for somebody who just wants to look at it. Visit begins with the
        // price of the timer, so it relies on the other branch.
        if (Environment.GetEnvironmentVariable("PROMPT") == "name") OpenName(1000);
        else OpenWait(5400);
    }

    /// <summary>
    /// Replaces all duration timers with a single one. Its key, its Uid and the reference given to
    /// the dialog must be the same number, here 1. With 0 seconds the timer is already over when
    /// the dialog opens.
    /// </summary>
    private void OpenWait(int seconds)
    {
        _player.Inventory.DurationTimers = new() { Timers_ = { [1] = new Proto.DurationTimer.Progress { Uid = 1, FinishAt = _player.Now + seconds } } };
        TimerSpeedUpModal.Open().Setup(new Proto.DurationTimer.ProgressRef { Uid = 1 },
            new TimerSpeedUpModal.Info { SpriteRef = new() { Address = "Kit[building-workbench]" }, ObjectName = (LocalizedKey)"raw:Workbench",
                ActionText = (LocalizedKey)"raw:Growing to level 3" }, null);
    }

    /// <summary>
    /// The one free change is used up, so only the time counts: 1000 seconds after the last change
    /// is less than 86400 and costs 30, while 90000 is more and costs nothing.
    /// </summary>
    private void OpenName(int secondsAgo) => ChangeNameModal.Open().Setup("Odo",
        new Config { NameCharacterLimit = new() { Min = 3, Max = 16 }, FreeChangeNameMaxCount = 1, ChangeNameFreeWaitTime = 86400, ChangeNamePrice = Price(30),
            TitleText = new() { RawText = "Your name" }, FieldLabelText = new() { RawText = "What shall we call you?" } },
        new Progress { FreeChangeNameCount = 1, LastChangeNameTimeUnix = _player.Now - secondsAgo }, (_, _, _) => { });

    private static bool Sees(string text) =>
        Host.Current.Scenes.FindAll<Label>().Any(label => label.IsRunning && label.Text.Contains(text, StringComparison.Ordinal));

    public void Visit(Visitor visitor)
    {
        visitor.Wait(30);
        // 3600 seconds cost 10, so 5400 cost 15. The space before the number keeps a longer one
        // such as 115 from matching.
        visitor.Expect(Sees(" 15"), "one and a half hours cost one and a half times as much");
        visitor.Hit(Key.Escape);
        visitor.Until(() => !_modals.IsModalOpen(), "the dialog goes", frames: 40);
        OpenWait(0);
        visitor.Until(() => !_modals.IsModalOpen(), "it doesn't stay when the time is up", frames: 40);
        OpenName(1000);
        visitor.Wait(30);
        visitor.Expect(Sees(" 30"), "another name has a price");
        visitor.Hit(Key.Escape);      // the first one ends the typing
        visitor.Hit(Key.Escape);
        visitor.Until(() => !_modals.IsModalOpen(), "the dialog for names goes", frames: 40);
        OpenName(90000);
        visitor.Wait(30);
        visitor.Expect(!Sees(" 30"), "but not after the wait");
    }
}
