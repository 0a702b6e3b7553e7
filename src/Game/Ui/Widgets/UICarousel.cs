/*
 * Drives a horizontal scroll view through three states: idle, gliding to a slide, or held by a
 * finger. Owners add slides, call Init, and hear through OnSlideSelected which slide is in front.
 * Update measures the finger's speed, advances the current state, and then places, scales and
 * marks things by the scroll position. Positions are shares of the scroll range, so slide i of n
 * lies at i / (n - 1). In an endless carousel the index and the position run on past the list, and
 * InList folds them back wherever a real slide is needed.
 */
using Engine.Ui;

namespace Game.Ui;

/// Pages that snap into place: one is in front, a swipe or a flick brings the next.
public sealed partial class UICarousel : Component
{
    public enum AnimState { Idle, HorizontalFocusChange, Dragging }

    public const float PAGE_FLICKING_SPEED_THRESHOLD = 400;      // logical units a second

    private const float FlickStart = 1000, FlickPerPage = 800, NearEnough = 0.02f;
    private const float LargestSlide = 1.2f, SmallestSlide = 0.8f, ScaleReach = 750;

    /// <summary>
    /// Shared by all carousels and kept when one is destroyed, so an Init without a usable default
    /// slide opens on the one after the last opened.
    /// </summary>
    private static int _lastDefaultSelectedIndex = -1;

    [Authored] private ScrollView _mainScroll = null!;
    [Authored] private UiRect? _bottomPanel, _selectorIndicator;
    [Authored] private float _focusAnimTime = 0.5f, _autoPlayThresholdTime = 7;      // seconds
    [Authored] private bool _isDraggable = true, _scaleUpInCenter, _autoPlay, _infiniteScroll;

    private readonly List<SceneObject> _slides = [];
    private readonly List<SceneObject> _dots = [];
    private readonly List<int> _dotsVariantIndex = [];
    private SceneObjectSelector? _selectorVariant;
    /// <summary>
    /// _speed keeps the last value measured under the finger, because Settle reads it only after
    /// the release.
    /// </summary>
    private float _focusAnim, _focusTotalTime, _fromNormPos, _autoPlayTime, _lastOffset, _speed;
    private bool _autoPlayLock = false, _isInitialized;
    /// <summary>
    /// When endless, the index may lie outside the list, even below zero; use InList before looking
    /// up a slide. A _litDot of -1 means that none is lit.
    /// </summary>
    private int _currentSlideIndex, _litDot = -1;
    private AnimState _animState;

    public Action<SceneObject>? OnSlideSelected { get; set; }

    public int CurrentSlideIndex => _currentSlideIndex;
    public bool IsInitialized => _isInitialized;

    /// For screens that are built by code.
    internal void Configure(ScrollView scroll, UiRect? dots, bool growsInCenter) =>
        (_mainScroll, _bottomPanel, _scaleUpInCenter) = (scroll, dots, growsInCenter);

    /// Slides along the dots, in the look of the one that it is on.
    internal void SetSelector(UiRect indicator) => (_selectorIndicator, _selectorVariant) = (indicator, indicator.Object.Get<SceneObjectSelector>());

    protected override void OnFirstFrame()
    {
        // An authored indicator has not been through SetSelector yet, so its variants are fetched
        // here.
        if (_selectorIndicator is { } indicator) SetSelector(indicator);
        (_mainScroll.HasInertia, _mainScroll.IsEndless) = (false, _infiniteScroll);
        _mainScroll.Moved += OnScrolled;
    }

    protected override void OnDestroyed() => _mainScroll.Moved -= OnScrolled;

    /// <summary>
    /// With five slides, slide 2 is at 2 / 4 = 0.5. A lone slide has no range to divide by and
    /// counts as centred. Indexes past the list give positions outside 0 to 1, which the endless
    /// mode relies on.
    /// </summary>
    private float PositionOf(int slide) => _slides.Count < 2 ? 0.5f : (float)slide / (_slides.Count - 1);

    private float ScrollPosition
    {
        get => _mainScroll.Position.X;
        set => _mainScroll.Position = new Vector2(value, 0);
    }

    public void Init(SceneObject? defaultSlide)
    {
        int focus = defaultSlide is null ? -1 : _slides.IndexOf(defaultSlide);
        // Reached when the slide is null or not in the list. With four slides and 2 opened last,
        // this gives 3, and the next time 0.
        if (focus < 0) focus = _lastDefaultSelectedIndex + 1 < _slides.Count ? _lastDefaultSelectedIndex + 1 : 0;
        _lastDefaultSelectedIndex = focus;
        _isInitialized = true;
        _mainScroll.IsHorizontal = _slides.Count > 1;
        // Dots added since may have come after the indicator in the panel, so it is moved back to
        // the last place.
        if (_selectorIndicator is { Parent: { } panel } indicator) indicator.SiblingIndex = panel.Children.Count - 1;
        SetFocusToSlide(focus, false);
    }

    public void SetFocusToSlide(SceneObject slide, bool animated)
    {
        // Stays in the current lap instead of winding back to the first: with five slides and
        // index 12, slide 3 becomes 3 + 5 * 2 = 13. A slide that isn't in the list is ignored, so
        // an empty list never gets to the division.
        if (_slides.IndexOf(slide) is >= 0 and var index) SetFocusToSlide(index + _slides.Count * (_currentSlideIndex / _slides.Count), animated);
    }

    public void SetFocusToSlide(int index, bool animated)
    {
        (_focusAnim, _autoPlayTime) = (0, 0);
        // The inner Max keeps the upper bound at 0 for an empty list, where Clamp would otherwise
        // throw.
        _currentSlideIndex = _infiniteScroll ? index : Math.Clamp(index, 0, Math.Max(0, _slides.Count - 1));
        float to = PositionOf(_currentSlideIndex);
        if (!animated)
        {
            ScrollPosition = to;
            GoIdle();
            return;
        }
        (_animState, _fromNormPos) = (AnimState.HorizontalFocusChange, ScrollPosition);
        // Short ways take less time. With five slides and 0.5 seconds, a distance of 0.1 gives 0.1
        // * 5 = 0.5 of the time, 0.25 seconds; a whole slide is 0.25 away and takes the full time.
        _focusTotalTime = _focusAnimTime * Maths.Clamp01(MathF.Abs(_fromNormPos - to) * _slides.Count);
    }

    private void GoIdle()
    {
        _animState = AnimState.Idle;
        Announce(_currentSlideIndex);
    }

    /// <summary>
    /// Runs in each frame of a glide too, so listeners hear of slides passed on the way and may
    /// hear of the same one repeatedly.
    /// </summary>
    private void Announce(int slide)
    {
        if (_slides.Count > 0) OnSlideSelected?.Invoke(_slides[InList(slide)]);
    }

    /// <summary>
    /// Appends the slide and returns its place in the list. A dot is made only when there are both
    /// a template and a panel, so there can be fewer dots than slides.
    /// </summary>
    public int AddSlide(SceneObject slide, Template? dot, int index)
    {
        _slides.Add(slide);
        if (dot is not null && _bottomPanel is not null)
        {
            _dots.Add(dot.Instantiate(_bottomPanel));
            _dotsVariantIndex.Add(0);
        }
        _mainScroll.IsHorizontal = _slides.Count > 1;
        return _slides.Count - 1;
    }

    /// The slides themselves are their owner's.
    public void ClearSlides()
    {
        _slides.Clear();
        foreach (var dot in _dots) dot.Destroy();
        _dots.Clear();
        _dotsVariantIndex.Clear();
        _litDot = -1;
    }

    public void SetStateDragging() => _animState = AnimState.Dragging;

    private void OnScrolled()
    {
        // IsHeld tells a finger's scrolling from the carousel's own, which must not break off a
        // glide.
        if (_isDraggable && _mainScroll.IsHeld) SetStateDragging();
    }

    protected override void Update()
    {
        float offset = _mainScroll.Offset.X;
        // A falling offset gives a positive speed, which Settle takes as a flick towards earlier
        // slides.
        if (_mainScroll.IsHeld && Clock.UnscaledDelta > 0) _speed = (_lastOffset - offset) / Clock.UnscaledDelta;
        _lastOffset = offset;

        switch (_animState)
        {
            case AnimState.Idle: PlayOn(); break;
            case AnimState.HorizontalFocusChange: MoveOn(); break;
            case AnimState.Dragging when !_mainScroll.IsHeld: Settle(); break;
        }
        if (_infiniteScroll) BringRound();
        if (_scaleUpInCenter) GrowSlides();
        LightDot();
        MoveSelector();
    }

    private void MoveSelector()
    {
        if (_selectorIndicator is not { } indicator || _bottomPanel is not { } panel) return;
        if (_selectorVariant is { } variant && _dotsVariantIndex.Count > 0 && InList(_currentSlideIndex) is var slide && slide < _dotsVariantIndex.Count)
            variant.SelectObjectByIndex(_dotsVariantIndex[slide]);
        // Whole laps come off before the clamp. With five slides and index 7 at rest, 1.75 less
        // PositionOf(5) = 1.25 leaves 0.5, the place of slide 2.
        float width = indicator.Width, position = ScrollPosition - (_slides.Count > 1 ? PositionOf(_currentSlideIndex - InList(_currentSlideIndex)) : 0);
        indicator.AnchoredPosition = new Vector2(width / 2 + (panel.Width - width) * Maths.Clamp01(position), 0);
    }

    private void PlayOn()
    {
        if (_isInitialized && MathF.Abs(ScrollPosition - PositionOf(_currentSlideIndex)) > 0.001f && _slides.Count > 1)
            ScrollPosition = PositionOf(_currentSlideIndex);      // its content was laid out anew
        // The clock only runs once the earlier tests have passed, and SetFocusToSlide sets it back
        // to 0.
        if (!_autoPlay || _autoPlayLock || _slides.Count < 2 || (_autoPlayTime += Clock.UnscaledDelta) <= _autoPlayThresholdTime) return;
        SetFocusToSlide(_infiniteScroll ? _currentSlideIndex + 1 : (_currentSlideIndex + 1) % _slides.Count, true);
    }

    private void MoveOn()
    {
        _focusAnim += Clock.UnscaledDelta;
        float to = PositionOf(_currentSlideIndex);
        if (_focusAnim > _focusTotalTime)
        {
            ScrollPosition = to;
            GoIdle();
            return;
        }
        // Fast at first, then slowing: half the time covers 1 - 2^-5, about 0.97 of the way. The
        // curve ends at about 0.999, which is why the branch above sets the exact target.
        float share = 1 - MathF.Pow(2, -10 * _focusAnim / _focusTotalTime), now = _fromNormPos + share * (to - _fromNormPos);
        ScrollPosition = now;
        Announce((int)MathF.Round(now * (_slides.Count - 1)));
    }

    /// A fast flick skips pages.
    private void Settle()
    {
        _autoPlayTime = 0;
        float page = (_infiniteScroll ? ScrollPosition : Maths.Clamp01(ScrollPosition)) * (_slides.Count - 1);
        // Pages beyond the neighbouring one: a speed of 1800 gives (1800 - 1000) / 800 = 1. The
        // cast cuts towards zero, so speeds from 400 up to 1800 add none.
        int extra = (int)((MathF.Abs(_speed) - FlickStart) / FlickPerPage);
        // At page 1.3 a speed of -2000 goes to 2 + 1 = 3; SetFocusToSlide keeps a finite carousel
        // within its list.
        if (_speed < -PAGE_FLICKING_SPEED_THRESHOLD) SetFocusToSlide((int)MathF.Ceiling(page) + extra, true);
        else if (_speed > PAGE_FLICKING_SPEED_THRESHOLD) SetFocusToSlide((int)MathF.Floor(page) - extra, true);
        else
        {
            float free = ScrollPosition * (_slides.Count - 1);
            int nearest = (int)MathF.Round(free);
            if (MathF.Abs(free - nearest) >= NearEnough) SetFocusToSlide(nearest, true);
            else if (nearest != _currentSlideIndex) SetFocusToSlide(nearest, false);      // drawn right into its place
        }
        _speed = 0;
    }

    private void GrowSlides()
    {
        float middle = _mainScroll.Transform.Position.X, scale = Host.Screen.Scale;
        foreach (var slide in _slides)
        {
            // Distance in logical units, whatever the screen's scale. A slide in the middle has
            // size 1.2, one 375 away 1.0, and from 750 on it stays 0.8.
            float away = MathF.Min(1, MathF.Abs(slide.Transform.Position.X - middle) / scale / ScaleReach);
            slide.Transform.LocalScale = Vector3.One * Maths.Lerp(LargestSlide, SmallestSlide, away);
        }
    }

    private void LightDot()
    {
        int lit = _slides.Count == 0 ? -1 : InList((int)MathF.Round(ScrollPosition * (_slides.Count - 1)));
        // Sprites are touched only when another dot is due. ClearSlides resets _litDot, so that
        // new dots are lit even at the same index.
        if (lit == _litDot) return;
        _litDot = lit;
        for (int i = 0; i < _dots.Count; i++) _dots[i].Get<ImageHost>()?.SelectSpriteByIndex(i == lit ? 1 : 0, false, false);
    }
}
