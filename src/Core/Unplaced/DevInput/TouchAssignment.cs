/*
 * Compares the number of fingers now down with a set count. For an initial press it needs the
 * count of the previous IsActive call, so it must be asked regularly to notice a change.
 */
using Engine;

namespace Core;

/// So many fingers at once.
public sealed class TouchAssignment : Assignment
{
    private int _touchCount;
    private int _previousTouchCount;
    private string _humanReadable = "";

    public void Setup(int touchCount, bool onlyInitialPress)
    {
        (_touchCount, _onlyInitialPress, _enabled) = (touchCount, onlyInitialPress, true);
        _humanReadable = $"Touch Count {touchCount}";
    }

    public override bool IsActive()
    {
        _enabled = true;
        // Pointers may still be listed when released, so those are left out.
        int count = Host.Current.Input.Pointers.Count(static pointer => pointer.Phase != PointerPhase.Released);
        if (!_onlyInitialPress) return count == _touchCount;

        bool hasChanged = count != _previousTouchCount;
        // Stored even without a match, so going from 2 to 3 and back to 2 fires again.
        _previousTouchCount = count;
        return hasChanged && count == _touchCount;
    }

    public override string AsHumanReadable() => _humanReadable;
}
