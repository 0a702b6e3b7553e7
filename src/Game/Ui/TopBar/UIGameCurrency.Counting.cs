/*
 * Lets the number run from the amount shown to a new goal over _countTime in unscaled time, or
 * jump there at once when no time is set.
 */
namespace Game.Ui;

public partial class UIGameCurrency
{
    /// Seconds that the number takes from one amount to the next, whatever the difference. 0 for at once.
    [Authored] private float _countTime;

    private int _goal, _from, _shown = -1, _shownCap;
    private float _counted;

    private void CountTo(int count, int cap)
    {
        if (_countTime > 0 && _shown >= 0 && _shownCap == cap)
        {
            if (count == _goal) return;
            (_from, _goal, _counted) = (_shown, count, 0);
            return;
        }
        (_shown, _goal, _shownCap) = (count, count, cap);
        Write(count, cap);
    }

    private void Count()
    {
        if (_shown == _goal) return;
        _counted = MathF.Min(_counted + Clock.UnscaledDelta, _countTime);
        // Taking the difference in double keeps large amounts from overflowing int, and the last
        // step takes _goal itself, so rounding down can't leave it short.
        _shown = _counted >= _countTime ? _goal : (int)(_from + ((double)_goal - _from) * Easing.CubicEaseOut(_counted / _countTime));
        Write(_shown, _shownCap);
    }
}
