using Proto.GameData.Config;

namespace Game.Ui;

/// One way to go on after a lost battle. Until the shop can sell it, it offers nothing.
public sealed partial class GameoverContinueOption : Component
{
    public void Setup(GameoverContinue gameoverContinue, Action<GameoverContinue> onRevive) { }
}
