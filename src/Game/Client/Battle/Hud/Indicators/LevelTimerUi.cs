using Engine.Ui;

namespace Game.Client;

/// The time of the battle.
public sealed class LevelTimerUi : LevelUiBase
{
    public Label? TimerText { get; set; }

    public override void PropagateVisibilityFromMaster(bool visible) => Object.ActiveSelf = visible;

    public void SetTimeMMSS(float seconds)
    {
        if (TimerText is not { } label) return;
        Span<char> text = stackalloc char[16];
        if (text.TryWrite($"{(int)(seconds / 60):00}:{(int)(seconds % 60):00}", out int length)) label.SetText(text[..length]);
    }
}
