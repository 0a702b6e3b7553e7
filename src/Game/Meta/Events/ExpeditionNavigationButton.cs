using Game.Backend;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Leads to the expeditions, and says when whoever is out comes back.
public sealed class ExpeditionNavigationButton : Component
{
    private TolvenarkBadge? _badge;
    private ClockTimer _clockTimer = null!;
    private ScalingButton? _button;

    public TolvenarkBadge? Badge => _badge;

    private static Player? Player => Rozaru.Player.Get();
    public static bool IsUnderWay => !IsBack && Player?.Inventory?.Expeditions is { RunningExpeditionId: not 0 };
    private static bool IsBack => Player?.MetaGame?.IsRunningExpeditionFinished() == true;

    public static ExpeditionNavigationButton AddTo(ScalingButton button, TolvenarkBadge badge, UiRect clockPlace) =>
        button.Object.Add<ExpeditionNavigationButton>(made =>
    {
        (made._button, made._badge) = (button, badge);
        made._clockTimer = ClockTimer.Print(clockPlace, new Vector2(0, 0.5f));
        made._clockTimer.AutoHideAfterFinnish = true;
        badge.AddInfoGetter(() => IsBack ? 1 : 0);
    });

    public void SetOnClickCallback(Action clicked) => _button?.OnClick.AddListener(clicked);

    public void RefreshVisual()
    {
        if (IsUnderWay) _clockTimer.Show(false, LocalizationEntries.EMPTY);
        else _clockTimer.Hide(false, false);
    }

    protected override void Update()
    {
        if (IsBack) _clockTimer.Hide(false, false);
        else if (Player is { Inventory.Expeditions: { } held } player) _clockTimer.UpdateTimer(held.RunningExpeditionStartTime - player.ServerTimeRaw);
    }
}
