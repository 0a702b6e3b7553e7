using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A board over the whole window.
[Dialog("Leaderboard/LeaderboardModal", IsPage = true, BackButtonClosesModal = true)]
public sealed partial class LeaderboardModal : Modal
{
    private LeaderboardView _leaderboardView = null!;

    public static LeaderboardModal? Open() => UIModalService.Open<LeaderboardModal>();

    protected override void Build()
    {
        var content = EventPage.Build(this, LocalizationEntries.UI_LEADERBOARDS, Color.Parse("#5257BD"), Palette.NightLight.WithAlpha(0.5f), 520);
        _leaderboardView = LeaderboardView.Create(content.AddRect("Board").Fill(0, 0, 0, 0));
    }

    public void Setup(LeaderboardView.Params current, LeaderboardView.Params? previous) => _leaderboardView.Setup(current, previous);
}
