namespace Game.Client;

/// The icon jumps when something arrives in the bag.
public sealed partial class LootIndicatorUi
{
    private const float TickleScale = 0.6f, TickleTime = 0.6f;      // seconds
    private const float LeastProgress = 0.25f;                      // of the jump before, or the new one is left out

    public void TickleLootBagIcon(CurrencyEnum currency)
    {
        if (GetLootTransform(currency) is not { } icon) return;
        if (_tickleTweenId.TryGetValue(currency, out var running) && !running.IsDone)
        {
            if (running.Progress <= LeastProgress) return;
            running.Kill();
        }
        var scale = _originalCurrencyIconScale.GetValueOrDefault(currency, Vector3.One);
        icon.LocalScale = scale * TickleScale;
        _tickleTweenId[currency] = icon.ScaleTo(scale, TickleTime).SetEase(Ease.OutExpo);
    }

    protected override void OnDestroyed()
    {
        foreach (var tween in _tickleTweenId.Values) tween.Kill();
        _tickleTweenId.Clear();
    }
}
