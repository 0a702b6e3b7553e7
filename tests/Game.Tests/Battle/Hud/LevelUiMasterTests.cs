/*
 * Checks the battle interface on its own, without a battle: which widgets are visible, how they
 * are reused, how touch lanes react and how the screen fades. Each test gets a fresh host and
 * interface, and steps the host itself where something needs frames.
 */
using Engine;
using Engine.Ui;
using Game.Client;
using static Game.Client.LevelUiMaster;

public sealed class LevelUiMasterTests : IDisposable
{
    /// <summary>
    /// Initialisers run from top to bottom, so the host is there before the interface is made. Keep
    /// this order.
    /// </summary>
    private readonly Host _host = new();
    private readonly LevelUiMaster _ui = Assets.LoadNow<Template>("Battle/Hud/Interface").Result!.Instantiate<LevelUiMaster>();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_widget_shows_when_nobody_wants_it_hidden()
    {
        // Hiding is counted by reason. The widget stays hidden until both "boss" and "recording"
        // have let go, and a reason that never hid it changes nothing.
        _ui.SetVisible(Element.SlingshotUi, false, "boss");
        _ui.SetVisible(Element.SlingshotUi, false, "recording");
        Assert.False(_ui.SlingshotUi!.Object.ActiveSelf);      // made hidden
        _ui.SetVisible(Element.SlingshotUi, true, "recording");
        _ui.SetVisible(Element.SlingshotUi, true, "somebody else");
        Assert.False(_ui.SlingshotUi.Object.ActiveSelf);
        _ui.SetVisible(Element.SlingshotUi, true, "boss");
        Assert.True(_ui.SlingshotUi.Object.ActiveSelf && _ui.IsVisible(Element.SlingshotUi));
        Assert.False(_ui.IsVisible(Element.RaceMode));
    }

    [Fact]
    public void Widgets_of_a_kind_are_made_once_each()
    {
        var five = _ui.RaceIntroPlayerUis(5);
        // Asking for three after five must give the first three of the same objects.
        Assert.Equal(five[..3], _ui.RaceIntroPlayerUis(3));
    }

    [Theory]
    [InlineData(0.25f, true)]
    [InlineData(0.75f, false)]
    public void A_lane_darkens_when_a_touch_lands_in_the_wrong_one(float across, bool isAllowed)
    {
        var lanes = _ui.InteractionAreas!;
        lanes.SetMode(InteractionAreas.Mode.TwoVerticalLanes);
        _host.Step(1 / 60f);
        Assert.Equal(isAllowed, lanes.Hit(new Vector2(_host.Screen.Size.X * across, _host.Screen.Size.Y * 0.5f), validAreaId: 0));
        _host.Step(1 / 60f);
        // The right lane stays clear after a touch at a quarter of the width, and is no longer
        // clear after one at three quarters.
        Assert.Equal(isAllowed, lanes.Transform.Find("Lanes/Right")!.Object.Get<Image>()!.Alpha == 0);
    }

    /// <summary>
    /// 1 is the clear picture, below it lies black and above it white. The cover's alpha is the
    /// distance from 1, so 1.5 gives white at one half.
    /// </summary>
    [Theory]
    [InlineData(0f, 0f, 1f)]        // black
    [InlineData(2f, 1f, 1f)]        // white
    [InlineData(1.5f, 1f, 0.5f)]
    public void The_level_fades_to_black_and_white_and_back(float target, float brightness, float alpha)
    {
        var cover = _ui.Transform.Find("Fade")!.Object.Get<Image>()!;
        _ui.BeginFade(target, 0.5f);
        Run();
        Assert.Equal((brightness, alpha), (cover.Color.R, cover.Alpha));
        _ui.BeginFade(1, 0.5f);
        Run();
        Assert.False(cover.Object.ActiveSelf);

        void Run()
        {
            // 40 frames of 1/60 take about 0.67 seconds, enough for a fade of 0.5 to finish.
            for (int i = 0; i < 40; i++)
            {
                _host.Step(1 / 60f);
                _ui.UpdateFadeOverlay();
            }
        }
    }
}
