/*
 * Base of assignments with an on/off flag; `IsEnabled` reports the flag alone, and derived classes
 * define `IsActive`.
 */
using System.Text;

namespace Core;

public abstract partial class Assignment
{
    protected bool _enabled;
    protected bool _onlyInitialPress;

    /// <summary>
    /// One builder for all instances: take its text before another assignment writes.
    /// </summary>
    protected static readonly StringBuilder _strBuilder = new();
    public abstract bool IsActive();
    public abstract string AsHumanReadable();
    public bool IsEnabled() => _enabled;
    public void SetEnabled(bool active) => _enabled = active;
}
