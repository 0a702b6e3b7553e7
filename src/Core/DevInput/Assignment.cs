using System.Text;

namespace Core;

/// A way to ask for something by keys or touches.
public abstract class Assignment
{
    protected static readonly StringBuilder _strBuilder = new();

    protected bool _enabled;
    protected bool _onlyInitialPress;

    public abstract bool IsActive();
    public abstract string AsHumanReadable();

    public bool IsEnabled() => _enabled;
    public void SetEnabled(bool active) => _enabled = active;
}
