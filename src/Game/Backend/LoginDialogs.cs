using Game.Ui;
using Proto.Api.Game;

namespace Game.Backend;

/// What a login may have to ask.
internal static class LoginDialogs
{
    private const int SortingOrder = 10009;

    /// In front of the start screen, with its backdrop.
    public static void BringForward(Modal modal)
    {
        modal.Canvas.Order = SortingOrder;
        if (modal.FadeOut is { } backdrop) backdrop.Canvas.Order = SortingOrder - 1;
    }

    public static void PickDocument(LoginResponse.Types.MultiplePlayerDocuments documents, Action<bool> keepsGuest)
    {
        BringForward(MultipleAccountsModal.Open().SetDocuments(documents).SetCallback(keepsGuest));
    }
}
