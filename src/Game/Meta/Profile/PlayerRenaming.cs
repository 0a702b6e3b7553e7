using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Lets the player choose another name.
public static class PlayerRenaming
{
    private static Player? Player => Rozaru.Player.Get();

    public static void Open()
    {
        if (Player is not { } player || Rozaru.GameData.Get()?.PlayerProfileSettings?.Wrapper?.Data?.PlayerNameSettings is not { } rules) return;
        ChangeNameModal.Open().Setup(player.DisplayName, rules, player.Inventory.Player.ChangePlayerName, Send);
    }

    private static void Send(ChangeNameModal modal, string newName, bool isFree)
    {
        Ask.Backend(Player!.APIClient.Queue(Operations.ChangePlayerName, new() { NewName = newName, Free = isFree }), reply =>
        {
            Player!.DisplayName = reply.NewDisplayName;
            if (modal.Exists() && !modal.IsClosing) modal.Close();
        }, (error, _) =>
        {
            if (!Explain(error)) return false;
            Unblock(modal);
            return true;
        }, () => Unblock(modal));
    }

    /// What is wrong with a name is no fault of the game.
    private static bool Explain(Error error)
    {
        Modal? explanation = error switch
        {
            Error.NameHasProfanity or Error.NameFreeChangeNotAllowed or Error.NameHasInvalidCharacters =>
                Say(LocalizationEntries.MENU_NAME_REFUSED_TITLE, LocalizationEntries.MENU_NAME_REFUSED),
            Error.NameAlreadyTaken => Say(LocalizationEntries.MENU_NAME_TAKEN_TITLE, LocalizationEntries.MENU_NAME_TAKEN),
            Error.NameChangeProhibited => Say(LocalizationEntries.MENU_NAME_FIXED_TITLE, LocalizationEntries.MENU_NAME_FIXED),
            _ => null,
        };
        return explanation is not null;
    }

    private static Modal Say(LocalizedKey title, LocalizedKey message) => MessageBoxSmallModal.Open().SetLocalizedTitle(title).SetLocalizedMessage(message);

    private static void Unblock(ChangeNameModal modal)
    {
        if (modal.Exists()) modal.BlockForEdit(false);
    }
}
