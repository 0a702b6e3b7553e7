/*
 * Waits for one call, then runs the handler for success or failure, passing itself so that the
 * handler can read the reply.
 */
using Game.Floor;
using Google.Protobuf;

namespace Game.Backend;

/// Waits for a call whose handlers care for the reply alone.
public sealed class GameActionWaitForServer2<T>(ApiCallBase request, Action<GameActionWaitForServer2<T>>? onSuccess,
    Action<GameActionWaitForServer2<T>>? onFailure)
    : GameActionWaitForCall<ApiCallBase>(request, "waitforserver2") where T : class, IMessage, new()
{
    public T? Response => Request.Response as T;
    /// <summary>
    /// Never null: a missing or differently typed response becomes an empty message.
    /// </summary>
    public T Reply => Response ?? new T();

    protected override void OnSuccess() => onSuccess?.Invoke(this);
    protected override void OnFailure() => onFailure?.Invoke(this);
}
