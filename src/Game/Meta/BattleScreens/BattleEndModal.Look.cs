using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public partial class BattleEndModal
{
    private protected const float Margin = 16, PanelHeight = 288, ButtonsHeight = 136, FooterHeight = 44;      // logical units
    private const float RayTurn = 10;                                                                         // degrees a second

    private protected UiRect _panel = null!;
    private UiRect? _stage, _footer;

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        BuildLight(screen, Color.Parse("#7468C4"), Palette.NightLight);
        gameModeTitle = AddRibbon(screen, 300);
        _stage = screen.AddRect("Heroes").Fill();
        BuildPanel(screen);
        BuildLoot(_panel);
        AddRooms(_panel);
        BuildButtons(screen);
    }

    /// A colour all over, with rays that turn behind everything.
    private protected static void BuildLight(UiRect screen, Color ground, Color light)
    {
        GameKit.Cover(screen, ground);
        var rays = Kit.Picture(screen, "rays", 4.6f);
        rays.Rect.Center(new Vector2(0.5f, 0.64f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (light, Blend.Screen);
        rays.Rect.TurnBy(new Vector3(0, 0, -360), 360 / RayTurn).SetEase(Ease.Linear).SetLoops(-1, TweenLoop.Restart).SetTime(TweenTime.Unscaled);
        var floor = Kit.Picture(screen, "glow", 3.4f);
        floor.Rect.Center(new Vector2(0.5f, 0.46f), Vector2.Zero, new Vector2(980, 420));
        (floor.Color, floor.Blend) = (light, Blend.Screen);
    }

    /// Its middle lies so far below the upper edge.
    private protected static LocalizedTextLabel AddRibbon(UiRect screen, float below)
    {
        var (cloth, text) = GameKit.Ribbon(screen, 76, 130);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, -below), new Vector2(650, 138));
        text.Wraps = false;
        return text;
    }

    /// The player's team, between the title and the panel.
    internal static void AddHeroes(Transform screen, string motion, float aboveFoot, float size = 1)
    {
        if (Rozaru.Player.Get() is { } player) HeroRow.Add(screen, DungeonMap.TeamOf(player), motion, new Vector2(0, aboveFoot), size);
    }

    private protected void BuildPanel(UiRect screen)
    {
        _panel = Kit.Frame(screen, "panel").Rect;
        _panel.Bottom(PanelHeight, Margin + ButtonsHeight + 26, Margin);
    }

    private protected UiRect BuildLoot(UiRect place)
    {
        var row = place.AddRect("Loot").Fill(26, 34 + FooterHeight, 26, 26);
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(8, 0), new Vector2(0.5f, 0.5f)));
        loot = row.Object.Add<CollectedLoot>();
        return row;
    }

    private protected void AddRooms(UiRect place)
    {
        var line = _footer = place.AddRect("Rooms").Bottom(FooterHeight, 42, 30);
        line.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(14, 0), new Vector2(0.5f, 0.5f)));
        AddWhatCounts(line);
    }

    /// Where nothing was won, it has the panel to itself.
    private void EnlargeWhatCounts()
    {
        const float size = 1.8f;
        if (_footer is not { } line || Gained.Count > 0 || _panel.Height < PanelHeight) return;
        line.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2((_panel.Width - 60) / size, FooterHeight));
        line.LocalScale = new Vector3(size, size, 1);
    }

    private protected void AddWhatCounts(UiRect line)
    {
        var (name, stat) = WhatCounts;
        var caption = GameKit.Print(line, 30, name, isSecond: true);
        var number = GameKit.Print(line, 38);
        (caption.Wraps, number.Wraps) = (false, false);
        statTrackers = [.. statTrackers, BattleEndStatTracker.Create(number, stat)];
    }

    private protected virtual (LocalizedKey Name, BattleEndStatTracker.StatToTrack Stat) WhatCounts =>
        (LocalizationEntries.UI_ROOMS_COMPLETED, BattleEndStatTracker.StatToTrack.RoomsCompletedWithTotal);

    private protected void BuildButtons(UiRect screen)
    {
        var row = screen.AddRect("Buttons").Bottom(ButtonsHeight, Margin, Margin + 24);
        row.Object.Add<Row>(made => made.Spacing = new Vector2(24, 0));
        buttons = row.Object.Add<BattleEndButtonRow>(made => made.Build(row));
    }
}
