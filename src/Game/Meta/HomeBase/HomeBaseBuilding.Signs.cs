/*
 * Builds and updates two signs over a building: a bubble with an icon for what can be done, and a
 * pill with the time that work still takes. RefreshSigns decides which of them show and has to be
 * called when the state changes, for Update only keeps the time going. BuildSigns must have run
 * before either.
 */
using Engine.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// What calls the player from over its roof: something to open, to collect or to clear, and the time that work takes.
public sealed partial class HomeBaseBuilding
{
    private const float SignTime = 0.8f;

    private Image _sign = null!, _icon = null!;
    private LocalizedTextLabel _time = null!;
    private SceneObject _clock = null!;
    /// <summary>
    /// Starts at -1, so that even 0 seconds differs from it and gets written.
    /// </summary>
    private long _shownSeconds = -1;

    private void BuildSigns()
    {
        _sign = Kit.Picture(Transform, "bubble", 0.62f);
        _icon = Kit.Picture(_sign.Transform, "check", 0.5f);
        _icon.Rect.Center(new Vector2(0.5f, 0.6f), Vector2.Zero, new Vector2(42, 42));
        _icon.KeepsAspect = true;
        _sign.TakesHits = true;
        var pill = Kit.Picture(Transform, "pill");
        pill.Kind = ImageKind.Sliced;
        pill.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 46), new Vector2(160, 46));
        pill.TakesHits = true;
        _clock = pill.Object;
        _time = GameKit.Text(pill.Transform, 24);
        _time.Rect.Fill(30, 2, 6, 0);
        _time.Wraps = false;
        var hammer = Kit.Picture(pill.Transform, "hammer", 0.5f);
        hammer.KeepsAspect = true;
        hammer.Rect.Place(new Vector2(0, 0.5f), new Vector2(-16, 0), new Vector2(52, 52));
        // Touches pass through to the bubble and the pill, which do take them.
        foreach (var shown in new Graphic[] { _icon, _time, hammer }) shown.TakesHits = false;
        (_sign.Object.ActiveSelf, _clock.ActiveSelf) = (false, false);
    }

    /// <summary>
    /// One swing takes SignTime, so a full pulse there and back lasts 1.6 seconds, without end.
    /// </summary>
    protected override void OnFirstFrame() => _icon.Transform.ScaleTo(1.12f, SignTime).SetEase(Ease.InOutQuad).SetLoops(-1, TweenLoop.BackAndForth);

    public void RefreshSigns()
    {
        bool isAtRest = _currentState == ESelectableState.Idle && !IsLocalObject && !_homeBase.IsInEditMode;
        // Opening comes before collecting, and collecting before clearing. Nothing calls while the
        // building is selected, edited or not yet bought, or while the city is being edited.
        string? icon = !isAtRest ? null : IsReadyToOpen ? "Kit[check]" : CallsForCollecting ? PictureOf(LocalData.Storage.GameCurrencies.FirstOrDefault()?.CurrencyEnumId ?? 0)
            : MetaData?.CanBeCleared == true && Config?.Obstacle?.ShowReadyToCleanIcon == true ? _repository.HasBattleUpgradeRequirement(this) ? "Kit[page-battle]" : "Kit[hammer]" : null;
        _sign.Object.ActiveSelf = icon is not null;
        // Half its own height above the roof, so its lower edge touches it: a roof at 100 and a
        // height of 80 give 140.
        _sign.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, _roof + _sign.Rect.Height / 2), _sign.Rect.Size);
        if (icon is not null) _icon.Sprite = Engine.Assets.LoadNow<Sprite>(icon).Result;
        _clock.ActiveSelf = isAtRest && IsUnderConstruction;
        // Fills in the time at once, so the pill doesn't appear with an old text.
        ShowTime();
    }

    private static string PictureOf(ulong currency) => Rozaru.Currency.Get()?.GetGameCurrencyDef(currency)?.DisplayedSprite?.Address ?? "Kit[check]";

    protected override void Update()
    {
        if (_clock.ActiveSelf) ShowTime();
    }

    private void ShowTime()
    {
        if (!_clock.ActiveSelf) return;
        long left = HomeBaseServerRepository.SecondsLeft(MetaData?.Timer);
        // The text is put together only when the second changes, not in every frame.
        if (left == _shownSeconds) return;
        _shownSeconds = left;
        _time.SetLocalizationReference(LocalizationGlobals.ToLocalizedTimeFormat(left, out var parts).CopyWithArguments(parts));
    }
}
