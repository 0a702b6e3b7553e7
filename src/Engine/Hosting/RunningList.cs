namespace Engine;

/// The running components of one type, kept up to date from the first question on.
internal abstract class RunningList
{
    public abstract void Add(Component component);
    public abstract void Remove(Component component);
}

internal sealed class RunningList<T> : RunningList where T : class
{
    public readonly List<T> Members = [];
    public override void Add(Component component) { if (component is T member) Members.Add(member); }
    public override void Remove(Component component) { if (component is T member) Members.Remove(member); }
}
