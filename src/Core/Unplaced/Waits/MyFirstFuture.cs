namespace Core;

public sealed partial class MyFirstFuture<T, TU>
{
    public bool Completed => _state == State.Completed;
}
