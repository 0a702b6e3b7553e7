/*
 * Shows a speech beside its speaker for a short time. Display takes the text, picks the side and
 * starts a pop of the bubble; Update plays that pop first, and then Speak adds the words and
 * counts down until it hides the object. The bubble is placed anew on each of these updates, so it
 * follows the speaker. A second Display overwrites all the state of the first.
 */
using Engine.Ui;
using Game.Battle;

namespace Game.Client;

/// What somebody in the battle says, word by word, beside the head. The next speech takes its place.
public sealed class CharacterSpeechBubble : LevelUiBase
{
    /// <summary>
    /// The time includes the words' appearance, which goes by whole frames: at 60 frames a second a
    /// word takes three, or 0.05 s, so about 40 words fit into 2 s.
    /// </summary>
    private const float DisplayTime = 2, _timeBetweenWords = 0.035f;      // seconds
    private const float BelowHealthBar = 10;                               // world units

    [Authored] public Image LeftDetail = null!, RightDetail = null!;
    [Authored] public Label Text = null!;
    [Authored] public Vector3 DetailOffset = new(24, 0, 0);

    private CharacterGo? _owner;
    private string[] _wordsToShow = [];
    private int _wordIndex;
    private float _timeLeftToShow, _timer;
    private UiRect? _rectTransform;
    private Vector2 _leftDetailOffset, _rightDetailOffset, _speechBubbleOffset;
    private TimelineAnim? _speechBubbleScaleAnim;

    /// Over the speaker's head, on the interface.
    public Vector3 BubblePosition
    {
        get
        {
            // Without a speaker or a camera the position falls back to the origin.
            if (_owner is not { } owner || owner.ClientLevelScene?.Camera is not { } camera) return Vector3.Zero;
            // The health bar marks the head; without one the speaker's own position is used.
            var head = owner.HealthBar.Exists() ? owner.HealthBar!.Transform.Position : owner.Transform.Position;
            var onScreen = camera.WorldToScreen(head - new Vector3(0, BelowHealthBar, 0));
            return Interface.Current.Camera.ScreenToWorld(onScreen) with { Z = 0 };
        }
    }

    /// It stays for its own time, whatever `time` says.
    public void Display(string text, float time, CharacterGo speaker)
    {
        // Has to come before ChooseSide, which picks one of the offsets measured here.
        if (_rectTransform is null) MeasureDetails();
        _speechBubbleScaleAnim ??= CreatePop();
        (_owner, _wordsToShow, _wordIndex, _timeLeftToShow, _timer) = (speaker, text.Split(' '), 0, DisplayTime, 0);
        Object.ActiveSelf = true;
        // Place adds the offset chosen here. The side is fixed for the whole speech, even if the
        // speaker walks across the screen.
        ChooseSide();
        Text.Text = "";
        Place();
        _speechBubbleScaleAnim.Restart();
    }

    private void MeasureDetails()
    {
        _rectTransform = Rect;
        Vector3 bubble = Rect.Position, left = LeftDetail.Transform.Position, right = RightDetail.Transform.Position;
        // Puts the tail, not the bubble's middle, DetailOffset away from the head. With the bubble
        // at 100 and the left tail at 40, X is 24 + 60 = 84, so the tail ends up 24 to the right
        // of the head.
        _leftDetailOffset = new Vector2(DetailOffset.X + bubble.X - left.X, bubble.Y - left.Y + DetailOffset.Y);
        _rightDetailOffset = new Vector2(bubble.X - right.X - DetailOffset.X, bubble.Y - right.Y - DetailOffset.Y);
    }

    private static TimelineAnim CreatePop()
    {
        var pop = new TimelineAnim();
        pop.AddKey(0, 0, 0.8f);
        pop.AddKey(0, 0.2f, 1.1f);
        pop.AddKey(0, 0.3f, 1);
        return pop;
    }

    /// To the right of who stands on the right, as long as there is room.
    private void ChooseSide()
    {
        var screen = Host.Screen;
        // The bubble's right edge if it stood to the right of the speaker. At 700 with offset 84
        // and half width 150 it is 934, which fits a screen 1080 wide; at 900 it is 1134, so the
        // bubble goes to the left.
        float rightEdge = BubblePosition.X + _leftDetailOffset.X + Rect.Area.XMax * Transform.WorldScale.X;
        bool isLeft = BubblePosition.X > screen.Size.X / 2f && rightEdge < screen.Size.X;
        _speechBubbleOffset = isLeft ? _leftDetailOffset : _rightDetailOffset;
        (LeftDetail.Object.ActiveSelf, RightDetail.Object.ActiveSelf) = (isLeft, !isLeft);
    }

    private void Place()
    {
        Transform.Position = BubblePosition + (Vector3)_speechBubbleOffset;
        Transform.LocalPosition = Transform.LocalPosition with { Z = 0 };
    }

    protected override void Update()
    {
        if (_timeLeftToShow <= 0) return;
        _timer += Clock.Delta;
        if (_speechBubbleScaleAnim is { Animating: true } pop)
        {
            pop.Update();
            Transform.LocalScale = Vector3.One * pop.GetValue(0);
            // The pop's time must not count towards the first word, which waits its full interval
            // from here.
            if (!pop.Animating) _timer = 0;
        }
        else Speak();
        Place();
    }

    private void Speak()
    {
        if (_timer >= _timeBetweenWords && _wordIndex < _wordsToShow.Length)
        {
            Text.Text += " " + _wordsToShow[_wordIndex++];
            _timer = 0;
        }
        // A speaker who is gone or dead ends the speech at once, whatever time is left.
        _timeLeftToShow = _owner.Exists() && _owner!.IsActiveAndNotDead() ? _timeLeftToShow - Clock.Delta : 0;
        if (_timeLeftToShow <= 0) Object.ActiveSelf = false;
    }
}
