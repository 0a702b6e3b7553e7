using System.Collections.Immutable;

namespace Engine;

/// The running components of one type, kept up to date from the first question on.
internal abstract class RunningList
{
    public abstract void Add(Component component);
    public abstract void Remove(Component component);
}

internal sealed class RunningList<T> : RunningList where T : class
{
    private readonly List<T> _members = [];
    private ImmutableArray<T> _answer = [];

    /// Made anew only after a change.
    public ImmutableArray<T> Members => _answer.IsDefault ? _answer = [.. _members] : _answer;

    public override void Add(Component component)
    {
        if (component is not T member) return;
        _members.Add(member);
        _answer = default;
    }

    public override void Remove(Component component)
    {
        if (component is T member && _members.Remove(member)) _answer = default;
    }
}
