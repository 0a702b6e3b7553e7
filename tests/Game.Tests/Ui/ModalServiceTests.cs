/*
 * Checks the service that stacks dialogs: their order, sliding, backdrops and the ways to close
 * them by back key, tap or code. Each test opens bare dialogs through the service, steps frames of
 * a sixtieth of a second, and presses keys or taps with a finger. A dialog closed after it has
 * been seen stays in the stack until it has slid out, so tests step again before they expect it
 * gone. The service is set as the static one in the constructor and destroyed before the host in
 * Dispose.
 */
using Core;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Game.Ui;

[Collection("Player")]
public sealed class ModalServiceTests : IDisposable
{
    private readonly Host _host = new();
    private readonly UIModalService _modals;

    /// <summary>
    /// The least a dialog needs: one rectangle named Content, and no close button, which the back
    /// key tests depend on.
    /// </summary>
    private sealed class Note : Modal
    {
        protected override void Build() => Transform.AddRect("Content").Fill();
    }

    public ModalServiceTests()
    {
        Shell.ClientInterfaceFactory ??= ClientInterface.GetInstance;
        Rozaru.Modals.DestroyService();
        Rozaru.Modals.SetService(_modals = new UIModalService(new SceneObject("Modals").Transform, new PlainCanvases()), Log.Init);
    }

    private Modal Open(bool isSystem = false) => _modals.SetupModal(Make(), isSystem);

    /// <summary>
    /// The canvas is added before the dialog, inside the build callback, so the dialog finds it on
    /// its own object.
    /// </summary>
    private Note Make() => SceneObject.Build("Note", null, made =>
    {
        made.Add<Canvas>();
        made.Add<Note>();
    }, isRect: true).Get<Note>()!;

    private void Step(int frames) { for (int i = 0; i < frames; i++) _host.Step(1 / 60f); }

    [Fact]
    public void Dialogs_stack_above_one_another_and_system_ones_above_all()
    {
        Modal first = Open(), second = Open(), system = Open(isSystem: true), late = Open();
        // Orders go up by two because each backdrop takes the order just below its dialog. An
        // ordinary dialog opened over a system one gets 19003, so it still lies on top.
        Assert.Equal([501, 503, 19001, 19003], new[] { first, second, system, late }.Select(modal => modal.Canvas.Order));
        Assert.Same(late, _modals.GetTopModal(true));
        _modals.DestroyModal(late, true);
        // With false the system dialog is passed over, though it is still open and keeps the focus
        // from the second.
        Assert.Same(second, _modals.GetTopModal(false));
        Assert.False(second.HasUiFocus);
        _modals.CloseAllModal(true, true);
        Assert.False(_modals.IsModalOpen());
    }

    [Fact]
    public void A_dialog_slides_in_out_and_tells_its_end_once()
    {
        int ends = 0;
        var modal = Open();
        modal.OnClosedCallback += () => ends++;
        Step(1);
        // One frame in, the dialog is still left of its place and takes no input; after 17 frames
        // it has arrived and does.
        Assert.True(modal is { InputEnabled: false, Root.AnchoredPosition.X: < 0 });
        Step(16);
        Assert.True(modal is { InputEnabled: true, Root.AnchoredPosition.X: 0 });
        modal.Close();
        Step(5);
        modal.Close();      // a second time changes nothing
        // Sliding out goes to the right, and until it ends the dialog is still the top one and its
        // end isn't told.
        Assert.True(ends == 0 && _modals.GetTopModal(true) == modal && modal.Root!.AnchoredPosition.X > 0);
        // Together with the 5 frames before, this makes 17 since the first Close, so the second
        // one hasn't started the slide again.
        Step(12);
        Assert.True(ends == 1 && !modal.Exists() && !_modals.IsModalOpen());
    }

    [Fact]
    public void The_back_key_does_what_the_close_button_does()
    {
        var modal = Open();
        modal.CloseButton = modal.Transform.AddRect("Close").Object.Add<ScalingButton>();
        Step(20);
        _host.Input.Press(Key.Escape);
        Step(1);
        Assert.True(modal.IsClosing);
    }

    /// <summary>
    /// The plain dialog has no close button, so by default the back key leaves it open. Allowing a
    /// tap outside opens that way, but hiding the close button shuts it again.
    /// </summary>
    [Theory]
    [InlineData(null, false, false)]     // as authored: it stays
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]      // without a close button there is no way out
    [InlineData(false, false, false)]
    public void The_back_key_closes_what_may_be_closed(bool? tapOutside, bool hidesCloseButton, bool closes)
    {
        var modal = Open();
        if (tapOutside is { } answer) modal.SetTapOutsideToClose(answer);
        if (hidesCloseButton) modal.SetShowCloseButton(false);
        Step(20);
        _host.Input.Press(Key.Escape);
        Step(1);
        Assert.Equal(closes, modal.IsClosing);
    }

    [Theory]
    [InlineData(true, false, true, 0)]
    [InlineData(false, false, true, 1)]      // it dims nothing, and what lies beside it looks live
    [InlineData(false, true, true, 0)]       // but for what comes back once it has closed
    [InlineData(false, false, false, 0)]     // and for what nobody sees
    public void A_tap_beside_a_dialog_closes_it_and_reaches_what_looks_live(bool dims, bool isHidden, bool isSeen, int clicks)
    {
        int heard = 0;
        var tab = Canvas.Create("Menu").Transform.AddRect("Tab").Place(Vector2.Zero, Vector2.Zero, new Vector2(100, 100));
        tab.Object.Add<Image>();
        ButtonBase button = isSeen ? tab.Object.Add<ScalingButton>() : tab.Object.Add<InvisibleButton>();
        button.OnClick.AddListener(() => heard++);
        var menu = tab.Object.Add<CanvasGroup>();
        // The menu's group ignores hits while hidden, and the closing callback lets it take them
        // again.
        menu.TakesHits = !isHidden;
        var modal = Open();
        // Runs as the dialog closes, so the button comes back to life during the same tap and must
        // still not hear it.
        modal.OnClosedCallback = () => menu.TakesHits = true;
        modal.UseDefaultFade = dims;
        modal.SetTapOutsideToClose(true);
        Step(20);
        new Finger(_host).Click(50, 50);
        Step(20);
        // The dialog closes in each case; only the button's count differs.
        Assert.Equal((false, clicks), (modal.Exists(), heard));
    }

    /// <summary>
    /// Negative coordinates lie outside the window's corner, where there is nothing to hit.
    /// </summary>
    [Theory]
    [InlineData(-200, 50)]
    [InlineData(50, -200)]      // in a tall window
    public void A_tap_beside_the_game_closes_it_too(float x, float y)
    {
        var modal = Open();
        modal.SetTapOutsideToClose(true);
        Step(20);
        new Finger(_host).Click(x, y);
        Step(20);
        Assert.False(modal.Exists());
    }

    [Fact]
    public void While_an_alert_asks_the_back_key_does_nothing_behind_it()
    {
        var modal = Open();
        modal.SetTapOutsideToClose(true);
        Step(20);
        int pressed = -1;
        NativeAlert.Show("Files", "What now?", "Go on", null, button => pressed = button);
        PressBack();
        // The back key neither closes the dialog behind the alert nor answers the alert.
        Assert.Equal((false, true), (modal.IsClosing, NativeAlert.IsOpen));
        _host.Scenes.FindAll<Button>().Last(button => button.Object.GetInParents<Canvas>()?.Name == "Alert").Click();
        PressBack();
        // The answer "Go on" reports 0, and with the alert gone the same key closes the dialog.
        Assert.Equal((true, 0), (modal.IsClosing, pressed));

        void PressBack()
        {
            // Press and release each get a frame, so the next call counts as a new press.
            _host.Input.Press(Key.Escape);
            Step(1);
            _host.Input.Release(Key.Escape);
            Step(1);
        }
    }

    [Fact]
    public void All_can_go_at_once_also_while_one_is_sliding_out()
    {
        int ends = 0;
        var modal = Open();
        modal.OnClosedCallback += () => ends++;
        Open();
        Step(20);
        // Leaves this dialog halfway out when all are closed at once; its callback must still run
        // just once.
        modal.Close();
        Step(5);
        _modals.CloseAllModal(instantClose: true, includeSystem: true);
        Assert.True(ends == 1 && !_modals.IsModalOpen());
    }

    [Fact]
    public void A_dialog_closed_before_it_was_seen_goes_at_once()
    {
        int ends = 0;
        var modal = Open();
        modal.OnClosedCallback += () => ends++;
        // No frame has run since it was opened, so there is nothing to slide out and the callback
        // comes within Close.
        modal.Close();
        Assert.Equal((false, 1), (_modals.IsModalOpen(), ends));
    }

    [Fact]
    public void Backdrops_are_shared_and_come_back_clean()
    {
        var modals = Enumerable.Range(0, 4).Select(_ => Open()).ToList();
        Assert.All(modals, modal => Assert.Equal(modal.Canvas.Order - 1, modal.fadeOutCanvas!.Order));
        modals[0].SetCustomFadeoutAlpha(0.1f);
        Step(20);
        // Four open dialogs use up the backdrops, so the pool gives null.
        Assert.Null(_modals.GetFadeoutFromPool());
        foreach (var modal in modals) _modals.DestroyModal(modal, true);
        // A backdrop handed out again has the default dimming, not the 0.1 set on the first
        // dialog.
        Assert.Equal(Palette.Dim.A, _modals.GetFadeoutFromPool()!.Image.Alpha);
    }

    [Fact]
    public void A_dialog_is_out_of_sight_while_another_lies_over_it()
    {
        var (below, above) = (Open(), Open());
        Step(60);
        // After a second the covered dialog and its backdrop are both fully transparent, yet still
        // open; one frame after the upper one goes, both are back at full alpha.
        Assert.Equal((0, 0), (below.Object.Get<CanvasGroup>()!.Alpha, below.fadeOutCanvas!.Get<CanvasGroup>()!.Alpha));
        _modals.DestroyModal(above, true);
        Step(1);
        Assert.Equal((1, 1), (below.Object.Get<CanvasGroup>()!.Alpha, below.fadeOutCanvas!.Get<CanvasGroup>()!.Alpha));
    }

    public void Dispose()
    {
        Rozaru.Modals.DestroyService();
        _host.Dispose();
    }
}
