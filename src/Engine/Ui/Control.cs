namespace Engine.Ui;

/// Something that the player presses, and that shows it at once: by another picture and a sunk label, or by shrinking.
public abstract class Control : Component, IPressed, IReleased, IEntered, IExited, IClicked, IChoosable
{
    private const float Shrunk = 0.94f, Sink = 10;            // share, logical units
    private static readonly Material Grey = new("Grey");
    private const float PressTime = 0.05f, ReleaseTime = 0.16f;

    private bool _isInteractable = true, _isDown, _isOver, _isMoving;
    private float _pressed, _shown;                            // 0 up, 1 down
    private Vector3 _scale;

    public Image? Face { get; set; }

    /// Sinks with a face that has a picture for it.
    public UiRect? Content { get; set; }

    public bool IsInteractable
    {
        get => _isInteractable;
        set
        {
            if (_isInteractable == value) return;
            _isInteractable = value;
            if (!value) _isDown = false;
            ShowFace();
        }
    }

    /// Neither it nor a group around it is switched off.
    public bool IsReachable => _isInteractable && CanvasGroup.LetsPlay(Object);

    bool IChoosable.CanBeChosen => IsReachable;

    /// Held down, with the finger still on it.
    public bool IsSunk => _isDown && _isOver;

    /// For the state it is in now. None: the face stays.
    protected abstract Sprite? Picture { get; }
    protected abstract bool HasPressedPicture { get; }

    /// Without one, who can't be pressed turns grey.
    protected virtual bool HasOffPicture => false;

    protected internal override void OnFirstFrame() => ShowFace();

    public virtual void OnPress(PointerEvent pointer)
    {
        if (!IsReachable) return;
        _isDown = _isOver = true;
        ShowFace();
        if (_isMoving) return;
        _isMoving = true;
        _scale = Transform.LocalScale;
        StartRoutine(Move());
    }

    public virtual void OnRelease(PointerEvent pointer)
    {
        _isDown = false;
        ShowFace();
    }

    public virtual void OnEnter(PointerEvent pointer) => Over(true);
    public virtual void OnExit(PointerEvent pointer) => Over(false);

    private void Over(bool isOver)
    {
        _isOver = isOver;
        if (_isDown) ShowFace();
    }

    public virtual void OnClick(PointerEvent pointer)
    {
        if (IsReachable) Click();
    }

    public abstract void Click();

    protected void ShowFace()
    {
        if (Face is not { } face) return;
        if (Picture is { } picture) face.Sprite = picture;
        if (!_isInteractable && !HasOffPicture) face.Material ??= Grey;
        else if (face.Material == Grey) face.Material = null;
    }

    /// Only while something moves.
    private System.Collections.IEnumerator Move()
    {
        while (_isDown || _pressed > 0)
        {
            float goal = IsSunk ? 1 : 0;
            _pressed = Maths.MoveTowards(_pressed, goal, Clock.UnscaledDelta / (goal > 0 ? PressTime : ReleaseTime));
            Show(goal > 0 ? _pressed : 1 - Ease.OutBack.At(1 - _pressed));
            yield return null;
        }
        Rest();
    }

    /// Adds to where the label is, so that others may move it meanwhile.
    private void Show(float share)
    {
        if (!HasPressedPicture)
        {
            float scale = 1 - (1 - Shrunk) * share;
            Transform.LocalScale = new Vector3(_scale.X * scale, _scale.Y * scale, _scale.Z);
        }
        else if (Content is { } content) content.AnchoredPosition -= new Vector2(0, Sink * (share - _shown));
        _shown = share;
    }

    private void Rest()
    {
        if (!_isMoving) return;
        Show(0);
        (_pressed, _isDown, _isMoving) = (0, false, false);
    }

    protected internal override void OnDisabled()
    {
        Rest();
        ShowFace();
    }
}
