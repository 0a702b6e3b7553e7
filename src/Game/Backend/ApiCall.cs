using Game.Floor;
using Google.Protobuf;

namespace Game.Backend;

/// A call with its messages' types. Attach handlers or await the task; a task takes the place of handlers and error dialogs.
public sealed partial class ApiCall<TReq, TResp>(string endpointShorthand, Uri url, TReq request) : ApiCallBase(endpointShorthand, url, request)
    where TReq : class, IMessage
    where TResp : class, IMessage, new()
{
    private Func<Session.Error, OnFailureResult>? _onFailure;
    private Action<TResp?>? _onSuccess;
    private TaskCompletionSource<ApiCall<TReq, TResp>>? _task;

    public new TResp? Response => base.Response as TResp;

    /// For who only wants to know what it says: an answer without a body says nothing.
    public TResp Reply => Response ?? new TResp();

    /// Completed with the call itself, whether it succeeds or fails.
    public Task<ApiCall<TReq, TResp>> Task =>
        _task is null && !KeepWaiting ? System.Threading.Tasks.Task.FromResult(this) : (_task ??= new TaskCompletionSource<ApiCall<TReq, TResp>>()).Task;

    public Action<TResp?>? OnSuccess
    {
        set
        {
            _onSuccess = value;
            HasOnSuccess = value is not null;
            if (State == Session.State.Success) value?.Invoke(Response);
        }
    }

    public Func<Session.Error, OnFailureResult>? OnFailure
    {
        set
        {
            _onFailure = value;
            HasOnFailure = value is not null;
            if (State == Session.State.Failed) value?.Invoke(Error);
        }
    }

    public override void CallOnSuccess() => _onSuccess?.Invoke(Response);
    public override OnFailureResult CallOnFailure() => _onFailure?.Invoke(Error) ?? OnFailureResult.RestartGame;
    public override IMessage NewResponse() => base.Response = new TResp();
}
