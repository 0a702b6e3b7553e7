/*
 * Plays some dungeons with a new player, then raises the inventory to one that lacks nothing and
 * stores its documents in a folder. The order matters: heroes are added before all of them are
 * equipped, and currencies are filled before the town grows. Goods get their final counts last,
 * because Fill would overwrite them.
 */
using Battles;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.Player;

namespace Balance;

/// The files of somebody who has played for long and has everything, for those who work on what only such players see.
internal static class SavedGame
{
    /// <summary>
    /// Wealth is for currencies, Cards for the cards of heroes and spells and for tokens.
    /// </summary>
    private const int Wealth = 100_000, Cards = 500;

    public static int Write(string folder, int level, int dungeons, int townLevels)
    {
        var player = new BackendPlayer();
        for (int i = 0; i < dungeons; i++)
        {
            Fill(player.Inventory);
            // Where Start brings no GameplayConfig there is nothing to fight, and a trade is asked
            // for instead. That also uses up one of the rounds.
            if (player.Start() is { GameplayConfig: not null } start) player.End(start);
            else player.Ask<GameModeTradeResponse>("gamemode/trade", new GameModeTradeRequest { SlotId = BackendPlayer.Campaign });      // somebody trades here
        }

        var records = BackendPlayer.Records.World;
        var inventory = player.Inventory;
        // Playing may have raised the level already; it is never lowered here.
        inventory.Player.Level = Math.Max(inventory.Player.Level, level);
        Fill(inventory);
        // Heroes already owned keep what they have; only missing ones are added, with all their
        // passives.
        foreach (var hero in records.Heroes.Heroes_)
        {
            if (!inventory.Heroes.Any(owned => owned.Id == hero.Id))
                inventory.Heroes.Add(new Inventory.Types.Hero { Id = hero.Id, Level = 1, StarRank = 1,
                    PassivesOwned = { hero.Passives.Select(id => new Inventory.Types.Passive { Id = id }) } });
            if (!inventory.HeroCards.Any(cards => cards.Id == hero.Id)) inventory.HeroCards.Add(new Inventory.Types.HeroCards { Id = hero.Id });
        }
        // Runs over new and old heroes alike, at half the player's level: 40 gives 20.
        foreach (var hero in inventory.Heroes)
            Floors.Equip(hero, level / 2f, records.Heroes.Heroes_.First(known => known.Id == hero.Id).Rarity);      // with the stars that such a level takes
        foreach (var cards in inventory.HeroCards) cards.CardsOwned = Cards;
        inventory.HeroesNotOwned.Clear();
        foreach (var spell in records.Spells.Spells_)
            if (!inventory.Spells.Any(owned => owned.TypeId == spell.TypeId))
                inventory.Spells.Add(new Inventory.Types.Spell { TypeId = spell.TypeId, Level = 1 });
        foreach (var spell in inventory.Spells) spell.CardsOwned = Cards;
        inventory.SpellIdsNotOwned.Clear();
        // The first value of either enum is left out; every other pair of element and grade gets
        // tokens.
        foreach (var element in Enum.GetValues<ElementalType>().Skip(1))
            foreach (var grade in Enum.GetValues<TokenType>().Skip(1))
            {
                // An existing entry is reused, so no pair appears twice.
                var tokens = inventory.ElementalTokens.FirstOrDefault(held => held.ElementalType == element && held.TokenType == grade);
                if (tokens is null) inventory.ElementalTokens.Add(tokens = new() { ElementalType = element, TokenType = grade });
                tokens.NumberOwned = Cards;
            }
        inventory.TutorialsSeen = ulong.MaxValue;
        if (townLevels > 0)
        {
            var town = new Town(player);
            town.Grow(townLevels);
            Console.WriteLine(town);
        }

        // Goods lie on shelves, some of them free.
        inventory = player.Inventory;
        // Level and number of cells come from the same upgrade record, so that they agree.
        var shelves = inventory.GameCurrencyStorages[0];
        (shelves.UpgradeLevel, shelves.CellsMaxCount) =
            (records.MetaGame.Shared.GameCurrencyStorageUpgrades[3].UpgradeLevel, records.MetaGame.Shared.GameCurrencyStorageUpgrades[3].CellsMaxCount);
        shelves.Cells.Clear();
        // Goods that stack get almost two stacks: with a size of 10, 20 - 2 = 18, which is a full
        // one and one with 8. Other currencies keep their count.
        foreach (var held in inventory.GameCurrencies)
            if (BackendPlayer.Records.FindByValue<Proto.GameData.Currency.Currency>(held.CurrencyEnumId) is { GameCurrencyStorageStackMaxSize: > 0
                and var shelf })
                held.Count = shelf * 2 - shelf / 4;

        // The first game on this folder takes it over.
        using var store = new PlayerStore(Path.Combine(folder, "backend"));
        store.Save("", player.Documents);
        return 0;
    }

    /// <summary>
    /// A cap below Wealth wins: 500 gives 500, while no cap or one of 250,000 gives 100,000.
    /// Experience is left alone.
    /// </summary>
    private static void Fill(Inventory inventory)
    {
        foreach (var held in inventory.GameCurrencies.Where(held => held.CurrencyEnumId != Economy.Currencies.PlayerExperience))
            held.Count = held.Cap is > 0 and < Wealth ? held.Cap : Wealth;
    }
}
