using Engine.Ui;

namespace Game.Meta;

public sealed partial class HeroesPanel
{
    private const int TeamSize = 5;
    private const float CardWidth = 128, CardGap = 8, TeamCardScale = CardWidth / 160;
    private const float TeamHeight = 318, TabsHeight = 110, Margin = 12;

    private sealed class TabStrip : PanelTabController<Tab>;

    private void BuildLook()
    {
        BuildTeam();
        const float tabsTop = TopBarHeight + TeamHeight + 16;
        var list = Kit.Frame(Rect, "panel");
        list.Rect.Fill(Margin, NavigationHeight - 40, Margin, tabsTop + TabsHeight - 28);
        var tabs = BuildTabs(tabsTop);
        BuildList(list.Transform);
        tabs.SwitchTab(Tab.Heroes);
    }

    private void BuildTeam()
    {
        var team = Kit.Frame(Rect, "panel");
        team.Rect.Top(TeamHeight, TopBarHeight, Margin);
        var title = GameKit.Print(team.Transform, 36, MenuTexts.YourTeam);
        title.Rect.Top(56, 34, 40);
        title.Align = TextAlign.Left;
        _power = Kit.Print(team.Transform, "0", 36);
        _power.Rect.Top(56, 34, 40);
        _power.Align = TextAlign.Right;
        var sign = Kit.Picture(team.Transform, "role-attack", 0.6f);
        sign.Rect.Center(new Vector2(1, 1), new Vector2(-170, -62), sign.Rect.Size);
        _teamRow = team.Transform.AddRect("Cards").Place(new Vector2(0, 1), new Vector2(34, -96), new Vector2(800, 204));
        _teamRow.LocalScale = Vector3.One * TeamCardScale;
        _teamRow.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(CardGap / TeamCardScale, 0), new Vector2(0, 0.5f)));

        for (int i = 0; i < TeamSize; i++) AddFreePlace(team.Transform, i);
        _teamRow.SiblingIndex = int.MaxValue;
    }

    private void BuildList(Transform frame)
    {
        var scroll = Kit.Scroll(frame, 20);
        scroll.Rect.Fill(26, 44, 26, 30);
        _heroesView = scroll.Object;
        scroll.Content!.Object.Get<Column>()!.Destroy();
        scroll.Content.Object.Add<Grid>(grid => (grid.Columns, grid.Cell, grid.Spacing, grid.Padding, grid.FitsHeight) = (4, new Vector2(160, 254), new Vector2(10, 24), new Vector4(0, 40, 0, 16), true));
        _list = scroll.Content;

        _emptyView = frame.AddRect("Nothing yet").Fill(80, 60, 80, 60).Object;
        _emptyPicture = Kit.Picture(_emptyView.Transform, "spell-card");
        _emptyPicture.KeepsAspect = true;
        _emptyPicture.Rect.Center(new Vector2(0.5f, 0.62f), Vector2.Zero, new Vector2(230, 230));
        _emptyText = GameKit.Print(_emptyView.Transform, 32);
        (_emptyText.Rect.AnchorMin, _emptyText.Rect.AnchorMax) = (Vector2.Zero, new Vector2(1, 0.42f));
    }

    /// Seen where the team has nobody yet.
    private void AddFreePlace(Transform team, int index)
    {
        var well = Kit.Frame(team, "well");
        well.Rect.Place(new Vector2(0, 1), new Vector2(36 + index * (CardWidth + CardGap), -96), new Vector2(CardWidth - 4, 156));
        well.Color = Color.White.WithAlpha(0.28f);
        GameKit.Icon(well.Transform, "plus", TolvenarkFloatingTextManager.ShowComingSoonToast);
        _freePlaces.Add(well.Object);
    }

    private TabStrip BuildTabs(float top)
    {
        var strip = Rect.AddRect("Tabs").Top(TabsHeight, top, 44);
        var tabs = strip.Object.Add<TabStrip>();
        tabs.SetTabs([AddTab(strip, LocalizationEntries.UI_HEROES), AddTab(strip, LocalizationEntries.UI_SPELLS), AddTab(strip, LocalizationEntries.UI_GEAR)], 0.36f, 0.84f);
        tabs.OnInit(ShowTab, Tab.Heroes);
        return tabs;
    }

    private static PanelTabButton AddTab(UiRect strip, LocalizedKey caption)
    {
        var rect = strip.AddRect("Tab");
        rect.SizeDelta = new Vector2(-8, 0);
        rect.AnchoredPosition = Vector2.Zero;
        var face = rect.Object.Add<Image>(image => image.Kind = ImageKind.Sliced);
        var (on, off) = (GameKit.Print(rect, 40, caption), GameKit.Text(rect, 32, caption));
        foreach (var text in new[] { on, off }) (text.Rect.OffsetMin, text.SmallestSize, text.Wraps) = (new Vector2(8, 14), 20, false);
        off.Color = Color.Parse("#E6E4FF");
        return PanelTabButton.Create(
            rect.Object.Add<ScalingButton>(button => (button.ToggleOnObject, button.ToggleOffObject) = (on.Object, off.Object)),
            rect.Object.Add<ImageHost>(host => (host.Image, host.Sprites) = (face, [Kit.Piece("tab")!, Kit.Piece("tab-selected")!])));
    }

    private void ShowTab(Tab tab)
    {
        _heroesView.ActiveSelf = tab == Tab.Heroes;
        _emptyText.SetLocalizationReference(tab switch { Tab.Spells => MenuTexts.Spells, Tab.Gear => MenuTexts.Gear, _ => LocalizedKey.Empty });
        _emptyPicture.Sprite = Kit.Piece(tab == Tab.Gear ? "role-defence" : "role-magic");
        _emptyView.ActiveSelf = tab != Tab.Heroes;
    }
}
