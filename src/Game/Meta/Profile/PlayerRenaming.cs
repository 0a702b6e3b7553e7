using Proto;
using Proto.Api.Game;
using Rename = Game.Backend.ApiCall<Proto.Api.Game.ChangePlayerNameRequest, Proto.Api.Game.ChangePlayerNameResponse>;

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
        var call = Player!.APIClient.ChangePlayerName(new ChangePlayerNameRequest { NewName = newName, Free = isFree });
        var actions = Shell.Instance!.GameActions;
        actions.Queue(new GameActionWaitForServer<Rename>(call, (done, action) => OnReply(modal, done, action), (_, _) => Unblock(modal)));
        actions.Start(false);
    }

    private static void OnReply(ChangeNameModal modal, Rename call, GameActionBase action)
    {
        var reply = call.Reply;
        if (reply.Error is { Error: not Error.Ok } error)
        {
            action.QueueFront(new GameActionWaitForModal(Refuse(error, call)));
            Unblock(modal);
            return;
        }
        Player!.DisplayName = reply.NewDisplayName;
        Player.UpdateInventoryByServer(reply.NewInventory, "Change player name");
        if (modal.Exists() && !modal.IsClosing) modal.Close();
    }

    /// What is wrong with a name is no fault of the game.
    private static Modal Refuse(ResponseError error, Rename call) => error.Error switch
    {
        Error.NameHasProfanity or Error.NameFreeChangeNotAllowed or Error.NameHasInvalidCharacters => Say("Not allowed", "Sorry, the name was not accepted."),
        Error.NameAlreadyTaken => Say("Already taken", "Sorry, the name has already been taken by someone else."),
        Error.NameChangeProhibited => Say("Prohibited", "Sorry, you are not allowed to change your name."),
        _ => ErrorBroker.ReportServerError(error, call),
    };

    private static Modal Say(string title, string message) =>
        MessageBoxSmallModal.Open().SetLocalizedTitle((LocalizedKey)("raw:" + title)).SetLocalizedMessage((LocalizedKey)("raw:" + message));

    private static void Unblock(ChangeNameModal modal)
    {
        if (modal.Exists()) modal.BlockForEdit(false);
    }
}
