/*
 * Applies one frame of keyboard and pointer input to the text and its caret. The Type routine
 * calls Read each frame while the field has focus. Read deals with the mark first, then inserts,
 * deletes and moves the caret, tells Changed, and last decides whether the field is left. A
 * surrogate pair counts as one step throughout, so the caret doesn't stop inside it.
 */
namespace Engine.Ui;

public sealed partial class TextField
{
    private void Read(PointerInput input)
    {
        string before = Text;
        var clipboard = Host.Part<Clipboard>();
        // Has to come before the insertions: it empties a marked text that the new one replaces.
        if (_isMarked) AnswerMark(input);
        if (input.IsDown(Key.Control))
        {
            if (input.WasPressed(Key.V)) Insert(clipboard.Text);
            if (input.WasPressed(Key.C) || input.WasPressed(Key.X)) clipboard.Text = before;
            if (input.WasPressed(Key.X)) Remove(0, _text.Length);
        }
        else if (input.Typed.Length > 0) Insert(input.Typed.ToString());

        if (input.WasTyped(Key.Backspace) && _caret > 0) Remove(Back, _caret - Back);
        if (input.WasTyped(Key.Delete) && _caret < _text.Length) Remove(_caret, IsPair(_caret) ? 2 : 1);
        if (input.WasTyped(Key.Left)) _caret = Back;
        if (input.WasTyped(Key.Right)) _caret = Math.Min(_text.Length, _caret + (IsPair(_caret) ? 2 : 1));
        if (input.WasPressed(Key.Home)) _caret = 0;
        if (input.WasPressed(Key.End)) _caret = _text.Length;
        // Marking "a" and typing "a" again is no change, so the contents are compared, not the
        // keys.
        if (_text.Length != before.Length || !_text.Equals(before))
        {
            _isTyped = true;
            Changed.Tell(Text);
        }

        bool isElsewhere = false;
        for (int i = 0; i < input.Pointers.Count; i++)
            isElsewhere |= input.Pointers[i].Phase == PointerPhase.Pressed && !Rect.Area.Contains(Transform.PointToLocal(input.Pointers[i].Position));
        if (!input.WasPressed(Key.Enter) && !isElsewhere) return;
        // Enter on an empty line falls through and leaves the field, even for talk.
        if (IsForTalk && !isElsewhere && _text.Length > 0)
        {
            Finished.Tell(Text);
            return;
        }
        Leave();
        if (!isElsewhere && _isTyped && _text.Length > 0) Interface.Current.Keys.GoOnFrom(this);
    }

    private void AnswerMark(PointerInput input)
    {
        // With Control down only V replaces, so copying keeps the mark.
        bool isReplaced = input.IsDown(Key.Control) ? input.WasPressed(Key.V) : input.Typed.Length > 0;
        isReplaced |= input.WasTyped(Key.Backspace) || input.WasTyped(Key.Delete);
        if (isReplaced) Remove(0, _text.Length);
        _isMarked = !(isReplaced || input.WasTyped(Key.Left) || input.WasTyped(Key.Right) || input.WasPressed(Key.Home) || input.WasPressed(Key.End)
            || _text.Length == 0);
    }

    private void Insert(string text)
    {
        for (int i = 0; i < text.Length; i++)
        {
            int units = char.IsSurrogatePair(text, i) ? 2 : 1;
            // A pair needs room for both units: with 99 of 100 taken, it ends the insertion.
            if (_text.Length + units > MostCharacters) return;
            if (!char.IsControl(text[i]) && (Accepts?.Invoke(text[i]) ?? true))
            {
                _text.Insert(_caret, text.AsSpan(i, units));
                _caret += units;
            }
            // Skips the second half of a pair, also when the pair was refused.
            i += units - 1;
        }
    }

    private int Back => Math.Max(0, _caret - (IsPair(_caret - 2) ? 2 : 1));

    /// <summary>
    /// Positions outside the text answer false, so callers may pass _caret - 2 at the start.
    /// </summary>
    private bool IsPair(int at) => at >= 0 && at + 1 < _text.Length && char.IsSurrogatePair(_text[at], _text[at + 1]);

    private void Remove(int at, int count)
    {
        _text.Remove(at, count);
        _caret = at;
    }
}
