namespace Engine;

/// Components called once a frame, by order and by depth in the tree. Joining and leaving is cheap, also from within a call.
/// `slotOf` gives the place where a component keeps what this list knows of it.
internal sealed class UpdateList(Action<Component> call, UpdateList.SlotOf slotOf)
{
    private readonly SortedList<long, Group> _groups = [];
    private int _at = -1;      // the group being called
    private int _round;

    internal sealed class Group
    {
        public readonly List<Component?> Members = [];
        public int Holes;
    }

    internal struct Slot
    {
        public Group? Group;
        public int Index;
        public int LastRound;      // who leaves and comes back in one round is not called again
    }

    internal delegate ref Slot SlotOf(Component component);

    public void Add(Component component, int order)
    {
        int depth = 0;
        for (var at = component.Transform.Parent; at is not null; at = at.Parent) depth++;
        long key = ((long)order << 32) + depth;
        if (!_groups.TryGetValue(key, out var group))
        {
            _groups.Add(key, group = new Group());
            if (_groups.IndexOfKey(key) <= _at) _at++;
        }
        group.Members.Add(component);
        ref var slot = ref slotOf(component);
        (slot.Group, slot.Index) = (group, group.Members.Count - 1);
    }

    public void Remove(Component component)
    {
        ref var slot = ref slotOf(component);
        if (slot.Group is not { } group) return;
        int index = slot.Index < group.Members.Count && group.Members[slot.Index] == component ? slot.Index : group.Members.IndexOf(component);
        if (index >= 0)
        {
            group.Members[index] = null;
            group.Holes++;
        }
        slot.Group = null;
    }

    public void Run()
    {
        _round++;
        for (_at = 0; _at < _groups.Count; _at++)
        {
            var group = _groups.Values[_at];
            int count = group.Members.Count;      // who joins now is called from the next frame on
            for (int i = 0; i < count; i++)
            {
                if (group.Members[i] is not { } component) continue;
                ref var slot = ref slotOf(component);
                if (slot.LastRound == _round) continue;
                slot.LastRound = _round;
                try { call(component); }
                catch (Exception error) { EngineConsole.Exception(error, component.ToString()); }
            }
            if (group.Holes > 0)
            {
                group.Members.RemoveAll(static member => member is null);
                group.Holes = 0;
            }
        }
        _at = -1;
    }
}
