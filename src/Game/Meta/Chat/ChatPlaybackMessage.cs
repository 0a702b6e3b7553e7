/*
 * Shows a shared battle in the chat and starts its playback. MatchIn decodes the match from a
 * message, Setup hands it to the history bar, and the bar's view button leads to OnClick, which
 * queues the playback.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// A battle that somebody shares.
public sealed partial class ChatPlaybackMessage : ChatMessage
{
    private ArenaHistoryMatchBar _arenaHistoryMatchBar = null!;
    private string _playbackUrl = "", _sharingPlayerName = "";
    private MatchViewResult? _result;
    private int _watched;      // the player who shares it

    public override float SpacingY => 20;

    public static ChatPlaybackMessage Create(Transform parent)
    {
        var box = parent.AddRect("Battle").Place(new Vector2(0.5f, 1), Vector2.Zero, new Vector2(600, 210));
        return box.Object.Add<ChatPlaybackMessage>(made =>
        {
            made._arenaHistoryMatchBar = ArenaHistoryMatchBar.Create(box);
            made._arenaHistoryMatchBar.Rect.Fill();
            made._arenaHistoryMatchBar.SetOnViewClicked(made.OnClick);
        });
    }

    /// None in messages that are only text.
    public static MatchViewResult? MatchIn(Game.Backend.Sdk.Chat.Message message)
    {
        // Null tells the caller to show the message as plain text. That covers a missing or empty
        // property, text that isn't Base64 or doesn't parse, and a match with fewer than two
        // players or two results.
        if (!message.Properties.TryGetValue(Game.Backend.Sdk.Chat.MatchProperty, out string? text) || text.Length == 0) return null;
        try { return MatchViewResult.Parser.ParseFrom(Convert.FromBase64String(text)) is { Players.Count: > 1, PlayResults.Count: > 1 } match ? match : null; }
        catch (Exception error) when (error is FormatException or Google.Protobuf.InvalidProtocolBufferException) { return null; }
    }

    public ChatPlaybackMessage Setup(MatchViewResult match, string sharingPlayerId, string sharingPlayerName)
    {
        (_result, _sharingPlayerName, _playbackUrl) = (match, sharingPlayerName, BattleRecordings.NameOf(match.MatchId));
        // FindIndex gives -1 when the sharing player isn't in the match, and Max turns that into
        // 0, so the first player is watched.
        _watched = Math.Max(0, match.Players.ToList().FindIndex(player => player.PlayerId == sharingPlayerId));
        Describe(new ChatPlayerInfo(sharingPlayerId, sharingPlayerName, null));
        SetAlignment(ChatMessageAlignment.Middle);
        _arenaHistoryMatchBar.SetupChatMessage(match, sharingPlayerName);
        // OnClick switches this button off, so a box that is used again needs it switched on here.
        _arenaHistoryMatchBar.ViewPlaybackButton.Interactable = true;
        return this;
    }

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        // Only the name matters here: a patch with just a new icon changes nothing.
        if (!_describedPlayers.TryGetValue(newInfo.id, out var known) || known.displayName == newInfo.displayName || _result is null) return;
        (_describedPlayers[newInfo.id], _sharingPlayerName) = (newInfo, newInfo.displayName);
        // The name is also written into the match itself, since the bar is set up from that.
        if (_result.Players.FirstOrDefault(player => player.PlayerId == newInfo.id) is { } player) player.DisplayName = newInfo.displayName;
        _arenaHistoryMatchBar.SetupChatMessage(_result, _sharingPlayerName);
    }

    public void OnClick()
    {
        if (_playbackUrl.Length == 0 || Shell.Instance!.IsLoadingScene()) return;
        // Switched off before queueing, so a second press can't queue the same playback twice.
        _arenaHistoryMatchBar.ViewPlaybackButton.Interactable = false;
        Shell.Instance.GameActions.Queue(new GameActionShowPlayback(new Shell.PlaybackStartArgs { Uri = _playbackUrl, ClientIndexToWatch = _watched }));
        Shell.Instance.GameActions.Start(false);
    }
}
