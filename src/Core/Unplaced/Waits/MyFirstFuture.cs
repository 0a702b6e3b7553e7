/*
 * Tells whether a future is completed, and hands out its value or throws.
 */
namespace Core;

public sealed partial class MyFirstFuture<T, TU>
{
    public bool Completed => _state == State.Completed;

    /// The value of a completed future; everything else throws.
    public T Get()
    {
        // An error that is an exception is thrown itself; another, such as a string, goes into the
        // message below.
        if (_error is Exception error) throw error;
        return _state switch
        {
            State.Rejected => throw new InvalidOperationException($"Future was rejected: {_error}"),
            State.Completed => _value!,
            _ => throw new InvalidOperationException("Future not ready"),
        };
    }
}
