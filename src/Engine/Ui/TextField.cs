using System.Text;

namespace Engine.Ui;

/// A line that the player types into.
public sealed class TextField : Component, IClicked
{
    private static readonly float Blink = 0.5f;      // seconds

    private readonly StringBuilder _text = new();
    private int _caret;
    private bool _isFocused;

    public Label Label { get; set; } = null!;
    public Label? Hint { get; set; }
    public UiRect? Caret { get; set; }
    public int MostCharacters { get; set; } = 100;
    public bool IsInteractable { get; set; } = true;

    /// Which characters may be typed; all when none.
    public Func<char, bool>? Accepts { get; set; }

    public event Action<string>? Changed;

    /// Enter was pressed, or the field left.
    public event Action<string>? Finished;

    /// The one field that hears the keyboard.
    public static TextField? Focused { get; private set; }

    public bool IsFocused => _isFocused;

    public string Text
    {
        get => _text.ToString();
        set
        {
            _text.Clear().Append(value.Length > MostCharacters ? value[..MostCharacters] : value);
            _caret = _text.Length;
            Show();
        }
    }

    protected internal override void OnFirstFrame()
    {
        Label.IsRich = false;
        Label.Wraps = false;
        Show();
    }

    public void OnClick(PointerEvent pointer) => Focus();

    public void Focus()
    {
        if (!IsInteractable || _isFocused) return;
        Focused?.Leave();
        (Focused, _isFocused) = (this, true);
        _caret = _text.Length;
        StartRoutine(Type());
    }

    public void Leave()
    {
        if (!_isFocused) return;
        _isFocused = false;
        if (Focused == this) Focused = null;
        Show();
        Finished?.Invoke(Text);
    }

    protected internal override void OnDisabled()
    {
        _isFocused = false;
        if (Focused == this) Focused = null;
    }

    private System.Collections.IEnumerator Type()
    {
        while (_isFocused)
        {
            Show();
            yield return null;
            if (!_isFocused) yield break;
            Read(Host.Input);
        }
    }

    private void Read(PointerInput input)
    {
        string before = Text;
        for (int i = 0; i < input.Typed.Length; i++)
        {
            char c = input.Typed[i];
            if (_text.Length < MostCharacters && !char.IsControl(c) && (Accepts?.Invoke(c) ?? true)) _text.Insert(_caret++, c);
        }
        if (input.WasPressed(Key.Backspace) && _caret > 0) Remove(_caret - (IsPair(_caret - 2) ? 2 : 1));
        if (input.WasPressed(Key.Delete) && _caret < _text.Length) Remove(_caret);
        if (input.WasPressed(Key.Left)) _caret = Math.Max(0, _caret - (IsPair(_caret - 2) ? 2 : 1));
        if (input.WasPressed(Key.Right)) _caret = Math.Min(_text.Length, _caret + (IsPair(_caret) ? 2 : 1));
        if (input.WasPressed(Key.Home)) _caret = 0;
        if (input.WasPressed(Key.End)) _caret = _text.Length;
        if (Text != before) Changed?.Invoke(Text);

        bool isElsewhere = false;
        foreach (var pointer in input.Pointers) isElsewhere |= pointer.Phase == PointerPhase.Pressed && !Rect.Area.Contains(Transform.PointToLocal(pointer.Position));
        if (input.WasPressed(Key.Enter) || isElsewhere) Leave();
    }

    private bool IsPair(int at) => at >= 0 && at + 1 < _text.Length && char.IsSurrogatePair(_text[at], _text[at + 1]);

    private void Remove(int at)
    {
        int count = IsPair(at) ? 2 : 1;
        _text.Remove(at, count);
        _caret = at;
    }

    private void Show()
    {
        if (Label is null) return;
        Label.Text = _text.ToString();
        if (Hint is { } hint) hint.Object.ActiveSelf = _text.Length == 0 && !_isFocused;
        if (Caret is not { } caret) return;
        caret.Object.ActiveSelf = _isFocused && Clock.UnscaledTime % (2 * Blink) < Blink;
        float all = Label.PreferredSize.X, before = all * (_text.Length == 0 ? 0 : _caret / (float)_text.Length);
        var area = Label.Rect.Area;
        float left = Label.Align switch { TextAlign.Left => area.X, TextAlign.Right => area.XMax - all, _ => area.Center.X - all / 2 };
        caret.Position = Label.Transform.PointToWorld(new Vector3(left + before, area.Center.Y, 0));
    }
}
