/*
 * Holds the queue behind the busy spinner until a backend call has ended, then tells the success
 * or the failure handler. The handlers get this action and read the typed reply from Response.
 */
using Google.Protobuf;

namespace Game.App;

/// Waits for a call whose handlers care for the reply alone.
public sealed class GameActionWaitForServer2<T> : GameActionBase where T : class, IMessage
{
    private const string SpinnerId = "waitforserver2";

    private readonly Action<GameActionWaitForServer2<T>>? _onSuccess, _onFailure;

    public GameActionWaitForServer2(ApiCallBase request, Action<GameActionWaitForServer2<T>>? onSuccess, Action<GameActionWaitForServer2<T>>? onFailure) =>
        (Request, _onSuccess, _onFailure, PrettyName) = (request, onSuccess, onFailure, request.Url.PathAndQuery);

    public ApiCallBase Request { get; }
    /// <summary>
    /// Null while there is no reply, and also when the reply is of another type than T.
    /// </summary>
    public T? Response => Request.Response as T;

    public override void OnStart() => Init.Instance?.BusySpinner.Show(SpinnerId, false, true, true);

    public override bool OnTick()
    {
        bool isAborted = Request.Error == Session.Error.Aborted;
        if (!isAborted && Request.KeepWaiting) return true;
        // Hidden before the handlers run, so a modal that they open is not under this spinner. An
        // aborted call calls neither handler.
        Init.Instance?.BusySpinner.Hide(SpinnerId);
        if (isAborted) return false;
        switch (Request.State)
        {
            case Session.State.Success: _onSuccess?.Invoke(this); break;
            case Session.State.Failed: _onFailure?.Invoke(this); break;
        }
        return false;
    }
}
