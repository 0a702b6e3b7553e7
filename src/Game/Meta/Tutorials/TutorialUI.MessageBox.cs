/*
 * Builds the text boxes of the tutorial sheet and keeps them at the right size. `Create` lays a
 * frame, a label stretched within margins and perhaps a button under a parent. `SetPosition` sizes
 * the box at once, while the text setters only mark it dirty, so that `LateUpdate` measures once
 * after all changes of a frame. A negative height lets the box follow its text; zero or more keeps
 * the height as given.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class TutorialUI
{
    /// A box with a text, perhaps a button, as high as the text needs.
    public sealed class MessageBox : Component
    {
        private const float ButtonRoom = 108;      // logical units

        private Image _bgSprite = null!;
        private LocalizedTextLabel _text = null!;
        private ScalingButton? _button;
        private float _width = 500, _height = 300, _textHeightPadding, _lastPreferredHeight = -1;
        private bool _dirty = true;

        public UiRect RectTransform => Rect;
        public Image Background => _bgSprite;

        public static MessageBox Create(Transform parent, bool withButton)
        {
            var rect = parent.AddRect("MessageBox");
            (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.Zero);
            var box = rect.Object.Add<MessageBox>();
            box._bgSprite = Kit.Frame(rect, "row");
            box._bgSprite.Rect.Fill();
            box._text = GameKit.Print(rect, 36);
            // The label is stretched, so its `SizeDelta` is minus the margins: -64 across, and -48
            // down, or -156 where 108 units are kept free for the button.
            box._text.Rect.Fill(32, withButton ? 24 + ButtonRoom : 24, 32, 24);
            if (!withButton) return box;
            box._button = GameKit.Button(rect, "go");
            box._button.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 20), new Vector2(230, 100));
            return box;
        }

        public void SetPosition(Vector2 pos, Vector2 pivot, float width, float height, float textHeightPadding)
        {
            SetSize(width, height, textHeightPadding);
            // The pivot goes first, since the position is that of the pivot.
            Rect.Pivot = pivot;
            Rect.LocalPosition = (Vector2)Transform.Parent!.PointToLocal(pos);
            UpdateSize();
        }

        /// In pixels; a negative height fits the text.
        public void SetSize(float width, float height, float textHeightPadding)
        {
            // With a scale of 2, 600 pixels become 300 units. A height of -1 becomes -0.5, which
            // is still negative and so still fits the text. The padding is not divided: it counts
            // in logical units.
            float scale = Host.Screen.Scale;
            var next = (width / scale, height / scale, textHeightPadding);
            // Adds to an earlier mark and never clears it, as a new text may still wait to be
            // measured.
            _dirty |= next != (_width, _height, _textHeightPadding);
            (_width, _height, _textHeightPadding) = next;
        }

        public void SetTutorialText(string text, int horAlign) => SetText("TutorialTexts", text, horAlign);
        public void SetDialogueText(string text, int horAlign) => SetText("DialogueTexts", text, horAlign);

        private void SetText(string table, string text, int horAlign)
        {
            _dirty = true;
            _text.SetLocalizationReference(table, text);
            _text.Align = horAlign switch { < 0 => TextAlign.Left, 0 => TextAlign.Center, _ => TextAlign.Right };
        }

        public void CrossFadeTextAlpha(float alpha, float duration)
        {
            // An older fade would go on changing the alpha that is set here.
            Tweens.Kill(_text);
            if (duration <= 0) _text.Alpha = alpha;
            else _text.FadeTo(alpha, duration);
        }

        public void SetButtonText(string text)
        {
            if (_button is null) EngineConsole.Error("TutorialBox does not have a button");
            else _button.Object.GetInChildren<LocalizedTextLabel>()!.SetLocalizationReference("TutorialTexts", text);
        }

        public void SetButtonAction(Action clickAction)
        {
            if (_button is null) EngineConsole.Error("TutorialBox does not have a button");
            else _button.OnClick.AddListener(clickAction);
        }

        /// <summary>
        /// Measures the text at the width that the margins leave: a box of 500 gives 500 - 64 =
        /// 436. At least 1, however narrow the box.
        /// </summary>
        private float PreferredHeight => _text.MeasureFor(MathF.Max(1, _width + _text.Rect.SizeDelta.X)).Y;

        public void UpdateSize()
        {
            _lastPreferredHeight = PreferredHeight;
            float height = _height >= 0 ? _height : MathF.Max(_lastPreferredHeight, 0);
            // The height is that of the text area, and subtracting the negative `SizeDelta` adds
            // the margins: a text 100 high makes a box of 148, or of 256 with a button.
            Rect.SetSize(new Vector2(_width, height + _textHeightPadding - _text.Rect.SizeDelta.Y));
        }

        protected override void LateUpdate()
        {
            // A fitted box is measured in every frame, which also catches a text that changed
            // without setting the mark.
            if (!_dirty && (_height >= 0 || PreferredHeight == _lastPreferredHeight)) return;
            UpdateSize();
            _dirty = false;
        }
    }
}
