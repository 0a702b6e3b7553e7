using Game.Floor;

namespace Game.Backend;

/// Shows the busy spinner until a call to the backend has ended.
public abstract class GameActionWaitForCall<TCall> : GameActionBase where TCall : ApiCallBase
{
    private readonly string _spinnerId;
    private bool _isAnswered;

    protected GameActionWaitForCall(TCall request, string spinnerId) => (Request, _spinnerId, PrettyName) = (request, spinnerId, request.Url.PathAndQuery);

    public TCall Request { get; }

    protected abstract void OnSuccess();
    protected abstract void OnFailure();

    public override void OnStart() => Shell.Instance?.BusySpinner.Show(_spinnerId, false, true, true);

    public override bool OnTick()
    {
        bool isAborted = Request.Error == Session.Error.Aborted;
        if (!isAborted && Request.KeepWaiting) return true;
        Shell.Instance?.BusySpinner.Hide(_spinnerId);
        // An aborted call ends without a word; it must not hold up what waits behind it.
        if (isAborted || _isAnswered) return false;
        _isAnswered = true;      // a handler that fails isn't called again and again
        if (Request.State == Session.State.Failed) OnFailure();
        else if (Request.State == Session.State.Success) ReplyGuard.Read(Request, OnSuccess);
        return false;
    }
}
