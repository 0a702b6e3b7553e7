/*
 * Plays one dungeon by many seeds and sums up how each room went. Play drives a run step by step
 * and compares its state before and after each step: entering Battle opens a fight in a Room,
 * leaving it closes the fight and books its results. Totals gather over all calls, and Print
 * divides them by runs or tries, so Play has to come first. A Ledger, cleared at the start of each
 * fight, explains those that don't end.
 */
using Battles;
using Game.Battle;
using Proto;
using static Game.Battle.IPlacementStateHandler;

namespace Balance;

/// What happened in the rooms of one dungeon.
internal sealed class Table(string dungeon, float level, float foesAdd, int teamSize, int spellLevel)
{
    /// <summary>
    /// For a single fight, in battle time.
    /// </summary>
    private const int MostSeconds = 600;

    private sealed class Room
    {
        /// <summary>
        /// Sums over all finished fights in this room, so a room fought again after a defeat has
        /// more tries than runs.
        /// </summary>
        public int Tries, Wins, Fallen, Flings;
        public float Seconds, Longest;
        public readonly HashSet<string> Foes = [];
    }

    private readonly List<Room> _rooms = [];
    private readonly Dictionary<string, (int Runs, int Won)> _heroes = [];
    private readonly List<int> _firstCasts = [];      // in which room of each run that had one
    private int _runs, _won, _stuck, _spells, _heartsLost, _returns;

    public void Play(int seed, bool flings)
    {
        var team = Floors.TeamFor(dungeon, seed, teamSize);
        using var run = DungeonRun.Through(dungeon, team, 1, seed, change: Prepare);
        // Spells are taken before the team is placed and the first step is made.
        RunPlayer.TakeSpells(run.Player, spellLevel);
        run.Place();

        var player = new RunPlayer(run, flings);
        var ledger = new Ledger(run.Scene.GameplayEvents);
        // This Room is only a placeholder until the first battle and never enters _rooms.
        var (room, began, lastFlings, firstCast) = (new Room(), 0f, 0, 0);
        for (float time = 0; run.State is not (State.DungeonCompleted or State.DungeonFailed); time += Battle.StepTime)
        {
            var before = run.State;
            player.Step();
            // Rooms count from 1 here, which leaves 0 to mean that no spell was cast yet.
            if (firstCast == 0 && player.Spells > 0) firstCast = run.Mode.CurrentRoomIndex + 1;
            // True only in the step in which a battle begins; a retry finds the same Room by its
            // index and adds to it.
            if (before != State.Battle && run.State == State.Battle)
            {
                while (_rooms.Count <= run.Mode.CurrentRoomIndex) _rooms.Add(new Room());
                (room, began, lastFlings) = (_rooms[run.Mode.CurrentRoomIndex], time, player.Flings);
                ledger.Clear();
                foreach (var foe in run.Foes) room.Foes.Add(NameOf(foe.TypeId));
            }
            // True only in the step in which a battle ends, while the fallen heroes can still be
            // counted.
            if (before == State.Battle && run.State != State.Battle)
            {
                room.Tries++;
                room.Seconds += time - began;
                room.Longest = Math.Max(room.Longest, time - began);
                room.Flings += player.Flings - lastFlings;
                room.Fallen += run.Heroes.Count(hero => hero.IsDead());
                if (run.State is State.RoomCompleted or State.DungeonCompleted) room.Wins++;
            }
            // A stuck fight never reaches the block above, so it adds no try and no seconds to its
            // room, but its run still counts as one that wasn't won.
            if (run.State == State.Battle && time - began > MostSeconds)
            {
                _stuck++;
                Console.Error.WriteLine($"{dungeon}, seed {seed}: room {run.Mode.CurrentRoomIndex + 1} does not end: {string.Join(", ", run.Heroes.Concat(run.Foes).Where(who => who.IsActiveAndNotDead()).Select(who => $"{NameOf(who.TypeId)} {who.HealthNormalised:0%} at {who.GridSpacePosition}, {who.CurrentActSlotId}"))}\n{ledger.Describe()}");
                break;
            }
        }
        if (run.Faults.Length > 0) Console.Error.WriteLine($"{dungeon}, seed {seed}: {run.Faults}");
        bool won = run.State == State.DungeonCompleted;
        _runs++;
        _spells += player.Spells;
        _heartsLost += run.Mode.LivesLost;
        _returns += run.Heroes.Sum(run.Mode.Resurrections.GetNumTimesResurrected);
        if (firstCast > 0) _firstCasts.Add(firstCast);
        if (won) _won++;
        // A hero without an entry starts from (0, 0), so a first run that is won gives (1, 1).
        foreach (string hero in team.Select(NameOf))
            _heroes[hero] = _heroes.GetValueOrDefault(hero) is var (runs, wins) ? (runs + 1, wins + (won ? 1 : 0)) : default;
    }

    /// <summary>
    /// Called while the run is being set up. The addition goes on top of the difficulty's own: 0.5
    /// and foesAdd 2 make 2.5.
    /// </summary>
    private void Prepare(MatchServer.StartArgs args)
    {
        args.GameConfig.ParamsPlacementRpg.Difficulty.EnemyFractionalLevelAdd += foesAdd;
        Floors.Prepare(args.Players[0].Inventory, level);
    }

    /// <summary>
    /// Needs the character assets, which exist only once a battle has been set up.
    /// </summary>
    internal static string NameOf(CharacterTypeId type) => NewCharacterAssets.Instance!.GetCharacterAsset(type, true)!.LocalizedName.GetLocalizedString();

    public void Print()
    {
        // Whole-number division cuts off: 2 of 3 runs print as 66 %. Without any run it throws.
        Console.WriteLine($"\n{dungeon}: {_won * 100 / _runs} % of {_runs} runs won at level {level:0.#}{(spellLevel > 0 ? $", {(float)_spells / _runs:0.#} spells of level {spellLevel} in each" : "")}{(_stuck > 0 ? $", {_stuck} stuck" : "")}");
        Console.WriteLine($"in a run: {_rooms.Sum(room => room.Seconds) / 60 / _runs:0.0} minutes of fighting, {(float)_heartsLost / _runs:0.0} hearts lost, {(float)_returns / _runs:0.0} returns used"
            + (_firstCasts.Count > 0 ? $", first spell in room {_firstCasts.Average():0.0} ({_firstCasts.Count * 100 / _runs} % of runs)" : ""));
        Console.WriteLine("room   won  seconds  at most  fallen  flings");
        for (int i = 0; i < _rooms.Count; i++)
        {
            var room = _rooms[i];
            // A room whose only fight got stuck has no tries; 1 avoids dividing by zero. Being a
            // float, it also makes the shares round, so 2 of 3 print as 67%.
            float tries = Math.Max(room.Tries, 1);
            Console.WriteLine($"{i + 1,4} {room.Wins * 100 / tries,4:0}% {room.Seconds / tries,8:0.0} {room.Longest,8:0} {room.Fallen / tries,7:0.0} {room.Flings / tries,7:0.0}  {string.Join(", ", room.Foes)}");
        }
        // Best share of won runs first; the cast keeps whole-number division from making nearly
        // all of them equal.
        Console.WriteLine("heroes: "
            + string.Join(", ", _heroes.OrderByDescending(hero => (float)hero.Value.Won / hero.Value.Runs)
                .Select(hero => $"{hero.Key} {hero.Value.Won * 100 / hero.Value.Runs}%")));
    }
}
