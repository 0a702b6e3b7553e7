using Proto.Api.Game;

namespace Game.Ui;

/// Two sets of progress were found: the player keeps one.
public sealed class MultipleAccountsModal : Modal
{
    public static MultipleAccountsModal Open(LoginResponse.Types.MultiplePlayerDocuments documents, Action<bool> keepsGuest) =>
        UIModalService.Make<MultipleAccountsModal>("System/MultipleAccountsModal", true);
}
