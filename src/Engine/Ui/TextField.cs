using System.Text;

namespace Engine.Ui;

/// A line that the player types into.
public sealed partial class TextField : Component, IClicked, IChoosable
{
    private const float Blink = 0.5f;      // seconds

    private readonly StringBuilder _text = new();
    private int _caret;
    private bool _isFocused, _isMarked, _isTyped;

    public Label Label { get; set; } = null!;
    public Label? Hint { get; set; }
    public UiRect? Caret { get; set; }

    /// Lies behind the text while all of it is marked.
    public UiRect? Mark { get; set; }
    public int MostCharacters { get; set; } = 100;
    public bool IsInteractable { get; set; } = true;

    /// Enter sends a line, and the field goes on listening: people talk here.
    public bool IsForTalk { get; set; }

    /// Which characters may be typed; all when none.
    public Func<char, bool>? Accepts { get; set; }

    public event Action<string>? Changed;

    /// Enter was pressed, or the field left.
    public event Action<string>? Finished;

    /// The one field that hears the keyboard.
    public static TextField? Focused { get; private set; }

    public string Text
    {
        get => _text.ToString();
        set
        {
            _text.Clear();
            _caret = 0;
            Insert(value);
            Show();
        }
    }

    protected internal override void OnFirstFrame()
    {
        (Label.IsRich, Label.Wraps) = (false, false);
        Show();
    }

    public void OnClick(PointerEvent pointer)
    {
        if (!_isFocused)
        {
            Focus();
            if (_isFocused) Interface.Current.AnswerBack(Leave);      // a field that listens by itself is left together with its page
        }
        if (_isFocused) PlaceCaret(Label.Transform.PointToLocal(pointer.Position).X);
    }

    public void Focus()
    {
        if (!IsInteractable || _isFocused || !CanvasGroup.LetsPlay(Object)) return;
        Focused?.Leave();
        (Focused, _isFocused, _isTyped) = (this, true, false);
        _caret = _text.Length;
        StartRoutine(Type());
    }

    /// What is typed next takes the whole text's place.
    public void FocusAll()
    {
        Focus();
        _isMarked = _isFocused && _text.Length > 0;
        Show();
    }

    public void Leave()
    {
        if (!_isFocused) return;
        Forget();
        Show();
        Finished.Tell(Text);
    }

    protected internal override void OnDisabled()
    {
        if (_isFocused) Forget();
    }

    private void Forget()
    {
        _isFocused = _isMarked = false;
        if (Focused == this) Focused = null;
        Interface.Current.NoLongerAnswerBack(Leave);
    }

    private System.Collections.IEnumerator Type()
    {
        while (_isFocused)
        {
            Show();
            yield return null;
            if (_isFocused) Read(Host.Input);
        }
    }

    /// The caret follows the text, and the text moves where the field is too narrow.
    private void Show()
    {
        if (Label is null) return;
        if (!_text.Equals(Label.Text)) Label.Text = _text.ToString();
        if (Hint is { } hint) hint.Object.ActiveSelf = _text.Length == 0 && !_isFocused;
        ShowMark();
        if (Caret is not { } caret) return;
        caret.Object.ActiveSelf = _isFocused && Clock.UnscaledTime % (2 * Blink) < Blink;
        if (!_isFocused) return;

        float before = Label.WidthOf(_caret), room = (Label.Transform.Parent as UiRect)?.Width ?? float.PositiveInfinity;
        if (Label.Align == TextAlign.Left)
            Label.Rect.AnchoredPosition = new Vector2(-MathF.Max(0, before + 6 - room), Label.Rect.AnchoredPosition.Y);
        caret.Position = Label.Transform.PointToWorld(new Vector3(Label.LeftOfText + before, Label.Rect.Area.Center.Y, 0));
    }

    private void ShowMark()
    {
        if (Mark is not { } mark) return;
        mark.Object.ActiveSelf = _isMarked;
        if (!_isMarked) return;
        float width = Label.WidthOf(_text.Length);
        mark.SizeDelta = new Vector2(width + 8, mark.SizeDelta.Y);
        mark.Position = Label.Transform.PointToWorld(new Vector3(Label.LeftOfText + width / 2, Label.Rect.Area.Center.Y, 0));
    }

    private void PlaceCaret(float at)
    {
        _isMarked = false;
        float before = at - Label.LeftOfText;
        _caret = 0;
        while (_caret < _text.Length && (Label.WidthOf(_caret) + Label.WidthOf(_caret + 1)) / 2 < before) _caret++;
        if (IsPair(_caret - 1)) _caret++;
        Show();
    }
}
