/*
 * Shows the portrait of the current target in a staged fight.
 */
using Engine.Ui;

namespace Game.Client;

public sealed partial class StagedFightUi
{
    [Authored] private Image _currentTargetPortrait = null!;

    public void SetCurrentTarget(Sprite? portrait)
    {
        // Null hides the whole object, so no blank image is left.
        _currentTargetPortrait.Object.ActiveSelf = portrait is not null;
        _currentTargetPortrait.Sprite = portrait;
    }
}
