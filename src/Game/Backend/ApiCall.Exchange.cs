/*
 * Runs one backend call from sending to telling its handlers. `RunAsync` is a coroutine that must
 * be stepped each frame. Connection trouble is retried in its loop, first quietly, then by asking
 * the player through `ShowRetryModal`. A real HTTP answer goes to `Answer`, where `Read` sets
 * `State` and `Error` before the task or the handlers hear of it. An abort shows as `Error` being
 * Aborted, which the loop polls before and during each send.
 */
using System.Collections;
using Game.Floor;
using Game.Ui;
using Google.Protobuf;
using Proto.Api.Game;

namespace Game.Backend;

public sealed partial class ApiCall<TReq, TResp>
{
    private const float RequestTimeout = 65;       // seconds
    private const float QuietRetries = 10;         // seconds from the first request in which failures are retried without asking
    private const float RetryPause = 1;            // seconds
    private const byte PlainReply = 2, SnappyReply = 3;

    /// The exchange with its retries, a step a frame. It yields nothing but frames.
    public override IEnumerator RunAsync()
    {
        // Serialized once, so that each retry sends the same bytes even if the request object
        // changes meanwhile.
        byte[] body = base.Request.ToByteArray();
        double firstRequestStartTime = Clock.RealTime;
        State = Session.State.Running;

        for (int retryCounter = 0; ; retryCounter++)
        {
            // Retry n first waits n seconds, on top of `RetryPause` after a quiet failure. If
            // requests fail at once, they go out at about 0, 2, 5, 9 and 14 seconds; the failure
            // at 14 is past the quiet time.
            for (double due = Clock.RealTime + retryCounter; retryCounter > 0 && Clock.RealTime < due && Error != Session.Error.Aborted;) yield return null;
            if (Error == Session.Error.Aborted)
            {
                OnAborted();
                yield break;
            }

            Log.SessionClient?.Log($"{Url}: sending web request{(retryCounter == 0 ? "" : $" (retry {retryCounter}")}");
            using var web = Send(body);
            while (!web.IsDone && Error != Session.Error.Aborted) yield return null;

            if (Error == Session.Error.Aborted)
            {
                web.Abort();
                OnAborted();
                yield break;
            }
            Log.SessionClient?.Log($"{Url}: done. aborted={false} result={web.Result}, responseCode={web.Status}");

            bool isTimeout = web.Result == WebResult.TimeOut;
            // Any status but 504 and 0 counts as an answer from the backend, even 500, and isn't
            // retried here.
            if (!isTimeout && web.Result != WebResult.ConnectionError && web.Status is not (504 or 0))
            {
                Answer(web);
                yield break;
            }

            // Measured from the first request and not reset when the player chooses to retry, so
            // later failures aren't quiet again. A first request that times out after 65 seconds
            // is already past the 10.
            if (Clock.RealTime - firstRequestStartTime < QuietRetries)
            {
                // An abort during this pause is noticed at the top of the next round.
                for (double due = Clock.RealTime + RetryPause; Clock.RealTime < due;) yield return null;
                continue;
            }
            if (isTimeout && !FailOnTimeout)
            {
                End(Session.State.Failed, Session.Error.Timeout);
                yield break;
            }

            bool? wantsRetry = null;
            // Two waits follow: until the alert can be opened, then until it is answered.
            // `wantsRetry` may already be set when `ShowRetryModal` returns true, if the alert
            // couldn't be shown.
            if (NativeAlert.IsOpen) Log.SessionClient?.Log("ShowRetryModal waits for another alert");
            while (!ShowRetryModal(answer => wantsRetry = answer)) yield return null;
            Log.SessionClient?.Log("Showing ShowRetryModal");
            while (wantsRetry is null) yield return null;
            if (wantsRetry.Value)
            {
                Log.SessionClient?.Log($"{Url}: Api call failed, user selected retrying {web.Error}");
                continue;
            }

            GiveUp(isTimeout ? Session.Error.Timeout : Session.Error.IoError);
            yield break;
        }
    }

    private WebRequest Send(byte[] body)
    {
        var web = new WebRequest("POST", Url) { TimeOut = RequestTimeout, Body = body.Length > 0 ? body : null };
        foreach (var (name, value) in RequestHeaders) web.Headers[name] = value;
        return web.Send();
    }

    private void OnAborted()
    {
        // The state is set first, so that the handler sees a failed call. An awaiter gets a
        // cancellation exception instead of the call, and the handler's answer is ignored: an
        // abort restarts nothing.
        End(Session.State.Failed, Session.Error.Aborted);
        _task?.TrySetCanceled();
        if (HasOnFailure) CallOnFailure();
    }

    /// The player wants no more tries.
    private void GiveUp(Session.Error error)
    {
        // Without a handler the game restarts. Only a handler that answers IgnoreError lets the
        // failure be recorded below; on a restart, `State` and `Error` stay as they were.
        if (_onFailure is null || _onFailure(Session.Error.IoError) == OnFailureResult.RestartGame)
        {
            Log.SessionClient?.Log($"{Url}: Api call failed, OnFailure() returned RestartGame");
            Shell.RestartGame("api call failed", true);
            return;
        }
        End(Session.State.Failed, error);
        Log.SessionClient?.Log($"{Url}: Api call failed, OnFailure() returned IgnoreError");
    }

    private void End(Session.State state, Session.Error error) => (State, Error) = (state, error);

    private void Answer(WebRequest web)
    {
        CallId = web.ReplyHeader("cid");
        Log.SessionClient?.Log($"{Url}: done. aborted={false} result={web.Result}, responseCode={web.Status}, error={web.Error} callId={CallId}");
        if (web.ReplyHeader("session_id") is { Length: > 0 } session)
        {
            Log.SessionClient?.Log($"server returned new session_id {session}");
            Shell.ClientInterface.CreateAnalytics().SetSessionId(session);      // all analytics objects share what they know
        }

        // Must come before anyone is told: awaiters and handlers judge the call by the `State` and
        // `Error` set here.
        string devMessage = Read(web);
        if (_task is not null)
        {
            _task.TrySetResult(this);
            return;
        }
        if (State == Session.State.Success)
        {
            if (!HasOnSuccess) return;
            Log.SessionClient?.Log($"{Url}: CallOnSuccess()");
            // Without what the login brings there is no game.
            if (base.Request is LoginRequest) CallOnSuccess();
            else ReplyGuard.Read(this, CallOnSuccess);
            return;
        }
        if (HasOnFailure && CallOnFailure() == OnFailureResult.IgnoreError) return;

        // Reached without a handler or when it answered RestartGame. The exception leaves through
        // `RunAsync` to whoever steps it.
        if (Error != Session.Error.NotAuthenticated) throw ErrorBroker.FatalSessionRequestError(Error, this, devMessage);
        if (base.Request is LoginRequest) ErrorBroker.FatalSessionRequestError(Error, this, "");
        else Shell.RestartGame("not authenticated", true);
    }

    /// Sets state and error by the reply, and says for developers what is wrong with it.
    private string Read(WebRequest web)
    {
        switch (web.Status)
        {
            case 200:
                try
                {
                    // An empty body is still a success: no response is made, and `Reply` hands out
                    // an empty message.
                    if (web.Reply.Length > 0)
                    {
                        // Unpacked before `NewResponse` runs, so an unknown format byte fails the
                        // call without replacing the response.
                        var message = Unpack(web);
                        NewResponse().MergeFrom(message);
                    }
                    End(Session.State.Success, Session.Error.Ok);
                    return "";
                }
                catch (Exception error)
                {
                    End(Session.State.Failed, Session.Error.Unknown);
                    return $"Failed to unpack reply: {error}";
                }
            case 401:
                End(Session.State.Failed, Session.Error.NotAuthenticated);
                return "Api call failed: not authenticated";
            case 409:
                End(Session.State.Failed, Session.Error.LoginConflict);
                return "Api call failed: login from other device was detected";
            // A 500 without a body falls through to the default case.
            case 500 when web.Reply.Length > 0:
                Log.SessionClient?.Error($"{Url}: {web.ReplyText}");
                End(Session.State.Failed, Session.Error.Unknown);
                return web.ReplyText;
            default:
                End(Session.State.Failed, Session.Error.Unknown);
                return $"Api call failed: unknown http status code {web.Status}";
        }
    }

    /// The first byte tells how the message follows.
    private ReadOnlySpan<byte> Unpack(WebRequest web)
    {
        // A raw reply has no format byte and is taken whole. Otherwise the first byte is cut off:
        // 2, 8, 1 gives the message 8, 1, while after a 3 the rest is decompressed. `Read` calls
        // this only for a reply that isn't empty, so index 0 exists.
        if (ResponseIsRaw || web.ReplyHeader("format") == "raw") return web.Reply;
        return web.Reply[0] switch
        {
            PlainReply => web.Reply.AsSpan(1),
            SnappyReply => Snappy.Decompress(web.Reply, 1, web.Reply.Length - 1),
            var other => throw new InvalidDataException($"got unknown rpc format from server: {other}"),
        };
    }

    /// False while another alert is open.
    public bool ShowRetryModal(Action<bool> answer)
    {
        // Nothing was shown and `answer` won't be called; the caller has to try again.
        if (NativeAlert.IsOpen) return false;
        Rozaru.GameTime.Get()?.SetTimeScale(GameTimeService.Requester.IoErrorModal, 0, 0);
        var message = LocalizationEntries.UI_NET_ERROR_TEXT.GetLocalizedString();
        if (Rozaru.Player.Get()?.Developer == true) message += $"\nDEV INFO:\nUrl: {Url}\nError: {Error}";

        // Kept to compare when a button is pressed: if the game was restarted under the alert, the
        // pause is lifted but the answer is dropped.
        var startedUnder = Shell.Instance;
        bool isShown = NativeAlert.Show(LocalizationEntries.UI_NET_ERROR_TITLE.GetLocalizedString(), message,
            LocalizationEntries.UI_NET_ERROR_RETRY.GetLocalizedString(), LocalizationEntries.UI_NET_ERROR_RESTART.GetLocalizedString(), pressed =>
        {
            LiftPause();
            if (Shell.Instance != startedUnder) EngineConsole.Warning("Init was destroyed/recreated during retry modal");
            else answer(pressed == 0);
        });
        if (isShown) return true;
        // No button will lift the pause or answer, so both happen here; false makes `RunAsync`
        // give up instead of waiting for ever.
        Log.SessionClient?.Error("The native alert could not be shown");
        LiftPause();
        answer(false);
        return true;

        static void LiftPause() => Rozaru.GameTime.Get()?.CancelTimeScale(GameTimeService.Requester.IoErrorModal, 0);
    }
}
