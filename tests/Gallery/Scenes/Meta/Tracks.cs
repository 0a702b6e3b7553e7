/*
 * Shows three kinds of progress bar and tests the one with rewards along it. Open registers
 * pictures for the currencies, then sets up a totalizer at 55 points with the reward at 25 already
 * collected; the plain bar and the trophy bar are only there to be seen. Visit taps the markers
 * and reads _tapped, which the callback given to Setup fills, to learn which rewards can be taken
 * before and after the points rise to 75.
 */
using Engine;
using Engine.Ui;
using Game.Client;
using Game.Meta;
using Game.Ui;
using Proto;
using Proto.GameData.Totalizer;
using Progress = Proto.Totalizer.Progress;
using TrophyItem = Proto.Config.TrophyProgress.Types.Item;

namespace Gallery;

/// Bars of points, and what waits along them.
public sealed class Tracks : IGalleryScene
{
    /// <summary>
    /// Points rise along the list and are chosen around the test's two counts: 25 and 50 lie below
    /// 55, 70 lies between 55 and 75, and 100 stays out of reach.
    /// </summary>
    private static readonly (int Points, CurrencyEnum Currency)[] Rewards = [(25, MadeUpPlayer.Gold), (50, MadeUpPlayer.Energy), (70, MadeUpPlayer.Gold),
        (100, MadeUpPlayer.Energy)];

    private UITotalizer _track = null!;
    private RewardCheckpoint? _tapped;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        _ = new MadeUpPlayer(host: host);
        CardSpriteSettings.Currency Looks(CurrencyEnum currency, string piece) =>
            new() { CurrencyId = new() { currentValue = currency }, Config = new CardConfig { Sprite = Kit.Piece(piece) } };
        // The currency pictures are registered before the track is set up with prizes in these two
        // currencies. A reward in a third currency needs an entry here as well.
        GlobalAssets.Instance.CardSpriteSettings._serializeEntries = [Looks(MadeUpPlayer.Gold, "gold"), Looks(MadeUpPlayer.Energy, "energy")];
        var panel = Kit.Frame(Canvas.Create("Tracks").Transform, "panel");
        panel.Rect.Fill(12, 300, 12, 200);

        var totalizer = new Totalizer { SymbolImage = new() { Address = "Kit[star]" } };
        foreach (var (points, currency) in Rewards)
            totalizer.Checkpoints.Add(new Totalizer.Types.Checkpoint { Points = points,
                Reward = new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = currency, Count = points } } } });
        _track = UITotalizer.Create(panel.Transform);
        _track.Rect.Top(UITotalizer.Height, 40, 44);
        _track.Setup(totalizer, new Progress { Points = 55, CollectedCheckpointPoints = { 25 } }, tapped => _tapped = tapped);

        var bar = UIProgressBar.Create(panel.Transform);
        bar.Rect.Top(48, 280, 44);
        bar.SetRange(0, 40);
        // 27 in a range of 0 to 40 fills 67.5 percent of the bar.
        bar.SetValue(27);

        var road = GameProgressBar.Create(panel.Transform);
        road.Rect.Top(48, 400, 60);
        road.Setup(0.4f, 0.7f, 4, new GameProgressBar.GoalParams
        {
            goalType = GameProgressBar.GoalParams.Type.TrophyMilestone,
            trophyMilestone = new TrophyItem { RequiredTrophies = 270, RequirementIcon = TrophyItem.Types.RequirementIcon.ReqSilver, RequirementLevel = 1 },
        });
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(5);
        // Sorting by requirement makes the index follow the Rewards table, so markers[2] is the
        // reward at 70 whatever the order of the children.
        var markers = _track.Object.GetAllInChildren<RewardCheckpoint>().OrderBy(marker => marker.Requirement).ToList();      // who calls lies on top
        visitor.Expect(markers.Count == Rewards.Length, "there is a marker for each reward");
        visitor.Click(markers[0].Transform);
        visitor.Expect(_tapped is null, "what is collected can't be tapped");
        visitor.Click(markers[1].Transform);
        visitor.Expect(_tapped?.Requirement == 50, "what is reached can");
        _track.UpdateProgress(new Progress { Points = 75, CollectedCheckpointPoints = { 25, 50 } });
        // The count may take some frames to arrive at 75, so the test waits for it before it taps
        // the next marker.
        visitor.Until(() => _track.CurrentPointCount == 75, "new points fill the bar");
        _tapped = null;
        visitor.Click(markers[2].Transform);
        visitor.Expect(_tapped?.Requirement == 70, "and reach the next reward");

        // Marks the reward as collected and takes that back, as happens when a claim is refused.
        markers[2].UpdateAlreadyCollectedState(true);
        markers[2].UpdateAlreadyCollectedState(false);
        // _tapped already holds the marker for 70 from the click before; without clearing it the
        // last check would pass even if the tap did nothing.
        _tapped = null;
        visitor.Click(markers[2].Transform);
        visitor.Expect(_tapped?.Requirement == 70, "which can be taken again when the server refused it");
    }
}
