using System.Text;
using Engine;

namespace Core;

/// Answers whether a developer's shortcut is pressed. As it stands nothing is assigned and every answer is no.
public abstract class Manager<T> : Service where T : struct, Enum
{
    protected readonly Dictionary<T, KeyAssignment> _assignments = [];
    protected readonly Dictionary<T, TouchAssignment> _touchAssignments = [];

    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() { }

    public bool CheckKey(T intent, Key main, KeyAssignment.Modifiers mods = KeyAssignment.Modifiers.None) => false;
    public bool CheckKeyDown(T intent, Key main, KeyAssignment.Modifiers mods = KeyAssignment.Modifiers.None) => false;
    public bool CheckTouch(T intent, int touchCount) => false;
    public bool CheckTouchDown(T intent, int touchCount) => false;
    public void Clear() { }
    public void Clear(T intent) { }

    /// Lists the shortcuts by what they are for, and by what to press.
    public void AsHumanReadable(StringBuilder? alphabetical, StringBuilder? byAssignment)
    {
        var entries = new List<(string Description, string Label)>();
        foreach (var intent in EnumTools.GetValues<T>())
        {
            string label = StringTools.CamelCaseSplit(intent.ToString());
            if (_assignments.TryGetValue(intent, out var keys) && keys.IsEnabled()) entries.Add((keys.AsHumanReadable(), label));
            if (_touchAssignments.TryGetValue(intent, out var touch) && touch.IsEnabled()) entries.Add((touch.AsHumanReadable(), label));
        }
        foreach (var (description, label) in entries.OrderBy(entry => entry.Label, StringComparer.Ordinal))
            alphabetical?.AppendLine($"$${label}$$: {description}");
        foreach (var (description, label) in entries.OrderBy(entry => entry.Description, StringComparer.Ordinal))
            byAssignment?.AppendLine($"$${description}$$: {label}");
    }
}
