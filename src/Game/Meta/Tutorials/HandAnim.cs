using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A hand that shows over and over what to do: tap, hold or drag.
public sealed class HandAnim : Component
{
    private const float SameTap = 24, SameDrag = 10;      // pixels: what is pointed at may breathe
    private static readonly Vector2 _fingertip = new(0.41f, 0.9f);
    private static readonly Vector2 _titleOffset = new(96, -60), _titleBehind = new(168, 0);      // the word stands beside the hand, on the inner side

    public record struct KeyFrame(Vector2 Pos, float Alpha, bool Down, float Duration)
    {
        public float StartTime, EndTime;

        public static KeyFrame Blend(KeyFrame from, KeyFrame to, float t)
        {
            float share = Maths.Clamp01(t), alpha = Maths.Lerp(from.Alpha, to.Alpha, share), way = share * share * (3 - 2 * share);
            return new KeyFrame(from.Pos + (to.Pos - from.Pos) * way, alpha * alpha, t < 0.5f ? from.Down : to.Down, 0);
        }
    }

    private readonly List<KeyFrame> _keyframes = new(16);
    private Image _image = null!;
    private LocalizedTextLabel HandTitle = null!;
    private Sprite? _handUp, _handDown;
    private int _loopStartIndex, _lastAction;      // 1 drag, 2 tap or hold
    private bool _isLevel;                           // it points to the side
    private float _time, _lastDuration;
    private Vector2 _lastFrom, _lastTo;

    public static HandAnim Create(Transform overlay)
    {
        var place = overlay.AddRect("Hand");
        (place.AnchorMin, place.AnchorMax, place.SizeDelta) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        return place.Object.Add<HandAnim>();
    }

    protected override void OnCreated()
    {
        (_handUp, _handDown) = (Kit.Piece("hand"), Kit.Piece("hand-down"));
        _image = Kit.Picture(Transform, "hand");
        _image.Rect.Pivot = _fingertip;
        HandTitle = GameKit.Text(Transform, 30);
        HandTitle.Rect.Center(new Vector2(0.5f, 0.5f), _titleOffset, new Vector2(120, 40));
        HandTitle.Wraps = false;
        _image.Enabled = HandTitle.Enabled = false;
        Interface.Current.Pointers.Aim = Aim;
    }

    protected override void OnDestroyed()
    {
        if (Interface.Current.Pointers.Aim == Aim) Interface.Current.Pointers.Aim = null;
    }

    /// Who taps the hand, or the word beside it, means what it points at.
    private Vector2 Aim(Vector2 touch) => _lastAction == 2 && (Covers(_image, touch) || Covers(HandTitle, touch)) ? _lastFrom : touch;

    private static bool Covers(Graphic part, Vector2 touch) => part.Enabled && part.Rect.Area.Contains(part.Transform.PointToLocal(touch));

    public void Click(Vector2 center, float initDelay, bool fromMiddle = false) =>
        Tap(center, "action_tap", initDelay, fromMiddle, [(false, 0.5f), (true, 0), (true, 0.25f), (false, 0), (false, 0.5f)]);
    public void Hold(Vector2 center, float initDelay, bool fromMiddle = false) =>
        Tap(center, "action_hold", initDelay, fromMiddle, [(false, 0.5f), (true, 0), (true, 3)]);

    private void Tap(Vector2 center, string title, float initDelay, bool fromMiddle, ReadOnlySpan<(bool Down, float Duration)> poses)
    {
        _isLevel = fromMiddle;
        if (!fromMiddle) center.Y = MathF.Max(center.Y, _fingertip.Y * _image.Rect.Size.Y * Host.Current.Screen.Scale);      // all of it is to be seen
        if (_lastAction == 2 && (center - _lastFrom).SqrLength < SameTap * SameTap) return;
        Begin(title);
        ClearAnim();
        Add(center, 0, false, initDelay);
        Add(center, 1, false, 0.25f);
        Add(center, 1, false, 0);
        foreach (var (down, duration) in poses) Add(center, 1, down, duration);
        (_loopStartIndex, _lastAction, _lastFrom) = (2, 2, center);
    }

    public void Drag(Vector2 from, Vector2 to, float initDelay, float dragDuration, float repeatDelay)
    {
        bool isSame = _lastAction == 1 && (from - _lastFrom).SqrLength <= SameDrag * SameDrag && (to - _lastTo).SqrLength <= SameDrag * SameDrag
            && dragDuration == _lastDuration;
        Begin("action_drag");
        _isLevel = false;
        if (isSame) _keyframes.Clear();
        else ClearAnim();
        Add(from, 0, false, initDelay);
        Add(from, 1, false, 0.25f);
        Add(from, 1, false, 0.5f);
        Add(from, 1, true, 0);
        Add(from, 1, true, 0.5f);
        Add(to, 1, true, dragDuration);
        Add(to, 1, true, 0.5f);
        Add(to, 1, false, 0);
        Add(to, 1, false, 0.5f);
        Add(to, 0, false, 0.25f);
        Add(to, 0, false, repeatDelay);
        (_loopStartIndex, _lastAction, _lastFrom, _lastTo, _lastDuration) = (1, 1, from, to, dragDuration);
    }

    private void Begin(string title)
    {
        HandTitle.SetLocalizationReference("TutorialTexts", title);
        HandTitle.Enabled = true;
    }

    public void ClearAnim()
    {
        _keyframes.Clear();
        (_loopStartIndex, _time, _lastAction) = (0, 0, 0);
    }

    private void Add(Vector2 place, float alpha, bool down, float duration) => AddKeyFrame(new KeyFrame(place, alpha, down, duration));

    public void AddKeyFrame(KeyFrame frame)
    {
        frame.StartTime = _keyframes.Count > 0 ? _keyframes[^1].EndTime : 0;
        frame.EndTime = frame.StartTime + frame.Duration;
        _keyframes.Add(frame);
        _lastAction = 0;
    }

    public int FindKeyFrame(float time)
    {
        int found = _keyframes.FindIndex(frame => frame.EndTime > time);
        return found < 0 ? _keyframes.Count - 1 : found;
    }

    protected override void Update()
    {
        if (_keyframes.Count == 0)
        {
            _image.Enabled = HandTitle.Enabled = false;
            return;
        }
        int index = FindKeyFrame(_time);
        var pose = _keyframes[index];
        if (index > 0) pose = KeyFrame.Blend(_keyframes[index - 1], pose, pose.Duration > 0 ? MathF.Min(1, (_time - pose.StartTime) / pose.Duration) : 1);
        (_image.Enabled, _image.Sprite, _image.Alpha, HandTitle.Alpha) = (true, pose.Down ? _handDown : _handUp, pose.Alpha, pose.Alpha);

        // It comes from the nearer side, so that the arm covers less.
        float middle = Host.Screen.Size.X / 2f;
        var (first, last) = (_keyframes[0].Pos.X, _keyframes[^1].Pos.X);
        float outer = MathF.Abs(first - middle) > MathF.Abs(last - middle) ? first : last;
        int inner = outer < middle ? 1 : -1;
        _image.Transform.LocalScale = new Vector3(-inner, 1, 1);
        _image.Transform.LocalAngles = new Vector3(0, 0, _isLevel ? 90 * inner : 0);
        HandTitle.Rect.AnchoredPosition = (_isLevel ? _titleBehind : _titleOffset) * new Vector2(inner, 1);
        Transform.LocalPosition = (Vector2)Transform.Parent!.PointToLocal(pose.Pos);

        _time += Clock.UnscaledDelta;
        if (_time > _keyframes[^1].EndTime) _time = _keyframes[_loopStartIndex].StartTime;
    }
}
