/*
 * Collects log lines in nested entries and prints them as text. ToString writes the cycle number
 * and hands one StringBuilder to the top entries; PrintLogs then calls itself one level deeper for
 * each sub-entry, so lines come out in the order in which they were added, with an entry's own
 * lines before its sub-entries.
 */
using System.Text;

namespace Game.Battle;

/// What a bot thought in one cycle, as an indented tree.
public sealed partial class ActionPickerLog(int cycleNum)
{
    private const int IndentsPerNestLevel = 4;

    private readonly int _cycleNum = cycleNum;
    private readonly List<LogEntry> _entries = [];

    public override string ToString()
    {
        var text = new StringBuilder($"Bot AI Snapshot, Cycle {_cycleNum}:");
        foreach (var entry in _entries) entry.PrintLogs(text, 0);
        return text.Append("\n----").ToString();
    }

    /// <summary>
    /// Modules show their Id; anything else shows its own text, and null becomes "NoId".
    /// </summary>
    public static string GetIdentifierString(object? identifier) => identifier is ActionPickerModuleBase module ? module.Id : identifier?.ToString() ?? "NoId";
    /// <summary>
    /// Negative levels count as 0. Level 2 gives 8 spaces.
    /// </summary>
    public static string GetIndentationString(int nestLevel) => new(' ', Math.Max(0, nestLevel) * IndentsPerNestLevel);

    /// A dummy forgets every line.
    public sealed partial class LogEntry(object identifier, bool isDummy = false)
    {
        public readonly object identifier = identifier;
        private readonly bool _isDummy = isDummy;
        private readonly List<string> _logs = [];
        private readonly List<LogEntry> _subEntries = [];

        public bool IsDummy => _isDummy;

        public void AddLog(string line)
        {
            if (!_isDummy) _logs.Add(line);
        }

        public void PrintLogs(StringBuilder builder, int nestLevel)
        {
            // Leaving here also drops the whole branch below a dummy, sub-entries included.
            if (_isDummy) return;
            string indent = GetIndentationString(nestLevel);
            builder.Append($"\n{indent}Module: '{GetIdentifierString(identifier)}'");
            // Short entries stay on one line, as in "Module: 'x' [ text ]". A single sub-entry is
            // enough to force the long form, as it needs lines of its own.
            if (_logs.Count <= 1 && _subEntries.Count == 0)
            {
                builder.Append(_logs is [var only] ? $" [ {only} ]" : " []");
                return;
            }
            builder.Append(" [");
            foreach (string line in _logs) builder.Append($"\n{GetIndentationString(nestLevel + 1)}{line}");
            foreach (var entry in _subEntries) entry.PrintLogs(builder, nestLevel + 1);
            builder.Append($"\n{indent}]");
        }
    }
}
