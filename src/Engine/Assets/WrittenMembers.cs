using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace Engine;

/// Which fields the authored files write, where, and with which words. Whoever reads such files tells it here; only the check listens.
public sealed class WrittenMembers : IDisposable
{
    private static readonly AsyncLocal<WrittenMembers?> Listening = new();

    private readonly ConcurrentQueue<Entry> _all = [];
    private readonly ConcurrentDictionary<string, bool> _files = [];

    public readonly record struct Entry(MemberInfo Member, string Place, IReadOnlyList<string> Words);

    public WrittenMembers() => Listening.Value = this;

    /// What is read in the same flow of work ends up here; other hosts' files don't.
    public static WrittenMembers? Listener => Listening.Value;

    public IEnumerable<Entry> All => _all;

    /// The paths of all files that somebody has read.
    public IEnumerable<string> Files => _files.Keys;
    public void AddFile(string path) => _files[path] = true;

    public void Add(MemberInfo member, string place, params IReadOnlyList<string> words) => _all.Enqueue(new(member, place, words));

    public void Add(MemberInfo member, string place, JsonElement value) => Add(member, place, value.ValueKind switch
    {
        JsonValueKind.String => [value.GetString()!],
        JsonValueKind.Array =>
            [.. value.EnumerateArray().Where(static item => item.ValueKind == JsonValueKind.String).Select(static item => item.GetString()!)],
        _ => [],
    });

    public void Dispose() => Listening.Value = null;
}
