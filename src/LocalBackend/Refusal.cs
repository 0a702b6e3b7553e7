using System.Diagnostics.CodeAnalysis;
using Proto;

namespace LocalBackend;

/// Ends an operation that may not be: nothing of it stays. The reason is for developers.
internal sealed class Refusal(Error error, string reason) : Exception(reason)
{
    public Error Error { get; } = error;

    /// Ends the operation unless it is so.
    public static void Require([DoesNotReturnIf(false)] bool isMet, Error error, string otherwise)
    {
        if (!isMet) throw new Refusal(error, otherwise);
    }
}
