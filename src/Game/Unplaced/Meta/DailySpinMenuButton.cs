using Game.Ui;

namespace Game.Meta;

/// Opens the wheel, and says when a turn is free.
public sealed class DailySpinMenuButton : Component
{
    public static void AddTo(ButtonBase button, TolvenarkBadge badge)
    {
        button.Object.Add<DailySpinMenuButton>();
        badge.AddInfoGetter(DailySpinModal.CountFreeSpins);
    }
}
