/*
 * Builds the log as a tree: callers add top-level entries themselves, while CreateSubEntry
 * attaches the child before returning it to be filled.
 */
namespace Game.Battle;

public sealed partial class ActionPickerLog
{
    public void AddEntry(LogEntry entry) => _entries.Add(entry);

    public sealed partial class LogEntry
    {
        public LogEntry CreateSubEntry(object identifier)
        {
            var entry = new LogEntry(identifier);
            _subEntries.Add(entry);
            return entry;
        }
    }
}
