/*
 * Runs the game's modal service over five plain rows. Open replaces the registered service with a
 * fresh one, keeps it in _modals and opens a message box. Visit then follows that box, a second
 * one and an error box by frame counts, clicks and the Escape key, and reads in _told what the
 * buttons reported.
 */
using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Game.Ui;

namespace Gallery;

/// Message boxes over a screen: how they come, what closes them, and who is in front.
public sealed class Dialogs : IGalleryScene
{
    private readonly List<string> _told = [];
    private UIModalService _modals = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.NightLight);
        // A factory that was set earlier stays.
        Shell.ClientInterfaceFactory ??= ClientInterface.GetInstance;
        var sheet = Canvas.Create("Screen").Transform;
        for (int i = 0; i < 5; i++) Kit.Frame(sheet, "row").Rect.Top(180, 40 + i * 220, 24);

        // The old service goes before the new one comes, and Ask has to wait for both, as Visit
        // looks for its box in _modals.
        Rozaru.Modals.DestroyService();
        Rozaru.Modals.SetService(_modals = new UIModalService(new SceneObject("Modals").Transform, new PlainCanvases()), Core.Log.Init);
        Ask();
    }

    /// <summary>
    /// The first button is given no closing flag, yet Visit expects it to close the box; the second
    /// asks for that with closeOnClick.
    /// </summary>
    private MessageBoxSmallModal Ask() => MessageBoxSmallModal.Open()
        .SetMessage_DevOnly("Leave the dungeon?", "Your heroes are still fighting. If you leave now, you lose 320 gold.")
        .SetButtonText_DevOnly("Keep on").SetClickHandler(() => _told.Add("ok"))
        .ShowButton2_DevOnly("Leave", () => _told.Add("leave"), closeOnClick: true);

    public void Visit(Visitor visitor)
    {
        visitor.Wait(2);
        visitor.Expect(_modals.GetTopModal(true) is { InputEnabled: false, Canvas.Order: 501 }, "the dialog comes in, untouchable, in front of its backdrop");
        visitor.Until(() => _modals.GetTopModal(true)!.InputEnabled, "it can be touched", frames: 16);
        visitor.Wait(20);
        // Taken from the service, since Open drops what Ask returns.
        var box = (MessageBoxSmallModal)_modals.GetTopModal(true)!;

        visitor.Click(box.OKButton.Transform);
        // The pattern wants exactly one entry, so a report that came twice would fail here too.
        visitor.Expect(_told is ["ok"] && box.IsClosing, "the button tells its opener and closes the dialog");
        visitor.Until(() => !_modals.IsModalOpen(), "the dialog goes", frames: 20);

        box = Ask();
        var error = ErrorMessageModal.Open();
        error.SetLocalizedTitle(new LocalizedKey("GeneralTexts", "raw:Oh no")).SetErrorCode("C5");
        visitor.Wait(30);
        // The error's 19001 lies far above the 501 of the message box, and the focus goes with it.
        // That is why the first Escape closes the error and the second the box.
        visitor.Expect(error.Canvas.Order == 19001 && !box.HasUiFocus, "errors are in front of everything");
        visitor.Hit(Key.Escape);
        visitor.Wait(20);
        visitor.Expect(!error.Exists() && box.HasUiFocus, "the back key closes the one in front");
        visitor.Hit(Key.Escape);
        visitor.Until(() => !_modals.IsModalOpen(), "then the other", frames: 20);
    }
}
