using Engine.Ui;
using Game.Client;
using Game.Ui;
using Proto.GameData.DailySpin;

namespace Game.Meta;

public sealed partial class DailySpinModal
{
    private const float WheelSize = 610, LargestWheel = 700, CardDistance = 180, Above = 244, Below = 452, Air = 100;

    private UiRect _stage = null!, _wheel = null!, _arrow = null!, _rewardSpawnPoint = null!;
    private SceneObject _colours = null!;
    private UITotalizer _totalizer = null!;
    private ClockTimer _clockTimer = null!;
    private CanvasGroup _buttonsCanvasGroup = null!;
    private float _buttonsAlpha = 1;

    protected override void Build()
    {
        var content = EventPage.Build(this, Title, Color.Parse("#D9566B"), Palette.Critical.WithAlpha(0.35f), 560);
        _stage = content.AddRect("Stage").Place(new Vector2(0.5f, 1), new Vector2(0, -Above), new Vector2(WheelSize, WheelSize));
        var stage = _stage;
        Disc(stage, WheelSize, Palette.Ink);
        Disc(stage, WheelSize - 12, Color.Parse("#D3924C"));
        Disc(stage, WheelSize - 66, Palette.Ink);
        _wheel = Disc(stage, WheelSize - 78, Palette.Birch);
        var colours = Kit.Picture(_wheel, "wheel");
        colours.Rect.Fill();
        _colours = colours.Object;
        _rewardSpawnPoint = stage.AddRect("Won").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        Disc(stage, 116, Palette.Ink);
        Disc(stage, 104, Color.Parse("#3E9BE8"));
        var star = Kit.Picture(stage, "star");
        star.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(76, 76));
        _arrow = stage.AddRect("Arrow").Center(new Vector2(0.5f, 1), new Vector2(0, 20), Vector2.Zero);      // swings about its upper end
        Kit.Picture(_arrow, "pointer").Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -44), new Vector2(90, 110));

        var info = GameKit.Round<UIGenericButton>(content, "info", () => DailySpinInfoModal.Open()?.Setup(_wheelData ?? new Wheel()));
        info.Rect.Center(new Vector2(1, 0), new Vector2(-62, 484), info.Rect.Size);

        var panel = Kit.Frame(content, "panel").Rect.Bottom(250, 176, 14);
        _totalizer = UITotalizer.Create(panel);
        _totalizer.Rect.Top(UITotalizer.Height, 34, 38);
        _clockTimer = ClockTimer.Print(panel.AddRect("Next").Top(48, 34, 38));

        var row = content.AddRect("Buttons").Bottom(126, 30, 34);
        row.Object.Add<Row>(made => made.Spacing = new Vector2(18, 0));
        _buttonsCanvasGroup = row.Object.Add<CanvasGroup>();
        foreach (int spins in new[] { 1, 5 })
        {
            var button = CurrencyPaymentButton.Create(row, spins == 1 ? "reward" : "go", 38);
            button.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
            button.AddDiscount();
            _spinButtonsBySpinAmount[spins] = button;
        }
    }

    /// Between title and panel: it shrinks in a low window, and grows a little in a high one.
    private void FitWheel()
    {
        float room = Rect.Height - Above - Below, size = Math.Clamp(MathF.Min(room, MathF.Max(room - Air, WheelSize)), WheelSize / 2, LargestWheel);
        _stage.LocalScale = Vector3.One * (size / WheelSize);
        _stage.AnchoredPosition = new Vector2(0, -Above - MathF.Max(0, room - size) / 2);
    }

    private static UiRect Disc(Transform parent, float size, Color color)
    {
        var disc = parent.AddRect("Disc").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(size, size));
        disc.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (color, size / 2, false));
        return disc;
    }

    /// A card on its way out from the middle, and the line to its neighbour.
    private CardBasic AddWedge(int index, Wheel.Types.Wedge wedge)
    {
        var spoke = _wheel.AddRect("Wedge").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        spoke.LocalAngles = new Vector3(0, 0, -index * _pieceAngle);
        var border = _wheel.AddRect("Border").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        border.LocalAngles = new Vector3(0, 0, -(index + 0.5f) * _pieceAngle);
        border.AddRect("Line").Center(new Vector2(0.5f, 0.5f), new Vector2(0, (WheelSize - 78) / 4), new Vector2(5, (WheelSize - 78) / 2))
            .Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.Ink, false));
        var card = EventPage.AddCard(spoke, new Vector2(0.5f, 0.5f), new Vector2(0, CardDistance), 0.9f);
        EventPage.ShowPrize(card, wedge.Reward);
        return card;
    }
}
