using Proto.Api.Game;

namespace Game.Backend;

/// What a login may have to ask.
internal static class LoginDialogs
{
    /// In front of the start screen.
    public const int SortingOrder = 10009;

    public static void PickDocument(LoginResponse.Types.MultiplePlayerDocuments documents, Action<bool> keepsGuest)
    {
        var modal = MultipleAccountsModal.Open().SetDocuments(documents).SetCallback(keepsGuest);
        Init.Instance?.SetCanvasCamera(modal.Canvas, SortingOrder);
    }
}
