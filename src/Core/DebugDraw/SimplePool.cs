using Engine;

namespace Core.DebugDraw;

/// Keeps what was used for its next use. It grows by steps and never shrinks; what comes back into a full pool is dropped.
public sealed class SimplePool<T>(int initialSize, int growBy, Action<T>? resetter = null) where T : class, new()
{
    private T?[] _inactiveMembers = Fill(initialSize, initialSize);
    private int _count = initialSize;

    private static T?[] Fill(int size, int count)
    {
        var members = new T?[size];
        for (int i = 0; i < Math.Min(size, count); i++) members[i] = new T();
        return members;
    }

    public T Take()
    {
        if (_count == 0)
        {
            EngineConsole.Info($"[DebugDraw] Growing pool by {growBy}");
            _inactiveMembers = Fill(growBy + _inactiveMembers.Length, growBy);
            _count = growBy;
        }
        var member = _inactiveMembers[--_count]!;
        _inactiveMembers[_count] = null;
        return member;
    }

    public void Return(T member)
    {
        resetter?.Invoke(member);
        if (_count < _inactiveMembers.Length) _inactiveMembers[_count++] = member;
    }
}
