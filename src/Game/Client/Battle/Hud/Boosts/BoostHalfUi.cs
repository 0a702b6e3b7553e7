using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// What is good about a boost, or bad, on one line behind its sign, with its time at the end.
public sealed class BoostHalfUi : Component
{
    [Authored] private LocalizedTextLabel _text = null!;
    [Authored] private BoostTimeUi _time = null!;

    /// Hidden without a boost.
    public void Show(BoostDef? def, string text, LevelGo level)
    {
        Object.ActiveSelf = def is not null;
        _text.SetNonLocalizedText(text);
        _time.Show(def, level);
    }
}
