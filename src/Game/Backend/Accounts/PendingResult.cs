namespace Game.Backend;

/// A question that somebody waits for. It is answered once, and then there is none.
internal struct PendingResult
{
    private TaskCompletionSource<Result>? _source;

    public readonly bool IsPending => _source is not null;
    public Task<Result> Begin() => (_source = new TaskCompletionSource<Result>()).Task;

    public void End(Result.ResultCode code, string message = "") => End(new Result(code, message));

    public void End(Result result)
    {
        var waiting = _source;
        _source = null;
        waiting?.TrySetResult(result);
    }
}
