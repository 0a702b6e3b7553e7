/*
 * Holds the authored start button, which may be null, for this class and subclasses in the same
 * assembly.
 */
using Game.Ui;

namespace Game.Meta;

public partial class BattleStartModal
{
    [Authored] private protected ButtonBase? startBattleButton;
}
