/*
 * Checks list choice, prompt size, error codes and error dialogs by opening real modals in a test
 * host. The constructor swaps the static modal service for one rooted in a bare scene object, and
 * Dispose removes it before the host goes. In between, the tests open modals through static
 * methods, step the host where layout or closing takes frames, and read the outcome.
 */
using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Game.Ui;

/// <summary>
/// Classes of one xUnit collection do not run in parallel, which matters here because the modal
/// service is static.
/// </summary>
[Collection("Player")]
public sealed class PromptTests : IDisposable
{
    private readonly Host _host = new();

    public PromptTests()
    {
        // The factory is static and outlives the test, so only the first test to find it null sets
        // it.
        Shell.ClientInterfaceFactory ??= ClientInterface.GetInstance;
        // A service that an earlier test registered has to go before the new one is set.
        Rozaru.Modals.DestroyService();
        Rozaru.Modals.SetService(new UIModalService(new SceneObject("Modals").Transform, new PlainCanvases()));
    }

    public void Dispose()
    {
        Rozaru.Modals.DestroyService();
        _host.Dispose();
    }

    private sealed class Entry : IListViewSelectorItem
    {
        public bool IsChosen;
        public void SetChosenState(bool isChosen) => IsChosen = isChosen;
    }

    [Fact]
    public void Picking_an_entry_hands_it_over_and_closes_the_list()
    {
        Entry now = new(), next = new();
        Action<object>? tap = null;
        object[] chosen = [];
        var list = ListViewSelectorModal.Open();
        // The callback receives the list's own select action; keeping it lets the test choose an
        // entry as a tap would.
        list.SetupSingleSelect((_, select) => { tap = select; return [now, next]; });
        list.onItemsChosen += items => chosen = [.. items];
        list.SetChosenItem(now);
        // Choosing null leaves the present choice alone, so the first entry is still chosen below.
        list.SetChosenItem(null);
        Assert.True(now.IsChosen);

        // One tap unmarks the old entry, marks the new one and reports it at once, while the
        // closing takes further frames.
        tap!(next);
        Assert.Equal((false, true), (now.IsChosen, next.IsChosen));
        Assert.Same(next, Assert.Single(chosen));
        Assert.True(_host.StepUntil(() => !list.Exists()));
    }

    [Fact]
    public void A_message_without_buttons_has_a_way_out()
    {
        var prompt = GenericPromptModal.OpenSmallMessageBox(LocalizationEntries.UI_OK, LocalizationEntries.UI_OK);
        _host.Step(1 / 60f);
        Assert.True(prompt.CloseButton is { IsRunning: true });
        prompt.OnBackPressed();
        Assert.True(_host.StepUntil(() => !prompt.Exists()));
    }

    [Theory]
    [InlineData(100, false, 400)]      // no lower than asked
    [InlineData(5000, true, 700)]      // the rows scroll
    public void A_prompt_is_as_high_as_its_rows_within_bounds(float rows, bool scrolls, float height)
    {
        var prompt = GenericPromptModal.Open().SetModalHeightRange(400, 700);
        prompt.AddSpace(rows);
        prompt.AddBottomPromptButtons(new GenericPromptModal.ButtonData(LocalizationEntries.UI_OK));
        for (int i = 0; i < 3; i++) _host.Step(1 / 60f);
        var view = prompt.Object.GetInChildren<ScrollView>()!;
        // The height belongs to the third ancestor of the scroll view's transform, so a change in
        // the prompt's nesting breaks this line.
        Assert.Equal((scrolls, height), (view.IsVertical, ((UiRect)view.Transform.Parent!.Parent!.Parent!).Height));

        // Bounds are clamped too: -5 becomes 0, and 100000 becomes the screen height in interface
        // units, which is pixels divided by the scale.
        prompt.SetModalHeightRange(-5, 100000);
        Assert.Equal((0, _host.Screen.Size.Y / _host.Screen.Scale), prompt.ModalHeightRange);
    }

    /// <summary>
    /// Family, number and call run together, the detail follows a dash and the call id a new line.
    /// Null and empty pieces leave no separator behind; the dash in S-1 is the number's own sign.
    /// </summary>
    [Theory]
    [InlineData("C", 17, null, "3", "", "C17-3")]
    [InlineData("R", 3, "SLG", null, "77ab", "R3SLG\n77ab")]
    [InlineData("S", -1, "", "", null, "S-1")]
    public void Errors_have_codes_to_report(string family, int number, string? call, string? more, string? callId, string code) =>
        Assert.Equal(code, ErrorBroker.CombineErrorValues(family, number, call, more, callId));

    [Fact]
    public void Every_error_has_a_dialog()
    {
        ErrorBroker.ShowAllModals();
        // The expected count comes from the message tables, so a new message there needs no change
        // here; three dialogs come on top of them.
        int known = LocalizationGlobals.ClientErrorMessages.Count + LocalizationGlobals.RequestErrorMessages.Count
            + LocalizationGlobals.SessionErrorMessages.Count;
        var dialogs = _host.Scenes.FindAll<ErrorMessageModal>();
        Assert.Equal(known + 3, dialogs.Count);
        Assert.All(dialogs, dialog => Assert.NotEmpty(dialog.BodyText.Text));
    }
}
