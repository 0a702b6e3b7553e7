using Engine.Ui;
using Game.Battle;

namespace Game.Client;

/// One title over the battle: comes in, stays, and goes out.
public sealed class LevelTriggerTitle(UiRect levelTitleRoot, Label levelTitleText, TriggerEffect triggerEffectTitle)
{
    public enum TitleState { NotDisplaying, TransitioningIn, Displaying, TransitioningOut }

    // Shares of the screen
    private static readonly Vector2 Center = new(0.5f, 0.66f), Left = new(-3, 0.66f), Right = new(3, 0.66f), Top = new(0.5f, 1);
    private static readonly Vector3 scaleUpScale = new(6, 6, 1);

    private readonly TriggerEffect _triggerDisplayTitle = triggerEffectTitle;
    private readonly Label _levelTitleText = levelTitleText;
    private readonly UiRect _levelTitleTextTransform = levelTitleRoot;
    private TitleState _titleState = TitleState.TransitioningIn;
    private float _titleTimer = triggerEffectTitle.TransitionInTime;      // seconds left
    private bool _hasBeenStarted;

    public bool IsDone => _titleState == TitleState.NotDisplaying;
    public void Hide() => _levelTitleText.Alpha = 0;

    /// Once a frame, in game time.
    public void Update()
    {
        if (IsDone) return;
        if (!_hasBeenStarted) Start();
        _titleTimer -= Clock.Delta;
        var title = _triggerDisplayTitle;
        switch (_titleState)
        {
            case TitleState.TransitioningIn:
                float come = 1 - Left01(title.TransitionInTime);
                Pose(title.TransitionIn, come, Easing.CubicEaseInOut(come), Easing.CubicEaseOut(come));
                Next(TitleState.Displaying, title.DisplayTime);
                break;
            case TitleState.Displaying: Next(TitleState.TransitioningOut, title.TransitionOutTime); break;
            case TitleState.TransitioningOut:
                float stay = Left01(title.TransitionOutTime);
                Pose(title.TransitionOut, stay, Easing.CubicEaseInOut(stay), 1 - Easing.CubicEaseOut(stay));
                Next(TitleState.NotDisplaying, 0);
                break;
        }
    }

    private float Left01(float of) => of > 0 ? Math.Clamp(_titleTimer / of, 0, 1) : 0;

    private void Next(TitleState state, float time)
    {
        if (_titleTimer <= 0) (_titleState, _titleTimer) = (state, time);
    }

    private void Start()
    {
        _hasBeenStarted = true;
        var (title, text) = (_triggerDisplayTitle, _levelTitleText);
        text.Text = title.FontAllCaps ? title.Text.ToUpper(Texts.Culture) : title.Text;
        if (Color.TryParse(title.FontColor, out var color)) text.Color = color;
        (text.Size, text.SmallestSize, text.Alpha) = (title.FontSize, title.FontMinSize, 1);
        _levelTitleTextTransform.LocalScale = Vector3.One;
        _levelTitleTextTransform.AnchoredPosition = Place(Center);
    }

    /// How far it is in: for fading, for moving, and for its size.
    private void Pose(TransitionType transition, float fade, float move, float size)
    {
        switch (transition)
        {
            case TransitionType.Left or TransitionType.Right or TransitionType.Top:
                var side = transition switch { TransitionType.Left => Left, TransitionType.Right => Right, _ => Top };
                _levelTitleTextTransform.AnchoredPosition = Vector2.Lerp(Place(side), Place(Center), move);
                break;
            case TransitionType.Fade: _levelTitleText.Alpha = fade; break;
            case TransitionType.FadeAndScaleUp:
                _levelTitleText.Alpha = fade;
                _levelTitleTextTransform.LocalScale = Vector3.Lerp(scaleUpScale, Vector3.One, size);
                break;
            default: throw new ArgumentOutOfRangeException(nameof(transition), transition, null);
        }
    }

    /// Where the root is anchored when its text stands there. The window may have changed meanwhile.
    private Vector2 Place(Vector2 share)
    {
        var screen = ((UiRect)_levelTitleTextTransform.Parent!).Size;
        return share * screen + (share == Top ? new Vector2(0, _levelTitleText.Rect.Height / 2) : Vector2.Zero);
    }
}
