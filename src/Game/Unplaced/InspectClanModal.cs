/*
 * Stores the callback for a status change, replacing an earlier one, and returns the modal for
 * chaining.
 */
using Proto;

namespace Game.Meta;

public sealed partial class InspectClanModal
{
    public InspectClanModal SetCallback(Action<string, StatusChangeType> callback)
    {
        _callback = callback;
        return this;
    }
}
