/*
 * Checks the small message box: which clicks close it, when its second button shows, which button
 * Enter may press and how its timeout is told. The constructor puts a fresh modal service in
 * place, which Open relies on, and Dispose takes it away again. Most tests step 20 frames after
 * opening so that the box is up before a button is invoked.
 */
using Core;
using Engine;
using Game.App;
using Game.Floor;
using Game.Ui;

[Collection("Player")]
public sealed class MessageBoxTests : IDisposable
{
    private readonly Host _host = new();
    private readonly List<string> _told = [];

    public MessageBoxTests()
    {
        Texts.Selected = Texts.Locales[0];      // the last player may have chosen another
        Shell.ClientInterfaceFactory ??= ClientInterface.GetInstance;
        // The service is static, so one left by another test is removed before the new one is set.
        Rozaru.Modals.DestroyService();
        Rozaru.Modals.SetService(new UIModalService(new SceneObject("Modals").Transform, new PlainCanvases()), Log.Init);
    }

    public void Dispose()
    {
        Rozaru.Modals.DestroyService();
        _host.Dispose();
    }

    private void Step(int frames) { for (int i = 0; i < frames; i++) _host.Step(1 / 60f); }

    [Fact]
    public void The_opener_hears_of_a_click_before_the_box_closes()
    {
        // The handler captures the variable, not its value, so it sees the box although it is
        // assigned only after the chain returns.
        MessageBoxSmallModal box = null!;
        box = MessageBoxSmallModal.Open().SetClickHandler(() => _told.Add(box.IsClosing ? "late" : "in time"));
        Step(20);
        box.OKButton.OnClick.Invoke();
        Assert.Equal(("in time", true), (Assert.Single(_told), box.IsClosing));

        box = MessageBoxSmallModal.Open();
        Step(20);
        box.SetClickHandler(() => _told.Add("stays"));      // it was up already
        box.OKButton.OnClick.Invoke();
        // A handler set before the box was up closes it after the click; one set afterwards leaves
        // it open.
        Assert.Equal(("stays", false), (_told[^1], box.IsClosing));
    }

    [Fact]
    public void Only_a_second_answer_that_is_wanted_is_shown()
    {
        // The empty text leaves the second button hidden, and 7 fills the number in the body.
        var box = MessageBoxSmallModal.Open().SetupLocalized("ui:error", "ui:plus_n_in", "", 7);
        Assert.Equal(("Oh dear", "+7 in", false), (box.TitleText.Text, box.BodyText.Text, box.Button2.Object.ActiveSelf));
        box.SetupLocalized("ui:error", "ui:error", null, "ui:no", () => _told.Add("no"));
        Step(20);
        box.Button2.OnClick.Invoke();
        // A second button with its own handler doesn't close the box.
        Assert.Equal(("no", true, false), (Assert.Single(_told), box.Button2.Object.ActiveSelf, box.IsClosing));
    }

    [Fact]
    public void A_second_answer_without_a_task_closes_the_box()
    {
        var box = MessageBoxSmallModal.Open().SetLocalizedButton2Text(LocalizationEntries.UI_CANCEL);
        Step(20);
        box.Button2.OnClick.Invoke();
        Assert.True(box.IsClosing);
    }

    [Fact]
    public void Enter_alone_presses_the_answer_that_only_closes_the_box()
    {
        var box = MessageBoxSmallModal.Open().SetLocalizedButton2Text(LocalizationEntries.UI_CANCEL);
        box.OKButton.OnClick.AddListener(() => { });
        Step(20);
        // OK has a listener and the second button only closes, so OK is the one that must be meant
        // and Enter may take the other.
        Assert.Equal((true, false), (box.OKButton.OnlyWhenMeant, box.Button2.OnlyWhenMeant));

        box = MessageBoxSmallModal.Open().SetClickButton2Handler(() => { });      // both do something: the opener knows which one is to be meant
        box.OKButton.OnClick.AddListener(() => { });
        box.OKButton.OnlyWhenMeant = true;
        Step(20);
        Assert.Equal((true, false), (box.OKButton.OnlyWhenMeant, box.Button2.OnlyWhenMeant));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 1)]
    public void A_box_tells_once_that_its_time_is_up(float seconds, int times)
    {
        var box = MessageBoxSmallModal.Open().SetTimeout(seconds, () => _told.Add("over"));
        // 90 frames are 1.5 seconds, time enough for a timeout of 0.5 to be told twice if it
        // repeated. A timeout of 0 is never told, and the box stays open either way.
        Step(90);
        Assert.Equal((times, false), (_told.Count, box.IsClosing));
    }
}
