using Proto;

namespace LocalBackend;

/// Ends an operation that may not be: nothing of it stays. The reason is for developers.
internal sealed class Refusal(Error error, string reason) : Exception(reason)
{
    public Error Error { get; } = error;
}
