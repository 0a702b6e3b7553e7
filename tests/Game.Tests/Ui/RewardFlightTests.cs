/*
 * Checks the flying reward effect: its tickets, callbacks, sound and cancelling. The constructor
 * registers a fresh effect service in place of the static one; each test then configures it with a
 * camera and canvas setter before an effect can start. Time moves only when the host is stepped,
 * so the tests measure flights by counting steps.
 */
using Core;
using Engine;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Tests;
using Game.Ui;
using static Game.Client.DooberService;

[Collection("Player")]
public sealed class RewardFlightTests : IDisposable
{
    private readonly Host _host = new();
    private readonly DooberService _doobers = new SceneObject("Doobers").Add<DooberService>();

    public RewardFlightTests()
    {
        Rozaru.Doobers.DestroyService();
        Rozaru.Doobers.SetService(_doobers, Log.Doobers);
    }

    public void Dispose()
    {
        Rozaru.Doobers.DestroyService();
        _host.Dispose();
    }

    /// <summary>
    /// Each flying piece is an image below the service's object, so counting images counts what is
    /// in the air.
    /// </summary>
    private int Flying => _doobers.Object.GetAllInChildren<Image>().Count;

    [Fact]
    public void The_counter_learns_how_long_the_rest_takes()
    {
        var config = new DooberConfig { amount = 500, target = new Vector3(300, 900, 0), canvasSortOrder = UiSortingOrder.DoobersAboveModals };
        // Without Configure the effect is refused, and the refusal uses up no number: the first
        // accepted effect still gets ticket 1.
        Assert.Equal(INVALID_TICKET, _doobers.PlayEffect(config));
        _doobers.Configure(Interface.Current.Camera, new PlainCanvases());

        float now = 0, first = 0, rest = 0, last = 0;
        int arrived = 0;
        // The first callback notes when it came and how many seconds it was promised; the second
        // runs once per arrival, 20 times for this amount of 500.
        Assert.Equal(1u, _doobers.PlayEffect(config, seconds => (first, rest) = (now, seconds), () => (arrived, last) = (arrived + 1, now)));
        for (; now < 5; now += 0.01f) _host.Step(0.01f);
        Assert.Equal(20, arrived);
        // Called at 1.00 with a rest of 0.50, the last arrival may fall between 1.515 and 1.565.
        Assert.Equal(last, first + 0.04f + rest, 0.025f);      // it is told a little before the first one is there
        Assert.Equal(0, Flying);
    }

    [Theory]
    [InlineData(12)]
    [InlineData(0)]      // nothing flies
    public void A_reward_sounds_once_when_it_sets_off(int amount)
    {
        _doobers.Configure(Interface.Current.Camera, new PlainCanvases());
        // Listening has to begin before the effect, since the sound is expected before any step is
        // made.
        using var listener = Listener.Begin();
        _doobers.PlayEffect(new DooberConfig { amount = amount });
        Assert.Contains("play_ui_reward_gain", listener.Heard);
        // Four seconds go by, so a second sound on arrival would be caught.
        for (int i = 0; i < 400; i++) _host.Step(0.01f);
        Assert.Single(listener.Heard, "play_ui_reward_gain");
    }

    [Fact]
    public void A_flight_can_be_called_off_by_its_ticket()
    {
        _doobers.Configure(Interface.Current.Camera, new PlainCanvases());
        uint ticket = _doobers.PlayEffect(new DooberConfig { amount = 3 });
        for (int i = 0; i < 10; i++) _host.Step(0.01f);
        Assert.Equal(3, Flying);
        _doobers.CancelEffect(ticket, true);
        // Cancelling a spent ticket or the invalid one must do nothing and not throw.
        _doobers.CancelEffect(ticket, true);
        _doobers.CancelEffect(INVALID_TICKET, true);
        Assert.Equal(0, Flying);
    }
}
