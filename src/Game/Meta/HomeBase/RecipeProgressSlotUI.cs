/*
 * Shows one production place of a workbench, with the product in the works and the time left.
 * Create decides for good whether the place is unlocked; a locked one gets a lock and the level
 * that opens it, but no button. UpdateProgress hands an unlocked place its current progress, or
 * null when it is free, along with the callback for a change. Update then counts the time down,
 * and a tap passes the timer and that callback to ClockTimer.SpeedUp.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.HomeBase;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

/// A place on the workbench: locked, free, or with something in the works. A tap hurries it.
public sealed class RecipeProgressSlotUI : Component
{
    private const float Size = 146;

    private ProductContentArea _card = null!;
    private LocalizedTextLabel _text = null!;
    private bool _isUnlocked;
    private CityElement.Types.RecipeProgress? _progress;
    private Action? _refresh;

    /// <summary>
    /// A locked place doesn't count as empty, though it has no progress either.
    /// </summary>
    public bool IsSlotEmpty => _isUnlocked && _progress is null;
    /// <summary>
    /// True from the last second of the timer on, and for as long as this progress stays set.
    /// Without a timer there is nothing to wait for.
    /// </summary>
    public bool NeedRefresh => _progress?.Timer is not null && HomeBaseTimers.SecondsLeft(_progress.Timer) < 1;

    public static RecipeProgressSlotUI Create(Transform parent, bool isUnlocked, int unlockedAtLevel)
    {
        var place = Kit.Frame(parent, "well");
        place.Object.Name = $"queue-{parent.Children.Count}";
        place.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(Size, Size));
        place.TakesHits = true;
        return place.Object.Add<RecipeProgressSlotUI>(slot =>
        {
            slot._isUnlocked = isUnlocked;
            slot._card = HomeBaseCards.CreatePlace(place.Rect, new Vector2(0.5f, 1), new Vector2(0, -8), 94);
            slot._text = GameKit.Text(place.Transform, 24);
            slot._text.Rect.Bottom(42, 6, 4);
            (slot._text.Wraps, slot._text.TakesHits) = (false, false);
            // Only an unlocked place gets a ScalingButton, and it returns before the lock is
            // drawn.
            if (isUnlocked)
            {
                place.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (place.Object, 0.94f)).OnClick.AddListener(slot.OnClick);
                return;
            }
            var shut = Kit.Picture(place.Transform, "lock");
            shut.KeepsAspect = true;
            shut.Rect.Fill(26, 40, 26, 12);
            // Levels count from 0 in the data and from 1 on screen: 2 is shown as 3.
            slot._text.SetLocalizationReference(LocalizationEntries.UI_LEVEL_NUMBER, unlockedAtLevel + 1);
        });
    }

    public void UpdateProgress(CityElement.Types.RecipeProgress? progress, Action refresh)
    {
        // This also guards the lookup of the ScalingButton below, which a locked place doesn't
        // have.
        if (!_isUnlocked) return;
        (_progress, _refresh) = (progress, refresh);
        _card.FillFirst(Recipe?.ResourcesExchange.OutputResources, HomeBaseCards.InTheWorks);
        Object.Get<ScalingButton>()!.Interactable = progress?.Timer is not null;      // else there is nothing to hurry
        // Update writes the label only while there is a timer, so the last time shown has to be
        // wiped here.
        if (progress?.Timer is null) _text.SetNonLocalizedText("");
    }

    /// <summary>
    /// Looked up anew at each use; null for a free place and for an id that the game data doesn't
    /// know, and its callers accept both.
    /// </summary>
    private Recipe? Recipe => _progress is not null && Rozaru.GameData.Get()!.GetAssetRaw<Recipe>(_progress.RecipeId, out var recipe) ? recipe : null;

    protected override void Update()
    {
        if (_progress?.Timer is { } timer)
            _text.SetLocalizationReference(LocalizationGlobals.ToLocalizedTimeFormat(HomeBaseTimers.SecondsLeft(timer), out var parts), parts);
    }

    private void OnClick()
    {
        var good = BuildingDetailModal.GoodOf(Recipe?.ResourcesExchange.OutputResources);
        ClockTimer.SpeedUp(_progress?.Timer, new TimerSpeedUpModal.Info
        {
            SpriteRef = good?.DisplayedSprite, ObjectName = LocalizedKey.FromTextRef(good?.DisplayedNameV2),
            ActionText = LocalizationEntries.UI_PRODUCTION_IN_PROGRESS,
        }, _refresh);
    }
}
