/*
 * Checks how a tab strip shares out its width, marks the chosen tab and reports a choice.
 * MakeStrip builds the buttons, hands them over with SetTabs and then starts on the first tab with
 * OnInit, whose callback collects the choices in a list.
 */
using Engine;
using Engine.Ui;
using Game.Ui;

public sealed class TabsTests : IDisposable
{
    private enum Tab { One, Two, Three, Four }

    private sealed class Strip : PanelTabController<Tab>;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees another's host.
    /// </summary>
    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    private static (Strip Strip, PanelTabButton[] Tabs, List<Tab> Chosen) MakeStrip(int count)
    {
        var strip = Canvas.Create("Screen").Transform.AddRect("Tabs");
        PanelTabButton[] tabs = [.. Enumerable.Range(0, count).Select(i => PanelTabButton.Create(strip.AddRect($"Tab {i}").Object.Add<ScalingButton>()))];
        var made = strip.Object.Add<Strip>();
        var chosen = new List<Tab>();
        made.SetTabs(tabs, 0.4f, 0.8f);
        made.OnInit(chosen.Add, Tab.One);
        return (made, tabs, chosen);
    }

    [Fact]
    public void The_chosen_tab_is_wider_and_taller()
    {
        var (strip, tabs, chosen) = MakeStrip(4);
        tabs[2].Button.OnClick.Invoke();
        // The chosen tab takes 0.4 of the width and full height; the other three share the
        // remaining 0.6, 0.2 each, at height 0.8.
        Assert.Equal(["0-0.2 x 0.8", "0.2-0.4 x 0.8", "0.4-0.8 x 1", "0.8-1 x 0.8"],
            tabs.Select(tab => $"{Math.Round(tab.Rect.AnchorMin.X, 2)}-{Math.Round(tab.Rect.AnchorMax.X, 2)} x {tab.Rect.AnchorMax.Y}"));
        Assert.Equal([true, true, false, true], tabs.Select(tab => tab.Button.Interactable));
        Assert.Equal(Tab.Three, strip.CurrentTab);
        // Starting on Tab.One is not reported, only the click is.
        Assert.Equal([Tab.Three], chosen);
    }

    [Fact]
    public void A_tab_keeps_the_state_that_it_was_given()
    {
        var (strip, tabs, _) = MakeStrip(4);
        // Tab 1 is switched off and dimmed. The SwitchTab below must not turn it on again,
        // although it is not the chosen tab.
        strip.SetButtonState(1, false, true, true);
        strip.SetButtonState(9, true, true, true);      // there is no such tab
        strip.SwitchTab(Tab.One);
        Assert.Equal((false, true, false), (tabs[1].Button.Interactable, ((ScalingButton)tabs[1].Button).IsDimmed, tabs[0].Button.Interactable));
        Assert.Null(strip.GetTabButton((Tab)7));
    }
}
