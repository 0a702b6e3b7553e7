using Battles;
using Economy;
using Game.Battle;
using Proto;
using Proto.Api.Game;
using Proto.GameData.Features;
using Proto.Level.GameResult;
using Proto.Player;
using static Game.Battle.IPlacementStateHandler;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;

namespace Balance;

/// Dungeons are really fought, with the player's own heroes, skills and spells. Arena battles aren't: a good half of them is won.
internal sealed partial class Everyday
{
    private const float ArenaChance = 0.55f, ArenaMinutes = 2, MinutesAroundABattle = 0.5f, SecondsBetweenRooms = 4;
    private const float LongestRun = 1800;      // seconds

    private const int MostStars = 3;

    /// It takes so much more strength to try again on the same day.
    private const float Growth = 0.5f;

    private static readonly SpellTypeId[] Favourites = [SpellTypeId.Fireball, SpellTypeId.Lightning, SpellTypeId.Heal, SpellTypeId.MeteorSpell,
        SpellTypeId.Tornado, SpellTypeId.Freeze, SpellTypeId.WaterWave];

    private readonly Dictionary<ulong, (int Day, GameResult Result, float Minutes)> _fought = [];
    private int _triedDay, _tries;
    private float _triedWith;
    private bool _wasInArena;

    private Proto.Player.Progress.GameModeProgress? CampaignProgress =>
        Owned.Progress.SlotProgress.FirstOrDefault(entry => entry.SlotId == BackendPlayer.Campaign)?.Progress;

    private static Proto.GameData.GameMode.DungeonNode? NodeOf(int area, int place) =>
        Records.AreaOf(Records.FindByValue<Proto.GameData.GameMode.GameMode>(BackendPlayer.Campaign)!, area)?.Nodes.ElementAtOrDefault(place);

    private Proto.GameData.GameMode.DungeonNode? NextNode =>
        CampaignProgress?.LatestPointer is { } place ? NodeOf(place.CurrentDungeonAreaIdx, place.CurrentDungeonIdx) : null;

    /// Of the dungeons that were won.
    public int StarsLeft => CampaignProgress!.DungeonAreas.SelectMany(area => area.Dungeons).Where(dungeon => dungeon.BestStarResult > 0)
        .Sum(dungeon => MostStars - dungeon.BestStarResult);

    private Proto.GameData.GameMode.TradeConfig? Trader => NextNode?.TradeNode;

    /// None after the last one, and none behind a trader who wasn't paid yet.
    public Proto.GameData.GameMode.DungeonNode? NextDungeon => NextNode is { TradeNode: null } node ? node : null;

    /// False when there is nothing left to fight with or for.
    private bool PlayBattle()
    {
        if (Trader is not null) Ask<GameModeTradeResponse>("gamemode/trade", new GameModeTradeRequest { SlotId = BackendPlayer.Campaign });
        ChooseTeam();
        bool hasEnergy = HasEnergyFor(BackendPlayer.Campaign);
        if (hasEnergy && NextDungeon is { } next && (_triedDay != Day || Strength >= _triedWith + Growth))
        {
            (_triedDay, _triedWith) = (Day, Strength);
            _tries++;
            if (!Fight(_player.Start())) return true;
            DungeonDays.Add(Day);
            string name = Path.GetFileNameWithoutExtension(Records.Find<Proto.GameData.Dungeons.Dungeon>(next.NodeAssetId)!.Header.Source);
            News.Add((Day, _tries > 1 ? $"{name} (try {_tries})" : name));
            Tries.Add(_tries);
            (_triedDay, _tries) = (0, 0);
            return true;
        }
        // Dungeon and arena take turns.
        _wasInArena = !_wasInArena;
        if (_wasInArena && PlayMatch()) return true;
        if (hasEnergy && DungeonDays.Count > 0)
        {
            Fight(FindEarlierDungeon());
            return true;
        }
        return PlayMatch();
    }

    private void FightGiant()
    {
        if ((Inventory.FeaturesMask >> (int)FeatureId.GameModeDailyDamage & 1) == 0 || !HasEnergyFor(BackendPlayer.DailyDamage)) return;
        ChooseTeam();
        Fight(_player.Start(slot: BackendPlayer.DailyDamage));
        Fetch();
        Train();
    }

    private bool HasEnergyFor(ulong slot) => Held(Currencies.Energy) >= Records.FindByValue<Proto.GameData.GameMode.GameMode>(slot)!.Cost.Items[0].Amount;

    private void ChooseTeam()
    {
        var team = new SavedLoadout
        {
            Heroes = { Team.Select(hero => new SavedLoadout.Types.SavedLoadoutHero { HeroId = hero.Id }) },
            Spells = { Favourites.Where(id => Inventory.Spells.Any(spell => spell.TypeId == id)).Take(TeamSize) },
        };
        Ask<StoreSavedLoadoutResponse>("store_saved_loadout", new StoreSavedLoadoutRequest { Loadout = team, Slot = Inventory.Teams.ActiveSlot });
    }

    /// The last one that was won, or the one before it where that one was lost today. Who has won them all tries for each star that is left once a day.
    private GameModeStartResponse FindEarlierDungeon()
    {
        var won = CampaignProgress!.DungeonAreas.SelectMany((area, at) => area.Dungeons.Select((dungeon, place) =>
                (Area: at, Place: place, Stars: dungeon.BestStarResult, Today: FoughtToday(NodeOf(at, place)!.NodeAssetId)?.Outcome)))
            .Where(dungeon => dungeon.Stars > 0 && dungeon.Today is null or Outcome.Won).Reverse();
        if (NextNode is null) won = won.OrderByDescending(dungeon => dungeon is { Stars: < MostStars, Today: null });
        var (area, place, _, _) = won.FirstOrDefault();
        return _player.Ask<GameModeStartResponse>("gamemode/start", new GameModeStartRequest
        {
            SlotId = BackendPlayer.Campaign, RequestType = GameModeStartRequest.Types.RequestType.BySlot,
            SelectUsage = GameModeStartRequest.Types.SelectedUsage.OverrideSelectedPointer, SelectAreaIndex = area, SelectDungeonIndex = place,
        });
    }

    private GameResult? FoughtToday(ulong dungeon) => _fought.TryGetValue(dungeon, out var last) && last.Day == Day ? last.Result : null;

    /// What was won today is won the same way again. Answers whether it was won.
    private bool Fight(GameModeStartResponse start)
    {
        ulong dungeon = start.GameplayConfig.ParamsPlacementRpg.DungeonId2;
        if (!_fought.TryGetValue(dungeon, out var fought) || fought.Day != Day || fought.Result.Outcome != Outcome.Won)
            _fought[dungeon] = fought = (Day, FightOnce(start, out float seconds), seconds / 60 + MinutesAroundABattle);
        var result = fought.Result.Clone();
        result.MatchId = start.MatchId;
        Pass(fought.Minutes);
        _player.Ask<GameModeEndResponse>("gamemode/end", new GameModeEndRequest { MatchId = start.MatchId, GameResult = result });
        return result.Outcome == Outcome.Won;
    }

    private GameResult FightOnce(GameModeStartResponse start, out float seconds)
    {
        using var run = DungeonRun.Of(start.GameplayConfig, Team, _luck.Next());
        RunPlayer.TakeSpells(run.Player, Inventory.Spells.Where(spell => Favourites.Where(Owns).Take(TeamSize).Contains(spell.TypeId)));
        foreach (var hero in Inventory.Heroes) _names[hero.Id] = Table.NameOf(hero.Id);
        foreach (var spell in Inventory.Spells) _names[spell.TypeId] = NewCharacterAssets.Instance!.GetSpellAsset(spell.TypeId)!.LocalizedName.GetLocalizedString();
        run.Place();
        var player = new RunPlayer(run);
        int rooms = 0;
        for (seconds = 0; run.State is not (State.DungeonCompleted or State.DungeonFailed) && seconds < LongestRun; seconds += Battle.StepTime)
        {
            var before = run.State;
            player.Step();
            if (before != State.Battle && run.State == State.Battle) rooms++;
        }
        seconds += rooms * SecondsBetweenRooms;
        var result = run.Mode.GetGameResults().PlayerResults[0];
        result.Outcome = run.State == State.DungeonCompleted ? Outcome.Won : Outcome.Lost;
        return result;

        bool Owns(SpellTypeId id) => Inventory.Spells.Any(spell => spell.TypeId == id);
    }

    /// False before the arena opens.
    private bool PlayMatch()
    {
        if (_player.Ask<StartMatchmakingResponse>("mm/start", new StartMatchmakingRequest { MatchType = MatchType.Standard }).ResponseError.Error
            != Error.MatchMakerPoll)
            return false;
        PollMatchmakingResponse found;
        var cursor = Google.Protobuf.ByteString.Empty;
        do
        {
            found = _player.Ask<PollMatchmakingResponse>("mm/poll", new PollMatchmakingRequest { Cursor = cursor });
            cursor = found.Cursor;
        }
        while (found.ResponseError.Error == Error.MatchMakerPoll);
        if (found.ResponseError.Error != Error.Ok) return false;

        var match = found.Assignment.Assignment;
        Pass(ArenaMinutes);
        var loot = match.Extensions.MatchConfig.ParamsPlacementRpg.GeneratedLoot;
        bool isWon = _luck.NextSingle() < ArenaChance;
        var result = new GameResult { Outcome = isWon ? Outcome.Won : Outcome.Lost, PlacementRpgParams = new() { LivesLeft = isWon ? 1 : 0 } };
        if (isWon)
        {
            result.PlacementRpgParams.CompletedRoomIds.Add(loot.Keys);
            result.PlacementRpgParams.NetCurrenciesGained.Add(loot.Values.SelectMany(reward => reward.GameCurrencies));
        }
        _player.Ask<GameModeEndResponse>("gamemode/end", new GameModeEndRequest { MatchId = match.MatchId, GameResult = result });
        return true;
    }

    private void Pass(float minutes)
    {
        _minutesLeft -= minutes;
        _minutesToday += (int)MathF.Round(minutes);
        _player.Wait(minutes / 60);
    }
}
