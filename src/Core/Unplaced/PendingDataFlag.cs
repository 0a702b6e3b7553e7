/*
 * Remembers that something happened, however often, until Consume reports it once and clears it.
 */
namespace Core;

public sealed partial class PendingDataFlag
{
    public void Set() => _flag = true;

    public bool Consume()
    {
        bool flag = _flag;
        _flag = false;
        return flag;
    }
}
