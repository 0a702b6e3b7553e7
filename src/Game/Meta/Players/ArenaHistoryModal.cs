using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// The battles that a player fought against others, the latest first.
[Dialog("Multiplayer/ArenaHistoryModal")]
public sealed class ArenaHistoryModal : Modal
{
    private ScrollView _matches = null!;
    private Vector2 _returnsTo;      // after a recording, where its battle stood
    private LocalizedTextLabel _noMatchesFoundText = null!;
    private string _playerId = "";

    public static ArenaHistoryModal Open() => UIModalService.Open<ArenaHistoryModal>();

    protected override void Build()
    {
        var frame = ClanScreens.Frame(this, 1100, out _, LocalizationEntries.MENU_BATTLES);
        var page = frame.AddRect("Battles").Fill(42, 72, 42, 96);
        _matches = Kit.Scroll(page, 10);
        _noMatchesFoundText = NothingHere.Create(page, LocalizationEntries.MENU_NO_BATTLES_YET);
    }

    public void Setup(string playerId, bool allowWatching)
    {
        _playerId = playerId;
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.PlayerArenaHistory, new() { PlayerId = playerId }), reply =>
        {
            if (!this.Exists()) return;
            _noMatchesFoundText.Object.ActiveSelf = reply.Matches.Count == 0;
            Populate(reply.Matches, reply.PlayableMatches, allowWatching);
            _matches.Offset = _returnsTo;
        });
    }

    public void Populate(IEnumerable<MatchViewResult> matches, IEnumerable<bool> playableMatches, bool allowWatching)
    {
        bool isOwn = allowWatching && _playerId == ClanScreens.OwnKey;
        foreach (var (bar, match, place) in ArenaHistoryMatchBar.CreateAll(_matches.Content!, matches, _playerId))
        {
            bar.ShareButton.Object.ActiveSelf = false;
            bar.AllowWatching(isOwn, playableMatches.ElementAtOrDefault(place));
            if (!isOwn) continue;
            bar.SetOnViewClicked(() => OnClick(match));
            bar.SetOnShareClicked(() => OnShareClick(match));
        }
    }

    public void OnClick(string matchId)
    {
        var place = _matches.Offset;
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.GetPlayback, new() { MatchId = matchId }), reply =>
        {
            Close();
            if (reply.Playback is { PlaybackStreamUrl.Length: > 0 } playback)
                Shell.ClientInterface.ShowPlayback(new Shell.PlaybackStartArgs { Uri = playback.PlaybackStreamUrl, ClientIndexToWatch = 0,
                    Left = () =>
                    {
                        var again = Open();
                        again._returnsTo = place;
                        again.Setup(_playerId, true);
                    } });
        }, Refuse, Close);
    }

    public void OnShareClick(string matchId) =>
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.SharePlayback, new() { MatchId = matchId }), _ =>
        {
            ShareInChatModal.ConfirmShared();
            Close();
        }, Refuse, Close);

    private bool Refuse<T>(Error error, T reply)
    {
        if (!SayWhyNot(error)) return false;
        Close();
        return true;
    }

    /// False for errors that are the game's own.
    internal static bool SayWhyNot(Error error)
    {
        if (error == Error.PlaybackNotFound) ClanScreens.Say("ui:error", "msg:playback_not_found");
        else if (error == Error.ServerTagMismatch) ClanScreens.Say("msg:incomp_version", "msg:replay_too_old");
        else return false;
        return true;
    }

    public override void OnBackPressed() => OnClosePressed();
}
