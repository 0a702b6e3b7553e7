/*
 * Checks key and touch shortcuts against the current input and lists them as text. An assignment
 * is filled by Setup and then asked through IsActive, which also marks it as enabled. Manager
 * holds up to one key and one touch assignment for each intent, and its listing shows the enabled
 * ones.
 */
using System.Text;
using Engine;

namespace Core;

public abstract partial class Assignment
{
    protected bool _enabled;
    protected bool _onlyInitialPress;

    /// <summary>
    /// Shared by the assignments, so each use must clear it first and take its string before
    /// another use begins; two threads must not use it at once.
    /// </summary>
    protected static readonly StringBuilder _strBuilder = new();
    public abstract bool IsActive();
    public abstract string AsHumanReadable();
    public bool IsEnabled() => _enabled;
    public void SetEnabled(bool active) => _enabled = active;
}

public sealed partial class KeyAssignment
{
    private const string TxtPlus = " + ", TxtAlt = "Alt", TxtCtrl = "Ctrl", TxtShift = "Shift";
    private Modifiers _mods;
    /// <summary>
    /// Null means a shortcut of modifiers alone: IsActive then skips the key test.
    /// </summary>
    private Key? _mainKey;

    public void Setup(Key? main, bool onlyInitialPress, Modifiers mods) =>
        (_mainKey, _onlyInitialPress, _mods, _enabled) = (main, onlyInitialPress, mods, true);

    public override bool IsActive()
    {
        // Being asked counts as being in use, so SetEnabled(false) lasts only until the next
        // check.
        _enabled = true;
        var input = Host.Current.Input;
        if (_mainKey is { } main && !(_onlyInitialPress ? input.WasPressed(main) : input.IsDown(main))) return false;
        // Alt and Ctrl must match in both directions. A held Ctrl blocks a shortcut that doesn't
        // name it, so a plain key doesn't fire together with its Ctrl combination.
        if (input.IsDown(Key.Alt) != _mods.HasFlag(Modifiers.Alt) || input.IsDown(Key.Control) != _mods.HasFlag(Modifiers.Ctrl)) return false;

        bool left = input.IsDown(Key.LeftShift), right = input.IsDown(Key.RightShift);
        // Shift is satisfied by either side or both, so it is decided before the sides are
        // compared. Otherwise each side must match, and a shortcut without shift flags fails while
        // a shift key is held.
        if (_mods.HasFlag(Modifiers.Shift)) return left || right;
        return left == _mods.HasFlag(Modifiers.LeftShift) && right == _mods.HasFlag(Modifiers.RightShift);
    }

    public override string AsHumanReadable()
    {
        _strBuilder.Clear().Append(_mainKey);
        // The fixed order gives a combination one spelling, such as the key, then Alt, then Ctrl,
        // which the listing by assignment sorts on.
        Add(Modifiers.Alt, TxtAlt);
        Add(Modifiers.Ctrl, TxtCtrl);
        Add(Modifiers.Shift, TxtShift);
        Add(Modifiers.LeftShift, "Left" + TxtShift);
        Add(Modifiers.RightShift, "Right" + TxtShift);
        return _strBuilder.ToString();

        void Add(Modifiers mod, string name)
        {
            if (_mods.HasFlag(mod)) _strBuilder.Append(TxtPlus).Append(name);
        }
    }
}

public abstract partial class Manager<T>
{
    protected readonly Dictionary<T, KeyAssignment> _assignments = [];
    protected readonly Dictionary<T, TouchAssignment> _touchAssignments = [];

    public bool CheckTouch(T intent, int touchCount) => false;
    public bool CheckTouchDown(T intent, int touchCount) => false;

    /// Lists the shortcuts by what they are for, and by what to press.
    public void AsHumanReadable(StringBuilder? alphabetical, StringBuilder? byAssignment)
    {
        // An intent with both an enabled key and an enabled touch assignment gives two entries.
        var entries = new List<(string Description, string Label)>();
        foreach (var intent in EnumTools.GetValues<T>())
        {
            string label = StringTools.CamelCaseSplit(intent.ToString());
            if (_assignments.TryGetValue(intent, out var keys) && keys.IsEnabled()) entries.Add((keys.AsHumanReadable(), label));
            if (_touchAssignments.TryGetValue(intent, out var touch) && touch.IsEnabled()) entries.Add((touch.AsHumanReadable(), label));
        }
        // Ordinal order doesn't depend on the user's culture, and the sort is stable, so an
        // intent's keys stay before its touch. Passing null for a builder leaves out that list.
        foreach (var (description, label) in entries.OrderBy(entry => entry.Label, StringComparer.Ordinal))
            alphabetical?.AppendLine($"$${label}$$: {description}");
        foreach (var (description, label) in entries.OrderBy(entry => entry.Description, StringComparer.Ordinal))
            byAssignment?.AppendLine($"$${description}$$: {label}");
    }
}
