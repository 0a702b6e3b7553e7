using Engine.Figures;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.GameData.GameMode;

namespace Game.Meta;

public partial class BattleStartModal
{
    // Logical units
    private const float FoeHeight = 560, FoeBelowMiddle = 10, TitleBelowMiddle = 152, TitleHeight = 50, PanelHeight = 250, PanelAbove = 206;
    private const float TotalizerRoom = UITotalizer.Height + 14;

    private UiRect _foePlace = null!, _panel = null!, _names = null!;

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        GameKit.Cover(screen, Color.Parse("#6B3FA0"));
        var rays = Kit.Picture(screen, "rays", 4.6f);
        rays.Rect.Center(new Vector2(0.5f, 0.62f), Vector2.Zero, rays.Rect.Size);
        (rays.Color, rays.Blend) = (Color.Parse("#B58AE6"), Blend.Screen);
        _foePlace = screen.AddRect("Foe").Center(new Vector2(0.5f, 0.5f), new Vector2(0, -FoeBelowMiddle), Vector2.Zero);

        _names = screen.AddRect("Names").Fill();
        var (cloth, title) = GameKit.Ribbon(_names, 56, 112);
        cloth.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -60), new Vector2(610, 122));
        (gameModeTitle, title.Wraps) = (title, false);
        dungeonTitle = GameKit.Text(_names, 36);
        dungeonTitle.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -TitleBelowMiddle), new Vector2(700, TitleHeight));

        _panel = Kit.Frame(screen, "panel").Rect.Bottom(PanelHeight, PanelAbove, 16);
        totalizer = UITotalizer.Create(_panel);
        totalizer.Rect.Top(UITotalizer.Height, 32, 38);
        totalizer.Object.ActiveSelf = false;
        var stats = _panel.AddRect("Stats").Bottom(PanelHeight - 70, 40, 34);
        stats.Object.Add<Column>(column => (column.Spacing, column.Alignment) = (new Vector2(0, 10), new Vector2(0.5f, 0.5f)));
        statTrackers = [AddStat(stats, RoomsCaption, BattleEndStatTracker.StatToTrack.RoomsCompleted),
            AddStat(stats, LocalizationEntries.UI_DAMAGE, BattleEndStatTracker.StatToTrack.DamageDealt)];

        startBattleButtonWithPrice = CurrencyPaymentButton.Create(screen, "go", 56);
        startBattleButtonWithPrice.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 40), new Vector2(480, 144));
        TutorialUiElement.Mark(startBattleButtonWithPrice.Button.Object, Proto.UIElementId.ElementLoadoutDone);
        currencyStockUi = Engine.Assets.LoadNow<Template>("Menu/TopBar/Counter").Result!.Instantiate<UIGameCurrency>(screen);
        currencyStockUi.Rect.Place(Vector2.One, new Vector2(-12, -10), new Vector2(210, 96));
        moreTicketsTimerUi = ClockTimer.Create(screen);
        moreTicketsTimerUi.Rect.Place(Vector2.One, new Vector2(-16, -106), new Vector2(200, 48));
        var board = GameKit.Round<ScalingButton>(screen, "medal");
        board.Rect.Center(new Vector2(0, 1), new Vector2(66, -182), board.Rect.Size);
        board.Name = "Board";
        leaderboardButton = board.Object.Add<LeaderboardButton>();
        var back = GameKit.Round<ScalingButton>(screen, "back");
        back.Rect.Center(new Vector2(0, 1), new Vector2(66, -62), back.Rect.Size);
        CloseButton = back;
    }

    private protected virtual LocalizedKey RoomsCaption => LocalizationEntries.UI_ROOMS_COMPLETED;

    protected override void OnResized()
    {
        if (_panel.Exists()) MakeRoom(totalizer!.Object.ActiveSelf);
    }

    /// What stands above moves up, in low windows too, and the foe fits below the edge.
    private void MakeRoom(bool hasTotalizer)
    {
        float more = hasTotalizer ? TotalizerRoom : 0, middle = ((UiRect)_panel.Parent!).Height / 2;
        _panel.SizeDelta = _panel.SizeDelta.WithY(PanelHeight + more);
        float up = MathF.Max(more, PanelAbove + PanelHeight + more + TitleHeight / 2 + TitleBelowMiddle - middle);
        _names.Fill(0, up, 0, -up);
        _foePlace.AnchoredPosition = new Vector2(0, up - FoeBelowMiddle);
        _foePlace.LocalScale = Vector3.One * Math.Clamp((middle - up) / FoeHeight, 0.4f, hasTotalizer ? 0.82f : 1);
    }

    private static BattleEndStatTracker AddStat(UiRect column, LocalizedKey caption, BattleEndStatTracker.StatToTrack stat)
    {
        var row = Kit.Frame(column, "row");
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 76));
        var name = GameKit.Print(row.Transform, 30, caption, isSecond: true);
        name.Rect.Fill(28, 6, 200, 0);
        name.Align = TextAlign.Left;
        var number = GameKit.Print(row.Transform, 38);
        number.Rect.Fill(300, 6, 28, 0);
        number.Align = TextAlign.Right;
        return BattleEndStatTracker.Create(number, stat);
    }

    /// Who waits in the last room, as large as life.
    private protected virtual void ShowDungeon(ActiveGameModeWrapper mode, DungeonNode node, DungeonWrapper dungeon)
    {
        foreach (var old in _foePlace.Children.ToArray()) old.Object.Destroy();
        if (DungeonRuler.Of(dungeon.Data) is not { } ruler || DungeonRuler.FigureOf(ruler) is not { } address) return;
        var stand = _foePlace.AddRect("Figure").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        stand.LocalRotation = Quaternion.Euler(-8, 180, 0);
        stand.Object.Add<FigureView>(view =>
        {
            (view.Address, view.HasShadow, view.IsCloseUp) = (address, false, true);
            view.Loaded += shown => shown.Transform.LocalScale = Vector3.One * (FoeHeight / shown.Figure!.Height);
        });
    }
}
