using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Tells the screen that everything has been shown.
public sealed class GameActionRewardApplyFinished(IApplyRewardHandler? sender) : GameActionBase
{
    public override void OnStart() => sender?.OnRewardApplyFinished();
    public override bool OnTick() => false;
}
