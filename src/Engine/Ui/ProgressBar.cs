namespace Engine.Ui;

/// Shows a share. The fill keeps the round ends of its picture down to its smallest width.
public sealed class ProgressBar : Component
{
    private float _value, _shown = -1;

    public UiRect? FillRect { get; set; }

    /// Seconds for the whole way when the value jumps; 0 shows it at once.
    public float Glide { get; set; } = 0.4f;

    public float Value
    {
        get => _value;
        set
        {
            value = Maths.Clamp01(value);
            if (_value == value && _shown >= 0) return;
            _value = value;
            if (Glide <= 0 || _shown < 0 || !Object.IsActive) Show(value);
            else StartRoutine(Move());
        }
    }

    private System.Collections.IEnumerator Move()
    {
        float goal = _value;
        while (_value == goal && _shown != goal)
        {
            Show(Maths.MoveTowards(_shown, goal, Clock.UnscaledDelta / Glide));
            yield return null;
        }
    }

    private void Show(float share)
    {
        _shown = share;
        if (FillRect is not { } fill) return;
        fill.Object.ActiveSelf = share > 0;
        float least = fill.Object.Get<Image>()?.Sprite is { } sprite ? sprite.Border.X + sprite.Border.Z : 0;
        float whole = (fill.Parent as UiRect)?.Width ?? 0;
        fill.AnchorMax = new Vector2(whole > 0 ? MathF.Max(share, MathF.Min(1, least / whole)) : share, fill.AnchorMax.Y);
    }
}
