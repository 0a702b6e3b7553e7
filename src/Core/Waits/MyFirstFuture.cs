namespace Core;

/// A result that a callback will settle later, with a value or with an error. The last word counts.
public sealed partial class MyFirstFuture<T, TU> : WaitStep
{
    public enum State { Pending = 0, Rejected = 1, Completed = 2 }

    private T? _value;
    private State _state;
    private TU? _error;

    public bool Pending => _state == State.Pending;
    public bool Rejected => _state == State.Rejected;
    public override bool KeepWaiting => Pending;

    public T? Value => _value;
    public TU? Error => _error;

    public void SetValue(T value) => (_value, _state) = (value, State.Completed);
    public void SetError(TU e, T value) => (_value, _error, _state) = (value, e, State.Rejected);
}
