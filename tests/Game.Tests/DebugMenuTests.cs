/*
 * Builds a small debug menu in a scene and works it as a person would, by pressing what carries a
 * certain label and by searching. Shown reads the labels in the menu's flow, and Press finds the
 * button around a label and clicks it. The menu needs a host step after each change before its
 * labels can be read, which Press takes itself and the searches take explicitly.
 */
using Engine;
using Engine.Ui;
using Game.App;
using Game.DevTools;
using Game.Floor;
using Game.Ui;

[Collection("Player")]
public sealed class DebugMenuTests
{
    [Fact]
    public void Pages_are_searched_by_words_and_narrowed_to_where_the_menu_was_opened()
    {
        using var host = new Host();
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        var menu = new SceneObject("Menu", isRect: true).Add<Canvas>().Object.Add<Menu>();
        for (int i = 0; i < 3; i++) host.Step(0.02f);

        // The button with LevelSceneTag is missing because no level scene is open here.
        Assert.Equal(["Speed: 1", "Add gems", "Quiet"], Shown(host));
        Press(host, "Quiet");
        Assert.True(menu.IsQuiet);
        Press(host, "Things");
        Assert.Equal(["Chest", "Open chest"], Shown(host));

        // The search covers all pages, not just the open one, and puts the title of the page
        // before its hits.
        menu.OnSearch("adt gem", false);      // small slips are forgiven
        host.Step(0.02f);
        Assert.Equal(["Main", "Add gems"], Shown(host));
        // An empty search brings back the page that was open before, here Things, and not the
        // first page.
        menu.OnSearch("", false);
        host.Step(0.02f);
        Assert.Equal(["Chest", "Open chest"], Shown(host));
    }

    /// <summary>
    /// Labels outside Flow are left out, which is why Things can be pressed but isn't listed.
    /// Labels that aren't running are skipped too.
    /// </summary>
    private static string[] Shown(Host host) =>
        [.. host.Scenes.FindFirst<Menu>()!.Object.GetAllInChildren<LocalizedTextLabel>().Where(label => label.IsRunning && IsIn("Flow", label.Transform))
            .Select(label => label.Text)];

    /// <summary>
    /// Climbs from parent to parent and ends with false above the topmost one.
    /// </summary>
    private static bool IsIn(string name, Transform? part) => part is not null && (part.Object.Name == name || IsIn(name, part.Parent));

    private static void Press(Host host, string words)
    {
        // The label lies inside its button, so the button is looked for upwards. A text that isn't
        // on screen makes First throw, which fails the test at the press itself.
        host.Scenes.FindAll<LocalizedTextLabel>().First(label => label.IsRunning && label.Text == words).Object.GetInParents<ScalingButton>()!.OnClick.Invoke();
        host.Step(0.02f);
    }

    private sealed class Menu : DebugModalBase<CheatPage>
    {
        public bool IsQuiet;

        protected override void SetupPages()
        {
            var main = AddPage("Main", CheatPage.Context, false);
            main.AddSlider(value => $"Speed: {value}", 1, 4, 1, _ => { }, true);
            main.AddButton("Add gems", null);
            main.AddButtonCheck("Quiet", IsQuiet, isOn => IsQuiet = isOn);
            main.AddButton("Only in battle", null).MustTags(LevelSceneTag);
            var things = AddPage("Things", CheatPage.SubChests, false);
            things.AddTitle("Chest");
            things.AddButton("Open chest", null);
            base.SetupPages();
        }
    }
}
