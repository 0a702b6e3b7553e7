using Economy;
using Proto;
using Proto.Api.Game;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// The player's own level, name and picture.
internal sealed class Profile : Chapter
{
    public Profile(Session session) : base(session)
    {
        On(Operations.PlayerLevelUp, LevelUp);
        On(Operations.SetPlayerIcon, SetIcon);
        On(Operations.ChangePlayerName, RenamePlayer);
    }

    private PlayerLevelUpResponse LevelUp(PlayerLevelUpRequest request)
    {
        var player = Inventory.Player;
        Require(request.CurrentLevel == player.Level, Error.ClientDataMismatch, $"The player has level {player.Level}, not {request.CurrentLevel}.");
        int needed = Experience.ToLeave(player.Level, Records.Levels);
        Require(needed != Upgrades.NotAvailable, Error.InvalidItem, $"Level {player.Level} is the highest.");
        Session.Pay(new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Currencies.PlayerExperience, Count = needed } } });
        player.Level++;
        Session.RenewShop();      // some goods wait for a level

        var configured = Records.Levels.LevelUpPrizes.FirstOrDefault(entry => entry.PlayerLevel == player.Level)?.Prize ?? new();
        var prize = configured.Clone();
        if (prize.ChestPrizes.Count == 0 && Records.Levels.LevelUpChestIdCycle is { Count: > 0 } cycle)
            prize.ChestPrizes.Add(new ChestPrize { Id = cycle[(player.Level - 2) % cycle.Count] });
        return new() { NewLevel = player.Level, Prize = configured, Chests = { Session.Grant(prize, source: ChestSource.PlayerLevelUp).ChestRewards } };
    }

    private SetPlayerIconResponse SetIcon(SetPlayerIconRequest request)
    {
        var owned = Inventory.Customizations;
        Require(owned.PlayerIconsV2.Contains(request.PlayerIconIdV2) && owned.PlayerIconFramesV2.Contains(request.PlayerIconFrameIdV2), Error.NotUnlocked,
            "The player doesn't own this picture.");
        (Inventory.Player.CurrentIconV2, Inventory.Player.CurrentIconFrameV2) = (request.PlayerIconIdV2, request.PlayerIconFrameIdV2);
        return new();
    }

    private ChangePlayerNameResponse RenamePlayer(ChangePlayerNameRequest request)
    {
        Session.Rename(request.NewName, request.Free, Records.ProfileRules.PlayerNameSettings, Inventory.Player.ChangePlayerName,
            progress => Inventory.Player.ChangePlayerName = progress, isUnique: true);
        Local.DisplayName = request.NewName;
        return new() { NewDisplayName = request.NewName };
    }
}
