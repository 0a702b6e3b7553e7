namespace Engine.Ui;

/// Answers a click, and shows at once that it is pressed: with its pressed picture and the label sunk, or by shrinking.
public class Button : Component, IPressed, IReleased, IClicked, IEntered, IExited
{
    private const float Shrunk = 0.94f, Sink = 10;            // logical units
    private const float PressTime = 0.05f, ReleaseTime = 0.16f;

    private bool _isInteractable = true, _isDown, _isOver;
    private float _pressed;                                    // 0 up, 1 down

    public Image? Face { get; set; }
    public Sprite? Normal { get; set; }
    public Sprite? Pressed { get; set; }
    public Sprite? Off { get; set; }

    /// Sinks with the pressed face.
    public UiRect? Content { get; set; }
    private float _contentHeight;

    public event Action? Clicked;

    public bool IsInteractable
    {
        get => _isInteractable;
        set
        {
            _isInteractable = value;
            ShowFace();
        }
    }

    public bool IsReachable => _isInteractable && (Object.GetInParents<CanvasGroup>()?.AllInteractable ?? true);

    protected internal override void OnFirstFrame()
    {
        Normal ??= Face?.Sprite;
        _contentHeight = Content?.AnchoredPosition.Y ?? 0;
        ShowFace();
    }

    public virtual void OnPress(PointerEvent pointer)
    {
        if (!IsReachable) return;
        _isDown = _isOver = true;
        ShowFace();
        StartRoutine(Move());
    }

    public virtual void OnRelease(PointerEvent pointer)
    {
        _isDown = false;
        ShowFace();
    }

    public void OnEnter(PointerEvent pointer) { _isOver = true; ShowFace(); }
    public void OnExit(PointerEvent pointer) { _isOver = false; ShowFace(); }

    public virtual void OnClick(PointerEvent pointer)
    {
        if (IsReachable) Click();
    }

    public virtual void Click() => Clicked?.Invoke();

    private bool IsSunk => _isDown && _isOver;

    private void ShowFace()
    {
        if (Face is null) return;
        var sprite = !_isInteractable && Off is not null ? Off : IsSunk && Pressed is not null ? Pressed : Normal;
        if (sprite is not null) Face.Sprite = sprite;
    }

    /// Only while something moves.
    private System.Collections.IEnumerator Move()
    {
        while (_isDown || _pressed > 0)
        {
            float goal = IsSunk ? 1 : 0;
            _pressed = Maths.MoveTowards(_pressed, goal, Clock.UnscaledDelta / (goal > 0 ? PressTime : ReleaseTime));
            Show(goal > 0 ? _pressed : 1 - OutBack(1 - _pressed));
            yield return null;
        }
        Show(0);
    }

    private void Show(float share)
    {
        if (Pressed is null)
        {
            float scale = 1 - (1 - Shrunk) * share;
            Transform.LocalScale = new Vector3(scale, scale, 1);
        }
        else if (Content is { } content) content.AnchoredPosition = new Vector2(content.AnchoredPosition.X, _contentHeight - Sink * share);
    }

    private static float OutBack(float t) => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2);

    protected internal override void OnDisabled()
    {
        if (_pressed > 0) Show(0);
        (_pressed, _isDown) = (0, false);
    }
}
