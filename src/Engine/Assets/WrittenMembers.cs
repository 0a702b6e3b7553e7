using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// Which fields the authored files write, and where. Whoever reads such files tells it here; only the check listens.
public sealed class WrittenMembers : IDisposable
{
    private static readonly AsyncLocal<WrittenMembers?> Listening = new();

    private readonly ConcurrentQueue<(MemberInfo Member, string Place)> _all = [];

    public WrittenMembers() => Listening.Value = this;

    /// What is read in the same flow of work ends up here; other hosts' files don't.
    public static WrittenMembers? Listener => Listening.Value;

    public IEnumerable<(MemberInfo Member, string Place)> All => _all;

    public void Add(MemberInfo member, string place) => _all.Enqueue((member, place));

    public void Dispose() => Listening.Value = null;
}
