/*
 * Ends the wait for a backend call in one of two optional handlers; the base class picks between
 * `OnSuccess` and `OnFailure`, calls at most one of them once, and calls neither for an aborted
 * call.
 */
using Game.Floor;
using Google.Protobuf;

namespace Game.Backend;

/// Waits for a call, then tells one handler.
public sealed class GameActionWaitForServer<T>(T request, Action<T, GameActionBase>? onSuccess, Action<T, GameActionBase>? onFailure)
    : GameActionWaitForCall<T>(request, "waitforserver") where T : ApiCallBase
{
    protected override void OnSuccess() => onSuccess?.Invoke(Request, this);
    protected override void OnFailure() => onFailure?.Invoke(Request, this);
}

public static class GameActionWaitForServer
{
    /// <summary>
    /// A missing handler stays null instead of being wrapped, as the wrapper would call null.
    /// </summary>
    public static GameActionWaitForServer<ApiCall<TReq, TResp>> New<TReq, TResp>(ApiCall<TReq, TResp> request, Action<GameActionBase>? onSuccess = null,
        Action<GameActionBase>? onFailure = null)
        where TReq : class, IMessage where TResp : class, IMessage, new() =>
        new(request, onSuccess is null ? null : (_, action) => onSuccess(action), onFailure is null ? null : (_, action) => onFailure(action));
}
