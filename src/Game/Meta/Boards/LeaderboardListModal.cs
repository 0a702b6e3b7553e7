using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.Meta;

/// The boards that the player takes part in.
[Dialog("Leaderboard/LeaderboardListModal")]
public sealed class LeaderboardListModal : Modal
{
    private UiRect _boardsRoot = null!;
    private SceneObject _emptyText = null!;

    public static LeaderboardListModal? Open() => UIModalService.Open<LeaderboardListModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_LEADERBOARDS);
        var room = frame.AddRoom("Boards", 400);
        _boardsRoot = Kit.Scroll(room, 12).Content!;
        _emptyText = NothingHere.Create(room, LocalizationEntries.UI_LEADERBOARDS_EMPTY).Object;
        frame.Buttons.Object.ActiveSelf = false;
    }

    public void Setup()
    {
        _emptyText.ActiveSelf = false;
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.GetLeaderBoardsList, new()), reply =>
        {
            if (!this.Exists()) return;
            _emptyText.ActiveSelf = reply.Entries.Count == 0;
            foreach (var entry in reply.Entries) LeaderboardBoard.Create(_boardsRoot).Setup(entry);
        });
    }
}
