/*
 * Adds a line under the counter with the time to the next unit, hidden once the amount reaches the
 * cap. The time runs on without any inventory change, so Update refreshes it every frame unless
 * the value is set by hand.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// Also says when the next unit comes.
public class UITimedRefillGameCurrency : UIGameCurrency
{
    private readonly LocalizedKey _energyPlusText = LocalizationEntries.UI_PLUS_N_IN.CopyWithArguments(1);
    private Label _timer = null!;
    /// <summary>
    /// Starts at -1 so that even 0 seconds is written the first time. Later the text is rebuilt
    /// only when the second changes.
    /// </summary>
    private long _shownSeconds = -1;

    protected override void OnCreated()
    {
        _timer = Kit.Text(Transform, "", 24);
        _timer.Rect.Bottom(28, 3);
        _timer.Rect.OffsetMin = _timer.Rect.OffsetMin.WithX(28);      // under the pill, not under its picture
        _timer.Wraps = false;
        // The label must exist by now: the base may run Setup, whose sync already sets the timer.
        base.OnCreated();
        // The base added the pill after the label, so the label is moved behind it in the order of
        // children.
        _timer.Transform.SiblingIndex = int.MaxValue;
    }

    public override void SyncFromInventory(bool animate)
    {
        base.SyncFromInventory(animate);
        SetRefillTimer(LastSeenEnergyCount, Cap);
    }

    protected override void Update()
    {
        base.Update();
        if (Source == ValueSource.ManualControl) return;
        if (UpdateLastSeenEnergy()) SetAmountText(LastSeenEnergyCount, Cap, false);
        SetRefillTimer(LastSeenEnergyCount, Cap);
    }

    public void SetRefillTimer(int amount, int cap)
    {
        if (amount >= cap)
        {
            ShowTimer(false, false);
            return;
        }
        long seconds = Rozaru.Currency.Get()?.SecondsToNextRefill(CurrencyEnumId) ?? 0;
        ShowTimer(true, true);
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        // 125 seconds read 2:05.
        _timer.Text = $"{_energyPlusText.GetLocalizedString()} {seconds / 60}:{seconds % 60:00}";
    }

    public void ShowTimer(bool show, bool animate) => _timer.Object.ActiveSelf = show;
}
