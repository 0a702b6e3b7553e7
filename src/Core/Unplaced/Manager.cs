/*
 * Keeps the key and touch assignments of each intent and lists the enabled ones as text. An intent
 * may have one of each kind, and then appears twice in a list.
 */
using System.Text;

namespace Core;

public abstract partial class Manager<T>
{
    protected readonly Dictionary<T, KeyAssignment> _assignments = [];
    protected readonly Dictionary<T, TouchAssignment> _touchAssignments = [];

    public bool CheckTouch(T intent, int touchCount) => false;
    public bool CheckTouchDown(T intent, int touchCount) => false;

    /// Lists the shortcuts by what they are for, and by what to press.
    public void AsHumanReadable(StringBuilder? alphabetical, StringBuilder? byAssignment)
    {
        // Collected once, then sorted in two ways for the two lists.
        var entries = new List<(string Description, string Label)>();
        foreach (var intent in EnumTools.GetValues<T>())
        {
            string label = StringTools.CamelCaseSplit(intent.ToString());
            if (_assignments.TryGetValue(intent, out var keys) && keys.IsEnabled()) entries.Add((keys.AsHumanReadable(), label));
            if (_touchAssignments.TryGetValue(intent, out var touch) && touch.IsEnabled()) entries.Add((touch.AsHumanReadable(), label));
        }
        // Ordinal order is the same under every culture. The sort is stable, so an intent's keys
        // stay ahead of its touch. A null builder skips its list.
        foreach (var (description, label) in entries.OrderBy(entry => entry.Label, StringComparer.Ordinal))
            alphabetical?.AppendLine($"$${label}$$: {description}");
        foreach (var (description, label) in entries.OrderBy(entry => entry.Description, StringComparer.Ordinal))
            byAssignment?.AppendLine($"$${description}$$: {label}");
    }
}
