using Google.Protobuf;

namespace Game.App;

/// Shows the busy spinner until a call to the backend has ended, then tells one handler.
public sealed class GameActionWaitForServer<T> : GameActionBase where T : ApiCallBase
{
    private const string SpinnerId = "waitforserver";

    private readonly Action<T, GameActionBase>? _onSuccess, _onFailure;

    public GameActionWaitForServer(T request, Action<T, GameActionBase>? onSuccess, Action<T, GameActionBase>? onFailure) =>
        (Request, _onSuccess, _onFailure, PrettyName) = (request, onSuccess, onFailure, request.Url.PathAndQuery);

    public T Request { get; }

    public override void OnStart() => Init.Instance?.BusySpinner.Show(SpinnerId, false, true, true);

    public override bool OnTick()
    {
        bool isAborted = Request.Error == Session.Error.Aborted;
        if (!isAborted && Request.KeepWaiting) return true;
        Init.Instance?.BusySpinner.Hide(SpinnerId);
        // An aborted call ends without a word; it must not hold up what waits behind it.
        if (isAborted) return false;
        if (Request.State == Session.State.Failed) _onFailure?.Invoke(Request, this);
        else if (Request.State == Session.State.Success) _onSuccess?.Invoke(Request, this);
        return false;
    }
}

public static class GameActionWaitForServer
{
    public static GameActionWaitForServer<ApiCall<TReq, TResp>> New<TReq, TResp>(ApiCall<TReq, TResp> request, Action<GameActionBase>? onSuccess = null, Action<GameActionBase>? onFailure = null)
        where TReq : class, IMessage where TResp : class, IMessage, new() =>
        new(request, onSuccess is null ? null : (_, action) => onSuccess(action), onFailure is null ? null : (_, action) => onFailure(action));
}
