namespace Game.Meta;

/// Pages follow the finger; let go, the nearest one in its direction comes to rest.
public sealed partial class MainMenuScene
{
    private const float Resistance = 0.3f;           // share of the way that pages go beyond the first and the last
    private const float TurnShare = 0.25f;           // share of a page that turns it
    private const float FlingSpeed = 500;            // logical units a second that turn the page whatever the way

    /// Off: pages change by their buttons alone.
    public bool SwipesPages { get; set; } = true;

    private void BuildSwiping()
    {
        if (!SwipesPages) return;
        _panelsRoot.Object.Add<PageSwipe>(swipe => (swipe.Started, swipe.Moved, swipe.Ended) = (StartSwipe, Swipe, EndSwipe));
    }

    private void StartSwipe()
    {
        if (_isInitialized) _animState = AnimState.Dragging;
    }

    private void Swipe(float step)
    {
        if (_animState != AnimState.Dragging) return;
        float last = (PanelRoots.Length - 1f) / PanelRoots.Length, position = HorizontalNormalizedPosition;
        bool isBeyond = position < 0 && step > 0 || position > last && step < 0;
        HorizontalNormalizedPosition = position - step * (isBeyond ? Resistance : 1) / _panelsRoot.Width;
    }

    private void EndSwipe(float speed)
    {
        if (_animState != AnimState.Dragging) return;
        float at = HorizontalNormalizedPosition * PanelRoots.Length, way = at - _focusPanel;
        int goal = MathF.Abs(speed) < FlingSpeed ? _focusPanel + MathF.Sign(way) * (int)(MathF.Abs(way) + 1 - TurnShare)
            : speed < 0 ? (int)MathF.Ceiling(at) : (int)MathF.Floor(at);
        goal = Math.Clamp(goal, 0, PanelRoots.Length - 1);
        if (goal != _focusPanel && CanOpenPage(goal)) SetStateFocusPanel(goal, true);
        else StartMove(FocusAnimTime);
    }
}
