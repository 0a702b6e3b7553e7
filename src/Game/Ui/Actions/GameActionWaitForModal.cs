/*
 * Ticks on while a modal that somebody else has opened still exists, and carries the modal's type
 * in its `PrettyName`.
 */
using Game.Floor;

namespace Game.Ui;

public sealed class GameActionWaitForModal : GameActionBase
{
    private readonly Modal? _modal;

    public GameActionWaitForModal(Modal? modal) => (_modal, PrettyName) = (modal, $"Modal {modal?.GetType().FullName}");

    public override void OnStart() { }
    public override bool OnTick() => _modal.Exists();
}
