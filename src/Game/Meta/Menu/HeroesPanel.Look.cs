using Engine.Ui;

namespace Game.Meta;

public sealed partial class HeroesPanel
{
    private const int TeamSize = 5;
    private const float CardWidth = 131, CardGap = 8, TeamCardScale = CardWidth / 160;
    private const float TeamHeight = 318, TabsHeight = 110, Margin = 12;
    private const float TeamLeft = 28, TeamTop = 94;      // of the cards, in their panel

    private sealed class TabStrip : PanelTabController<Tab>;

    private void BuildLook()
    {
        BuildTeam();
        const float tabsTop = TopBarHeight + TeamHeight + 16;
        var list = Kit.Frame(Rect, "panel");
        list.Rect.Fill(Margin, NavigationHeight - 40, Margin, tabsTop + TabsHeight - 28);
        _tabs = BuildTabs(tabsTop);
        BuildList(list.Transform);
        _tabs.SwitchTab(Tab.Heroes);
    }

    private void BuildTeam()
    {
        var team = Kit.Frame(Rect, "panel");
        team.Rect.Top(TeamHeight, TopBarHeight, Margin);
        var title = GameKit.Print(team.Transform, 36, MenuTexts.YourTeam);
        title.Rect.Top(56, 34, 40);
        title.Align = TextAlign.Left;
        var power = team.Transform.AddRect("Power").Top(48, 38, 40);
        power.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(10, 0), new Vector2(1, 0.5f)));
        var sign = Kit.Picture(power, "role-attack", 0.6f);
        sign.KeepsAspect = true;
        sign.Object.Add<LayoutElement>(element => element.Preferred = sign.Rect.Size);
        _power = Kit.Print(power, "0", 36);
        _power.Wraps = false;
        _teamRow = team.Transform.AddRect("Cards").Place(new Vector2(0, 1), new Vector2(TeamLeft, -TeamTop), new Vector2(840, 204));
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

        _emptyView = frame.AddRect("Nothing yet").Fill(44, 60, 44, 60).Object;
        var keeper = _emptyView.Transform.AddRect("Keeper").Fill(0, 130, 0, 0);
        keeper.Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _emptyPicture = keeper.Object.Add<AsyncImageLoader>();
        _emptyText = GameKit.Print(_emptyView.Transform, 32);
        _emptyText.Rect.Bottom(120);
    }

    /// Seen where the team has nobody yet.
    private void AddFreePlace(Transform team, int index)
    {
        var place = Kit.Frame(team, "row");
        place.Rect.Place(new Vector2(0, 1), new Vector2(TeamLeft + index * (CardWidth + CardGap), -TeamTop), new Vector2(CardWidth, 160));
        var plus = Kit.Picture(place.Transform, "plus");
        place.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (plus.Object, 0.94f)).OnClick.AddListener(TolvenarkFloatingTextManager.ShowComingSoonToast);
        _freePlaces.Add(place.Object);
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
        rect.Pivot = new Vector2(0.5f, 0);      // shrinks onto the frame
        rect.SizeDelta = new Vector2(-8, 0);
        rect.AnchoredPosition = Vector2.Zero;
        var face = rect.Object.Add<Image>(image => image.Kind = ImageKind.Sliced);
        var (on, off) = (GameKit.Print(rect, 40, caption), GameKit.Text(rect, 32, caption));
        foreach (var text in new[] { on, off }) (text.Rect.OffsetMin, text.Rect.OffsetMax, text.SmallestSize, text.Wraps) = (new Vector2(20, 8), new Vector2(-20, 0), 24, false);
        rect.AddRect("Hitbox").Fill(0, -16, 0, -16).Object.Add<HitArea>();      // the picture is lower than a finger
        off.Rect.OffsetMin = new Vector2(20, 0);
        off.Color = Palette.Resting;
        return PanelTabButton.Create(
            rect.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale, button.ToggleOnObject, button.ToggleOffObject) = (rect.Object, 0.94f, on.Object, off.Object)),
            rect.Object.Add<ImageHost>(host => (host.Image, host.Sprites) = (face, [Kit.Piece("tab")!, Kit.Piece("tab-selected")!])));
    }

    private void ShowTab(Tab tab)
    {
        _heroesView.ActiveSelf = tab == Tab.Heroes;
        _emptyText.SetLocalizationReference(tab switch { Tab.Spells => MenuTexts.Spells, Tab.Gear => MenuTexts.Gear, _ => LocalizedKey.Empty });
        if (tab != Tab.Heroes) _emptyPicture.LoadSpriteFromAddress($"figures/cast/{(tab == Tab.Gear ? "hulda" : "ambrose")}[whole]", true);
        _emptyView.ActiveSelf = tab != Tab.Heroes;
        // The chosen tab runs into the birch, the others end at the frame.
        foreach (var other in Enum.GetValues<Tab>())
            if (_tabs.GetTabButton(other)?.Rect is { } rect) rect.OffsetMin = rect.OffsetMin.WithY(other == tab ? -6 : 26);
    }
}
