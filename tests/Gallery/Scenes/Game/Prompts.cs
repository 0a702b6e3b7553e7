/*
 * Opens dialogs that take their content from the caller. The environment variable PROMPT picks the
 * one that Open shows; any other value, or none, gives the small prompt from Ask. Visit starts
 * from that prompt, then opens the list and the pictures itself, one after the other, and checks
 * that a choice closes the dialog and reaches the callback.
 */
using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Game.Ui;

namespace Gallery;

/// Dialogs that their openers put together: rows between two bars, a list, and pictures to choose from.
public sealed class Prompts : IGalleryScene
{
    private static readonly LocalizedKey Title = Raw("The bridge is out"),
        Body = Raw("The river took the bridge last night. Mend it now, or go the long way round through the marsh?");

    private UIModalService _modals = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.NightLight);
        Shell.ClientInterfaceFactory ??= ClientInterface.GetInstance;
        // The new service has to be in place before the switch opens a dialog, since Visit looks
        // for it in _modals.
        Rozaru.Modals.DestroyService();
        Rozaru.Modals.SetService(_modals = new UIModalService(new SceneObject("Modals").Transform, new PlainCanvases()), Core.Log.Init);
        switch (Environment.GetEnvironmentVariable("PROMPT"))
        {
            case "large": GenericPromptModal.OpenLargeMessageBox(Title, Body, new GenericPromptModal.ButtonData(Raw("Go on"))); break;
            case "all": GenericPromptModal.OpenTestModal(); break;
            case "list": OpenList(); break;
            case "pictures": OpenPictures(_ => { }); break;
            default: Ask(); break;
        }
    }

    /// <summary>
    /// The prefix lets plain text go where a LocalizedKey is asked for.
    /// </summary>
    private static LocalizedKey Raw(string text) => new("GeneralTexts", "raw:" + text);

    /// <summary>
    /// Neither button gets an action. Visit depends on that: it expects a click to do no more than
    /// close the prompt.
    /// </summary>
    private static GenericPromptModal Ask() =>
        GenericPromptModal.OpenSmallMessageBox(Title, Body, new GenericPromptModal.ButtonData(Raw("Mend")), new GenericPromptModal.ButtonData(Raw("Marsh")));

    /// <summary>
    /// Returns the open list so that the caller can still subscribe to onItemsChosen.
    /// </summary>
    private static ListViewSelectorModal OpenList()
    {
        var list = ListViewSelectorModal.Open();
        list.SetTitleText(Raw("Teams"));
        // The list calls this with the parent for its rows and a select function. A button passes
        // its own name to select, and that name comes back as the item in onItemsChosen.
        list.SetupSingleSelect((parent, select) =>
            [.. new[] { "Owls", "Foxes", "Toads" }.Select(name => GameKit.Button(parent, "neutral", Raw(name), () => select(name))
                .Object.Add<LayoutElement>(e => e.Preferred = new Vector2(-1, 120)))]);
        return list;
    }

    /// <summary>
    /// The second argument dresses a picture by its piece name, and chosen receives the name of the
    /// piece that was clicked.
    /// </summary>
    private static void OpenPictures(Action<string> chosen) => MultiButtonSelectionModal.Open().Setup(
        ["gold", "gem", "mana", "energy", "chest-royal"], (piece, image) => (image.Sprite, image.KeepsAspect) = (Kit.Piece(piece), true), chosen,
        Raw("What do you take?"));

    public void Visit(Visitor visitor)
    {
        visitor.Wait(40);
        // The cast needs a GenericPromptModal on top, so PROMPT must not be list or pictures when
        // this runs.
        var box = (GenericPromptModal)_modals.GetTopModal(true)!;
        visitor.Click(box.Object.GetAllInChildren<ScalingButton>()[0].Transform);
        visitor.Until(() => !_modals.IsModalOpen(), "a button without an action closes the prompt", frames: 30);

        string? chosen = null;
        var list = OpenList();
        // Single throws unless exactly one item was chosen.
        list.onItemsChosen += items => chosen = (string)items.Single();
        visitor.Wait(40);
        // The close button is kept out of the search, so the last button is the last name, Toads.
        visitor.Click(list.Object.GetAllInChildren<ScalingButton>().Last(button => button != list.CloseButton).Transform);
        visitor.Until(() => !_modals.IsModalOpen(), "a choice closes the list", frames: 30);
        visitor.Expect(chosen == "Toads", "the opener hears what was chosen");

        OpenPictures(piece => chosen = piece);
        visitor.Wait(40);
        // Index 1 is gem, the second piece in OpenPictures. Until the callback runs, chosen still
        // holds Toads, so the check below cannot pass too early.
        visitor.Click(_modals.GetTopModal(true)!.Object.GetAllInChildren<MultiButtonSelectItem>()[1].Transform);
        visitor.Until(() => !_modals.IsModalOpen(), "a picture closes the dialog", frames: 30);
        visitor.Expect(chosen == "gem", "the opener hears which picture it was");
    }
}
