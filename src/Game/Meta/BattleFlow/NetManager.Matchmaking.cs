/*
 * Searches for an opponent through the backend and opens the battle once one is found, while a
 * modal shows the progress. ShowMatchmakingModalAsync owns the modal and calls MatchSearch.Run, at
 * most three times; a run sends the start call, polls for as long as the last answer was
 * MatchMakerPoll, and then loads the battle scene. The steps are coroutines and can't return a
 * value, so they tell each other the outcome through _lastError, _assignment and _cursor. IsOver
 * ends the whole search, whereas IsAborted forbids another try but lets the running one finish.
 */
using System.Collections;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Proto.Matchmaker;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;

namespace Game.Meta;

/// Waits for an opponent: starts the search, asks until there is a match, and opens it.
public static partial class NetManager
{
    /// <summary>
    /// Counts the first try too. Another one follows only when a run ends with neither IsOver nor
    /// IsAborted, as after MatchMakerRestart.
    /// </summary>
    private const int MostStarts = 3;
    private const float BetweenPolls = 1, MostUntilCovered = 10;      // seconds

    public static void ShowMatchmakingModal(ClientLevelFlow flow) => Shell.Instance!.StartRoutine(ShowMatchmakingModalAsync(flow));

    public static IEnumerator ShowMatchmakingModalAsync(ClientLevelFlow flow)
    {
        var (modal, search) = (MatchMakingModal.Open(), new MatchSearch(flow));
        if (modal is null) yield break;
        // Has to be set before the first Run, which uses the modal at once in Take and
        // OfferCancel.
        search.Modal = modal;
        if (LevelLoadoutHelpers.BuildLoadout(Rozaru.Player.Get()!.SavedLoadouts, flow.GameplayConfig) is { } team) modal.SetupPlayer1Heroes(team);
        if (flow.Pvp is { FriendlyMatchParams: null, MatchType: MatchType.ClanFriendly }) modal.OnClosedCallback += SendDeleteFriendlyMatchChatMessages;
        Log.MatchMaking?.Log("started");
        for (int tries = 0; tries < MostStarts && !search.IsAborted && !search.IsOver; tries++)
        {
            if (tries > 0) Log.MatchMaking?.Log("retrying");
            yield return search.Run();
        }
        if (!search.IsOver) Log.MatchMaking?.Warning("failed to start match");
        modal.Close();
    }

    private sealed class MatchSearch(ClientLevelFlow flow)
    {
        private readonly ClientLevelFlow _flow = flow;
        /// <summary>
        /// Changed only through Take, so that the modal shows the same state.
        /// </summary>
        private PlayerAssignment? _assignment;
        /// <summary>
        /// Decides whether Run polls again. A poll that times out or is aborted leaves it as it
        /// was, so the loop goes on.
        /// </summary>
        private Error _lastError;
        /// <summary>
        /// Sent with each poll and replaced by the one in the reply. Start empties it, so a new try
        /// doesn't carry on from the old one.
        /// </summary>
        private Google.Protobuf.ByteString _cursor = Google.Protobuf.ByteString.Empty;

        public MatchMakingModal Modal = null!;
        public bool IsAborted { get; private set; }

        /// Played, refused, or nobody there: no further try.
        public bool IsOver { get; private set; }

        private static APIClient Client => Rozaru.Player.Get()!.APIClient;

        public IEnumerator Run()
        {
            // An assignment left from an earlier try would take away the cancel button and keep a
            // cancelled search from being stopped.
            Take(null);
            OfferCancel();
            yield return Start();
            while (!IsOver && _lastError == Error.MatchMakerPoll)
            {
                yield return Poll();
                // A cancelled search is stopped only while it has no opponent. The loop then polls
                // again, and that answer ends the search; if it brings an opponent after all, the
                // match is played.
                if (!IsOver && _lastError != Error.MatchMakerRestart && IsAborted && _assignment is null) yield return Stop();
            }
            // An assignment without a MatchConfig can't be opened. IsOver stays false, so the
            // caller may try again.
            if (IsOver || _assignment?.Assignment?.Extensions?.MatchConfig is null) yield break;
            _flow.OnMatchFound(_assignment.Assignment);
            ClientLevelScene.LoadScene(_assignment, _flow, null);
            // It goes behind the loading screen, which must not uncover it.
            for (float waited = 0; waited < MostUntilCovered && !Shell.Instance!.LoadingScreen.IsShown; waited += Clock.UnscaledDelta) yield return null;
            Modal.Hide();
            // Without this, the caller's loop would start another search behind the battle.
            IsOver = true;
        }

        private void Take(PlayerAssignment? assignment)
        {
            _assignment = assignment;
            Modal.SetAssignment(assignment?.Assignment);
        }

        /// Who has an opponent plays: a button that changed nothing would cost trophies.
        private void OfferCancel(ApiCallBase? running = null) => Modal.CancelCallback = _assignment is not null ? null : () =>
        {
            IsAborted = true;
            // There is no call to abort during Start or in the pause between polls. Then only the
            // flag is set, and Run looks at it after the poll.
            running?.Abort();
        };

        private IEnumerator Start()
        {
            var request = new StartMatchmakingRequest { MatchType = _flow.Pvp?.MatchType ?? MatchType.Standard,
                FriendlyMatchParams = _flow.Pvp?.FriendlyMatchParams };
            // A protobuf bytes field throws on null, so it is set only when there is a key.
            if (_flow.Pvp?.PvpModeKey is { } key) request.PvpModeKey = Google.Protobuf.ByteString.CopyFrom(key);
            Log.MatchMaking?.Log("rpc.start ...");
            var call = Client.Queue(Operations.MatchMakingStart, request);
            call.OnFailure = FailSearch;
            yield return call;
            Log.MatchMaking?.Log($"rpc.start ... done. state={call.State}");
            if (call.State != Session.State.Success)
            {
                Log.MatchMaking?.Warning($"rpc.start failed with {call.State}");
                // A call that was aborted on purpose is no error to show, but it ends the search
                // all the same.
                if (call.Error != Session.Error.Aborted) ErrorBroker.ReportSessionRequestError(call.Error, call, "Matchmaking start failed");
                IsOver = true;
                yield break;
            }
            _lastError = call.Reply.ResponseError?.Error ?? Error.Ok;
            Log.MatchMaking?.Log($"rpc.start ... done. rpcError={_lastError}");
            // Ok or MatchMakerPoll may already bring the assignment. MatchMakerRestart does
            // nothing here: the run ends and the next try begins. Any other code is shown and
            // final.
            if (_lastError is Error.Ok or Error.MatchMakerPoll) Take(call.Reply.Assignment);
            else if (_lastError != Error.MatchMakerRestart) Refuse(call.Reply.ResponseError!, call);
            _cursor = Google.Protobuf.ByteString.Empty;
        }

        /// Who is asked whether to try again, and chooses "Restart", gets that.
        private static OnFailureResult FailSearch(Session.Error error) =>
            error == Session.Error.IoError ? OnFailureResult.RestartGame : OnFailureResult.IgnoreError;

        private void Refuse(ResponseError error, ApiCallBase call)
        {
            ErrorBroker.ReportServerError(error, call);
            IsOver = true;
        }

        private IEnumerator Poll()
        {
            Log.MatchMaking?.Log("rpc.poll ...");
            var call = Client.QueueLongPoll(Operations.MatchMakingPoll, new() { Cursor = _cursor });
            call.OnFailure = FailSearch;
            // The button can abort this call while it is waiting; once it is done, the button is
            // set again without it.
            OfferCancel(call);
            yield return call;
            Log.MatchMaking?.Log($"rpc.poll ... done. state={call.State}");
            OfferCancel();

            // Skips the pause too, so that Run gets to Stop at once.
            if (call.Error == Session.Error.Aborted) yield break;
            // A timeout falls through both branches: a long poll without news is simply asked
            // again.
            if (call.State == Session.State.Success) Answer(call);
            else if (call.Error != Session.Error.Timeout)
            {
                ErrorBroker.ReportSessionRequestError(call.Error, call, "Matchmaking poll failed");
                IsOver = true;
            }
            // The pause keeps quick replies from turning into a flood of polls. An assignment with
            // a port skips it, since the match can be joined right away.
            if (!IsOver && _lastError != Error.MatchMakerRestart && _assignment?.Assignment?.Addr is not { Port: not 0 })
                yield return Wait.UnscaledSeconds(BetweenPolls);
        }

        private void Answer(ApiCall<PollMatchmakingRequest, PollMatchmakingResponse> call)
        {
            var reply = call.Reply;
            _lastError = reply.ResponseError?.Error ?? Error.Ok;
            Log.MatchMaking?.Log($"rpc.poll ... done. rpcError={_lastError}");
            switch (_lastError)
            {
                case Error.Ok or Error.MatchMakerPoll:
                    _cursor = reply.Cursor;
                    Take(reply.Assignment);
                    // Poll set the button before this answer was read. If Take has just brought an
                    // opponent, it must go now.
                    OfferCancel();
                    break;
                case Error.MatchMakerRestart: break;
                case Error.MatchMakerNoMatch: IsOver = true; break;
                case Error.MatchMakerMatchFull:
                    MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.UI_ERROR).SetLocalizedMessage(LocalizationEntries.UI_MATCH_FULL)
                        .SetLocalizedButtonText(LocalizationEntries.UI_OK);
                    IsOver = true;
                    break;
                default: Refuse(reply.ResponseError!, call); break;
            }
        }

        /// <summary>
        /// Its outcome is only logged. Whether the search is over is learned from the next poll.
        /// </summary>
        private IEnumerator Stop()
        {
            Log.MatchMaking?.Log("rpc.stop ...");
            var call = Client.Queue(Operations.MatchMakingStop, new());
            call.OnFailure = FailSearch;
            Modal.Msg = LocalizationEntries.UI_STOP_MATCHMAKING;
            Modal.CancelCallback = null;
            yield return call;
            Log.MatchMaking?.Log($"rpc.stop ... done. state={call.State}");
            if (call.State != Session.State.Success) Log.MatchMaking?.Warning($"rpc.stop failed: {call.Error}");
            else if (call.Response?.ResponseError is not { Error: Error.Ok })
                Log.MatchMaking?.Warning($"rpc.stop failed: {call.Response?.ResponseError?.DevError ?? "no msg"}");
        }
    }
}
