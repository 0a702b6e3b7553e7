/*
 * Opens the prize dialog on start and keeps the action running while it exists.
 */
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public sealed class GameActionDisplayPrize(Prize prize) : GameActionBase
{
    private Modal? _modal;

    public override void OnStart() => _modal = DisplayPrizeModal.Open(prize);
    public override bool OnTick() => _modal.Exists();
}
