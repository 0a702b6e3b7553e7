/*
 * Runs `setupModal` when the action starts, not when it is built, and with `waitForModal` ticks on
 * while that modal exists.
 */
using Game.Floor;

namespace Game.Ui;

public sealed class GameActionCreateModal(Func<Modal?> setupModal, bool waitForModal) : GameActionBase
{
    private Modal? _modal;

    public override void OnStart() => _modal = setupModal();
    public override bool OnTick() => waitForModal && _modal.Exists();
}
