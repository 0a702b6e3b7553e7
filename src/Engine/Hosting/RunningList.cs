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
    private T[]? _answer;

    public List<T> Now => _members;

    /// Made anew only after a change.
    public ArraySegment<T> Members => new(_answer ??= [.. _members]);

    public override void Add(Component component)
    {
        if (component is not T member) return;
        _members.Add(member);
        _answer = null;
    }

    public override void Remove(Component component)
    {
        if (component is T member && _members.Remove(member)) _answer = null;
    }
}
