using Economy;
using Proto;
using Proto.Api.Game;
using Proto.GameData.PlayerSettings;
using Proto.NameChange;

namespace LocalBackend;

/// The player's own level, name and picture.
public sealed partial class Backend
{
    private void DefinePlayer()
    {
        On(Operations.PlayerLevelUp, LevelUp);
        On(Operations.SetPlayerIcon, SetIcon);
        On(Operations.ChangePlayerName, RenamePlayer);
    }

    private PlayerProfileSettings Profile => _world.World.PlayerProfileSettings.FirstOrDefault() ?? new();
    private PlayerProfileSettings.Types.PlayerLevelUpSettings Levels => Profile.PlayerLevelUpSettings ?? new();

    private PlayerLevelUpResponse LevelUp(PlayerLevelUpRequest request)
    {
        var player = Inventory.Player;
        Require(request.CurrentLevel == player.Level, Error.ClientDataMismatch, $"The player has level {player.Level}, not {request.CurrentLevel}.");
        int needed = Experience.ToLeave(player.Level, Levels);
        Require(needed != Upgrades.NotAvailable, Error.InvalidItem, $"Level {player.Level} is the highest.");
        Pay(new Prize { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = Currencies.PlayerExperience, Count = needed } } });
        player.Level++;

        var configured = Levels.LevelUpPrizes.FirstOrDefault(entry => entry.PlayerLevel == player.Level)?.Prize ?? new();
        var prize = configured.Clone();
        if (prize.ChestPrizes.Count == 0 && Levels.LevelUpChestIdCycle is { Count: > 0 } cycle) prize.ChestPrizes.Add(new ChestPrize { Id = cycle[(player.Level - 2) % cycle.Count] });
        return new() { NewLevel = player.Level, Prize = configured, Chests = { Grant(prize, source: ChestSource.PlayerLevelUp).ChestRewards } };
    }

    private SetPlayerIconResponse SetIcon(SetPlayerIconRequest request)
    {
        var owned = Inventory.Customizations;
        Require(owned.PlayerIconsV2.Contains(request.PlayerIconIdV2) && owned.PlayerIconFramesV2.Contains(request.PlayerIconFrameIdV2), Error.NotUnlocked, "The player doesn't own this picture.");
        (Inventory.Player.CurrentIconV2, Inventory.Player.CurrentIconFrameV2) = (request.PlayerIconIdV2, request.PlayerIconFrameIdV2);
        return new();
    }

    private ChangePlayerNameResponse RenamePlayer(ChangePlayerNameRequest request)
    {
        Rename(request.NewName, request.Free, Profile.PlayerNameSettings, Inventory.Player.ChangePlayerName, progress => Inventory.Player.ChangePlayerName = progress, isUnique: true);
        Local.DisplayName = request.NewName;
        return new() { NewDisplayName = request.NewName };
    }

    private void Rename(string name, bool claimsFree, Config? rules, Progress? progress, Action<Progress> keep, bool isUnique)
    {
        var limit = rules?.NameCharacterLimit ?? new() { Min = 1, Max = 16 };
        Require(NameRule.Fits(name, limit.Min, limit.Max), Error.NameHasInvalidCharacters, $"Names have {limit.Min} to {limit.Max} letters, digits, blanks or -'._");
        Require(!isUnique || !IsTaken(name), Error.NameAlreadyTaken, "Somebody else has this name.");

        bool isCounted = progress is not null && progress.FreeChangeNameCount < (rules?.FreeChangeNameMaxCount ?? 0);
        bool isFree = progress is null or { LastChangeNameTimeUnix: 0 } || isCounted || rules?.ChangeNameFreeWaitTime is > 0 and var wait && Now - progress.LastChangeNameTimeUnix >= wait;
        Require(isFree || !claimsFree, Error.NameFreeChangeNotAllowed, "This change isn't free.");
        if (!isFree) PayOrBuy(rules?.ChangeNamePrice);
        keep(new Progress { FreeChangeNameCount = (progress?.FreeChangeNameCount ?? 0) + (isCounted ? 1 : 0), LastChangeNameTimeUnix = Now });
    }

    private bool IsTaken(string name) => People.All.Exists(person => string.Equals(person.Name, name, StringComparison.CurrentCultureIgnoreCase));
}
