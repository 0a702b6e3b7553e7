/*
 * Plays one duel for each seed in a range and prints faults, times and each hero's share of wins.
 * Run lets Begin set up an arena with the second team as a bot, then steps a RunPlayer until the
 * run is completed, failed or out of time. Exceptions, duels without an end and faults that the
 * run reports are told by seed and make the result 1 instead of 0. Line-up, level and arena follow
 * from the seed, so a told seed can be set up again with the same settings.
 */
using Battles;
using Game.Battle;
using Proto;
using Proto.Config;
using static Game.Battle.IPlacementStateHandler;

namespace Balance;

/// Battles of one player's team against another's, by seed: who wins, how long it takes, and what throws or never ends.
internal sealed class Duels(bool flings, int opponentLevelAdd, int spellLevel, bool meetsStrangers)
{
    /// <summary>
    /// In battle time, summed from the length of the steps, not by the clock.
    /// </summary>
    private const float MostSeconds = 120;

    public int Run(int from, int count)
    {
        int won = 0, faults = 0;
        var (times, wins, fights) = (new List<float>(), new Dictionary<CharacterTypeId, int>(), new Dictionary<CharacterTypeId, int>());
        // The try is inside the loop: a seed that throws is told as a fault, and the next one
        // still runs.
        for (int seed = from; seed < from + count; seed++)
            try
            {
                using var run = Begin(seed, out var team, out var others);
                RunPlayer.TakeSpells(run.Player, spellLevel);
                run.Place();
                var player = new RunPlayer(run, flings);
                float time = 0;
                while (run.State is not (State.DungeonCompleted or State.DungeonFailed) && time < MostSeconds)
                {
                    player.Step();
                    time += Battle.StepTime;
                }
                if (time >= MostSeconds)
                    Tell(seed, $"does not end in {run.State}: "
                        + string.Join(", ", run.Heroes.Concat(run.Foes).Where(who => who.IsActiveAndNotDead())
                            .Select(who => $"{who.TypeId} {who.HealthNormalised:0%} at {who.GridSpacePosition}, {who.CurrentActSlotId}, aims at {who.CurrentTarget?.TypeId}")));
                else if (run.Faults.Length > 0) Tell(seed, run.Faults);
                // A duel still running at the limit counts as lost for the team and won for the
                // others, and its time is kept too.
                bool isWon = run.State == State.DungeonCompleted;
                won += isWon ? 1 : 0;
                times.Add(time);
                // A hero on both sides gets two fights and one win from the duel, which pulls its
                // share towards one half.
                foreach (var (side, hasWon) in new[] { (team, isWon), (others, !isWon) })
                    foreach (var hero in side)
                    {
                        fights[hero] = fights.GetValueOrDefault(hero) + 1;
                        wins[hero] = wins.GetValueOrDefault(hero) + (hasWon ? 1 : 0);
                    }
            }
            catch (Exception error) { Tell(seed, error.ToString()); }
        // Sorted, because the summary picks by position: of 50 times those at 5, 25 and 45.
        times.Sort();
        Console.WriteLine($"{count} duels from seed {from}: {won} won, {faults} with faults, {times[times.Count / 10]:F0} / {times[times.Count / 2]:F0} / {times[times.Count * 9 / 10]:F0} seconds");
        foreach (var (hero, fought) in fights.OrderByDescending(pair =>
            wins[pair.Key]
                / (float)pair.Value)) Console.WriteLine($"  {World.GetHeroDef(hero)?.Rarity,-8} {hero,-36} {wins[hero] / (float)fought:P0} of {fought}");
        return faults == 0 ? 0 : 1;

        void Tell(int seed, string fault)
        {
            faults++;
            Console.WriteLine($"seed {seed}: {fault}");
        }
    }

    private DungeonRun Begin(int seed, out CharacterTypeId[] team, out CharacterTypeId[] others)
    {
        // The list of heroes below needs the assets' instance. If there is none yet, a battle is
        // opened and closed just to have it made.
        if (NewCharacterAssets.Instance is null) using (Battle.With(Fighter.Hero(CharacterTypeId.Orvik, 1, 1))) { }
        // The order of the draws is part of what a seed means: teams, level, then arena. Another
        // order gives other duels for the same seeds.
        var random = new Random(seed);
        var heroes = NewCharacterAssets.Instance!.AllCharacterAssets.Where(asset => asset.IsHero).Select(asset => asset.typeId).ToArray();
        (team, others) = (Pick(), meetsStrangers ? PickStrangers() : Pick());
        // The upper bound is excluded: levels go from 5 to 39, arenas from 1 to 3.
        int level = random.Next(5, 40);
        // A lambda can't capture an out parameter, so it gets this copy.
        var foes = others;
        return DungeonRun.Through($"arena_{random.Next(1, 4)}", team, level, seed, change: args =>
        {
            args.GameConfig.ParamsPlacementRpg.BattleRulesId = 5002;
            // Foes have the level drawn above plus opponentLevelAdd, but at least 1: level 5 with
            // -10 gives 1.
            args.Players.Add(new MatchServer.StartArgs.Types.Player
            {
                IsBot = true, PlayerId = "sim-1", DisplayName = "Wilma",
                BattleLoadout = new() { Heroes = { foes.Select(id => new Proto.Level.Battle.Loadout.Types.Hero { HeroId = id }) } },
                Inventory = new() { Heroes = { foes.Select(id => new Proto.Player.Inventory.Types.Hero { Id = id, Level = Math.Max(1, level + opponentLevelAdd),
                    StarRank = 1 }) }, Spells = { RunPlayer.SpellsOf(spellLevel) } },
            });
            // Runs after the foes were added, so that both sides are taught.
            foreach (var hero in args.Players.SelectMany(player => player.Inventory.Heroes)) Floors.Teach(hero);
        });

        CharacterTypeId[] PickStrangers()
        {
            var bots = BackendPlayer.Records.World.BotConfig;
            BotTeam[] teams = [.. bots.Teams, .. bots.PersonalityOnlyTeams];
            // Neighbouring seeds meet the bots' teams in turn: with 8 teams, seed 10 meets the one
            // at index 2.
            return [.. teams[seed % teams.Length].Heroes];
        }
        // Shuffles all heroes and takes three. Each call shuffles anew, so both teams can have the
        // same hero.
        CharacterTypeId[] Pick() => [.. heroes.OrderBy(_ => random.Next()).Take(3)];
    }
}
