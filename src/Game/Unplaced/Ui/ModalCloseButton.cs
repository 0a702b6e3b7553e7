/*
 * Closes the top modal on a click, and does nothing when there is no modal service, no top modal,
 * or its input is disabled.
 */
using Game.Floor;

namespace Game.Ui;

/// Closes whichever dialog is in front.
public sealed class ModalCloseButton : Component
{
    [Authored] private UIGenericButton _button = null!;

    protected override void OnCreated() => _button.OnClick.AddListener(CloseTopModal);

    private static void CloseTopModal()
    {
        if (Rozaru.Modals.Get()?.GetTopModal(true) is { IsInputEnabled: true } modal) modal.Close();
    }
}
