/*
 * Keeps the player's place in each game mode and derives from it the next dungeon, what is open
 * and the state of the campaign chests. ProgressOf makes and completes a mode's entry, and most
 * other methods build on what it returns. Settle starts timed modes over, CatchUp repairs pointers
 * after areas have changed, and MoveOn advances them after a first win. LatestPointer marks how
 * far the player has come and may stand behind the last area, while SelectedPointer is the
 * player's choice; WithinAreas brings such a place back to a real dungeon.
 */
using System.Globalization;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.GameData.GameMode;
using Proto.Player;
using Proto.Player.Progress;
using ChestStatus = Proto.ClientStateSnapshot.CampaignChestPresentation.Types.CampaignChestStatus;
using Counted = Proto.GameData.GameMode.Leaderboard;
using Sequence = Proto.GameData.GameMode.Selector.Types.DungeonProgression;

namespace LocalBackend;

/// The game modes as they are now: where the player stands in each, which dungeon comes next, and the chests along the way.
internal sealed class GameModes(Session session) : Chapter(session)
{
    public GameMode ModeOf(ulong slot) => Records.FindByValue<GameMode>(slot) ?? throw new Refusal(Error.InvalidData, $"There is no game mode {slot}.");

    /// The entry of a mode in the player's progress; made when first asked for.
    public GameModeProgress ProgressOf(ulong slot)
    {
        if (Progress.SlotProgress.FirstOrDefault(known => known.SlotId == slot) is not { } entry)
            Progress.SlotProgress.Add(entry = new GameProgress.Types.GameModeSlotProgress { SlotId = slot });
        // The parts are filled in here, also for older entries that lack some, so callers can use
        // them without null checks.
        var progress = entry.Progress ??= new();
        progress.TickTimer ??= new();
        progress.Totalizer ??= new();
        progress.AggregateGameResultStats ??= new();
        progress.LatestPointer ??= new();
        // A clone, so that the two pointers don't share one object and can move apart.
        progress.SelectedPointer ??= progress.LatestPointer.Clone();
        return progress;
    }

    public void Settle()
    {
        foreach (var (slot, mode) in Records.Modes)
        {
            var progress = ProgressOf(slot);
            // Modes without a timing rule, and those in which no cycle has ended since the last
            // call, keep their totals.
            if (mode.Timing is not { Rule: not Proto.TickTimer.Config.Types.Rule.UnspecifiedRule } timing
                || Calendar.Advance(progress.TickTimer, timing).Cycles == 0)
                continue;
            if (mode.Totalizer is { } totalizer) Session.Restart(progress.Totalizer, totalizer.TotalizerId);
            // GlobalAggregateGameResultStats isn't touched, so the lifetime counts go on.
            progress.AggregateGameResultStats = new();
        }
    }

    /// Who stood behind what is now the last dungeon of an area goes on to the next.
    public void CatchUp()
    {
        foreach (var (slot, mode) in Records.Modes.Where(entry => GameRecords.HasAreas(entry.Mode)))
        {
            var progress = ProgressOf(slot);
            // If area 1 now has 5 dungeons, a pointer at index 5 moves to the first one of area 2.
            // Behind the last area there is no count to compare with, so the loop ends.
            while (IsBehind(progress.LatestPointer))
                progress.LatestPointer = new() { CurrentDungeonAreaIdx = progress.LatestPointer.CurrentDungeonAreaIdx + 1 };
            if (IsBehind(progress.SelectedPointer)) progress.SelectedPointer = progress.LatestPointer.Clone();

            bool IsBehind(GameModePointer place) => place.CurrentDungeonIdx >= Records.AreaOf(mode, place.CurrentDungeonAreaIdx)?.Nodes.Count;
        }
        // Drops marks for modes and places that no longer exist. The mark of a whole area has
        // index -1, which is below any count, so it stays as long as its area does.
        CatchingUp.KeepOnly(Inventory.NewItems.GameModes, item => Records.FindByValue<GameMode>(item.GameModeSlotId) is { } mode
            && (item.Pointer is null || Records.AreaOf(mode, item.Pointer.CurrentDungeonAreaIdx)?.Nodes.Count > item.Pointer.CurrentDungeonIdx));
    }

    /// After the last area its last dungeon stays chosen.
    public GameModePointer WithinAreas(GameMode mode, GameModePointer pointer)
    {
        // With 3 areas, a pointer at area 3 becomes the last dungeon of area 2. A pointer that
        // fits is returned itself, not as a copy.
        int last = (mode.Selector?.DungeonAreaIds.Count ?? 0) - 1;
        return last < 0 || pointer.CurrentDungeonAreaIdx <= last
            ? pointer : new GameModePointer { CurrentDungeonAreaIdx = last, CurrentDungeonIdx = (Records.AreaOf(mode, last)?.Nodes.Count ?? 1) - 1 };
    }

    /// None for modes whose dungeons belong to quests and buildings.
    public DungeonNode? NodeAt(GameMode mode, GameModeProgress progress, GameModePointer pointer)
    {
        var selector = mode.Selector ?? new();
        int count = selector.DungeonInstances.Count;
        if (selector.DungeonProgression == Sequence.AreaDungeonSequential)
            return Records.AreaOf(mode, pointer.CurrentDungeonAreaIdx)?.Nodes.ElementAtOrDefault(pointer.CurrentDungeonIdx);
        // Must come before the choices below, which take an index from the list or divide by its
        // count.
        if (count == 0) return null;
        // Cycles and ticks go round the list: after 7 cycles, 3 dungeons give 7 % 3 = 1, the
        // second. RandomSelect depends on the mode and the attempts so far, so the answer stays
        // the same until another battle begins, and the dungeon that Describe shows is the one
        // that starts.
        return selector.DungeonProgression switch
        {
            Sequence.FirstDungeon => selector.DungeonInstances[0],
            Sequence.DungeonPerCycle => selector.DungeonInstances[progress.TickTimer.TotalCycles % count],
            Sequence.DungeonPerTick => selector.DungeonInstances[(int)(TicksOf(mode, progress) % count)],
            Sequence.RandomSelect =>
                selector.DungeonInstances[(int)(Chance.HashOf(mode.Header.Id, (ulong)progress.Dungeons.Sum(dungeon => dungeon.Attempts)) % (ulong)count)],
            _ => null,
        };
    }

    /// <summary>
    /// Counts whole ticks since the timer's start: 250 seconds at 100 a tick are 2. Without a tick
    /// length the finished cycles serve instead.
    /// </summary>
    public long TicksOf(GameMode mode, GameModeProgress progress) =>
        mode.Timing?.TickDuration is > 0 and var tick ? (Now - progress.TickTimer.StartTime) / tick : progress.TickTimer.TotalCycles;

    public ActiveGameModes Describe()
    {
        var active = new ActiveGameModes();
        foreach (var (slot, mode) in Records.Modes)
        {
            var progress = ProgressOf(slot);
            // Adjusted for the answer alone; the stored pointer stays behind the last area, so an
            // area added later is picked up from there.
            var selected = WithinAreas(mode, progress.SelectedPointer);
            // Global indices count on across areas: with 10 dungeons before it, an area of 5 gets
            // 10 to 14.
            int before = Records.NodesBefore(mode, selected.CurrentDungeonAreaIdx);
            var described = new ActiveGameMode
            {
                SlotId = slot, GameModeId = mode.Header.Id, SelectedDungeonInstance = NodeAt(mode, progress, selected),
                CampaignChests = new() { Chests = { DescribeChests(mode, progress) } },
                TickTimerProgress = progress.TickTimer, NextTickAt = progress.TickTimer.NextTickAt, Cost = mode.Cost,
                TotalizerId = mode.Totalizer?.TotalizerId ?? 0, TotalizerProgress = progress.Totalizer,
                AggregateGameResultStats = progress.AggregateGameResultStats,
                AreaNodesGlobalDungeonIndex = { Enumerable.Range(before, Records.AreaOf(mode, selected.CurrentDungeonAreaIdx)?.Nodes.Count ?? 0) },
            };
            foreach (var board in mode.Leaderboards) described.LeaderboardStateData[board.ConfigId] = new() { BoardId = BoardOf(board, progress) };
            active.GameModes.Add(described);
        }
        return active;
    }

    // Dungeons count over all areas, trades included.

    public GameModePointer PlaceOf(GameMode mode, int globalIndex)
    {
        // Takes the size of each area off the index until the rest fits: with areas of 5 and 8,
        // index 7 becomes area 1, index 2. An index too high for all areas ends behind the last
        // one, where no dungeon is found.
        int area = 0;
        for (; Records.AreaOf(mode, area)?.Nodes.Count is { } count && globalIndex >= count; area++) globalIndex -= count;
        return new GameModePointer { CurrentDungeonAreaIdx = area, CurrentDungeonIdx = globalIndex };
    }

    /// <summary>
    /// Gives null for a dungeon without an entry and adds none, unlike DungeonAt, so it suits plain
    /// questions.
    /// </summary>
    public static DungeonProgress? FindDungeon(GameModeProgress progress, GameModePointer place) =>
        progress.DungeonAreas.ElementAtOrDefault(place.CurrentDungeonAreaIdx)?.Dungeons.ElementAtOrDefault(place.CurrentDungeonIdx);

    public DungeonProgress DungeonAt(GameMode mode, GameModeProgress progress, GameModePointer place)
    {
        // The lists are addressed by position, so the gaps before a place are filled with empty
        // entries. The place must not be negative.
        if (GameRecords.HasAreas(mode)) while (progress.DungeonAreas.Count <= place.CurrentDungeonAreaIdx) progress.DungeonAreas.Add(new DungeonAreaProgress());
        var dungeons = GameRecords.HasAreas(mode) ? progress.DungeonAreas[place.CurrentDungeonAreaIdx].Dungeons : progress.Dungeons;
        while (dungeons.Count <= place.CurrentDungeonIdx) dungeons.Add(new DungeonProgress());
        return dungeons[place.CurrentDungeonIdx];
    }

    /// Everything before it in its area is done, and its area is reached.
    public bool IsOpen(GameMode mode, GameModeProgress progress, GameModePointer place) =>
        !GameRecords.HasAreas(mode)
            || place is { CurrentDungeonAreaIdx: >= 0, CurrentDungeonIdx: >= 0 } && place.CurrentDungeonAreaIdx <= progress.LatestPointer.CurrentDungeonAreaIdx
        && Enumerable.Range(0, place.CurrentDungeonIdx)
            .All(node => FindDungeon(progress, new() { CurrentDungeonAreaIdx = place.CurrentDungeonAreaIdx, CurrentDungeonIdx = node })?.Completions > 0);

    /// Whether the player has come as far as one level of the map, and not yet to the other. Without a name, each of them asks for nothing.
    public bool IsBetween(string level, string later) => (level.Length == 0 || IsReached(level)) && (later.Length == 0 || !IsReached(later));

    /// <summary>
    /// One mode with areas in which the level is open is enough.
    /// </summary>
    private bool IsReached(string level) => Records.Modes.Any(entry => GameRecords.HasAreas(entry.Mode)
        && Records.PlacesOf(entry.Mode, level).Any(place => IsOpen(entry.Mode, ProgressOf(entry.Slot), place)));

    /// The first completion of the latest place opens the next, which is marked as new.
    public void MoveOn(ulong slot, GameMode mode, GameModeProgress progress, GameModePointer done)
    {
        // Winning an older dungeon again moves nothing. Pointers are compared by their values, so
        // done needn't be the same object.
        if (!GameRecords.HasAreas(mode) || !done.Equals(progress.LatestPointer)) return;
        // A player who has chosen some other dungeon keeps that choice.
        bool isChosen = done.Equals(progress.SelectedPointer),
            isLast = done.CurrentDungeonIdx + 1 >= (Records.AreaOf(mode, done.CurrentDungeonAreaIdx)?.Nodes.Count ?? 0);
        // In an area of 5, finishing index 4 leads to index 0 of the next area; finishing index 2
        // leads to index 3.
        var next = progress.LatestPointer = new GameModePointer { CurrentDungeonAreaIdx = done.CurrentDungeonAreaIdx + (isLast ? 1 : 0),
            CurrentDungeonIdx = isLast ? 0 : done.CurrentDungeonIdx + 1 };
        if (isChosen) progress.SelectedPointer = next.Clone();
        // Behind the last area there is nothing to mark as new, yet the pointer has moved there,
        // so the last dungeon counts as passed.
        if (Records.AreaOf(mode, next.CurrentDungeonAreaIdx) is null) return;
        // A new area gets a mark of its own with index -1, besides the one for its first dungeon.
        if (isLast)
            Inventory.NewItems.GameModes.Add(new NewGameModeItem { GameModeSlotId = slot,
                Pointer = new() { CurrentDungeonAreaIdx = next.CurrentDungeonAreaIdx, CurrentDungeonIdx = -1 } });
        Inventory.NewItems.GameModes.Add(new NewGameModeItem { GameModeSlotId = slot, Pointer = next.Clone() });
    }

    public IEnumerable<CampaignChestPresentation> DescribeChests(GameMode mode, GameModeProgress progress)
    {
        // Chests are collected in order, so each one up to the last collected counts as collected:
        // after number 2, next is 3.
        int next = progress.LastCollectedChest is { } last ? last.OrderNumber + 1 : 0;
        // At most one chest waits, the first one earned, and at most one not yet earned is shown
        // as unlocked. With chest 0 collected, 1 and 2 earned, 3 and 4 open but not earned, the
        // result is collected, waiting, unlocked, unlocked, locked.
        bool isOneWaiting = false, isOneOpen = false;
        foreach (var (i, chest) in (Records.Find<CampaignChests>(mode.CampaignChestId)?.Chests ?? []).Index())
        {
            var place = PlaceOf(mode, chest.DungeonIndex);
            // Reaching the required room is enough, even in a battle that was lost; a completed
            // dungeon earns its chests whatever room they ask for.
            bool isEarned = FindDungeon(progress, place) is { } dungeon && (dungeon.Completions > 0 || dungeon.HighestRoomReached >= chest.RequiredRooms);
            var status = i < next
                ? ChestStatus.Collected
                : isEarned && !isOneWaiting
                    ? ChestStatus.WaitingToCollect : isEarned || !isOneOpen && IsOpen(mode, progress, place) ? ChestStatus.Unlocked : ChestStatus.Locked;
            // Both flags are set after the status was chosen, so they affect the chests that
            // follow and not this one.
            isOneWaiting |= status == ChestStatus.WaitingToCollect;
            isOneOpen |= status == ChestStatus.Unlocked && !isEarned;
            yield return new CampaignChestPresentation { OrderNumber = i, ChestId = chest.ChestId, Status = status, DungeonIndex = chest.DungeonIndex,
                RequiredRooms = chest.RequiredRooms };
        }
    }

    /// Called after its configuration and the cycle's end.
    public static string BoardOf(Counted board, GameModeProgress progress) =>
        string.Create(CultureInfo.InvariantCulture, $"{board.ConfigId}/{progress.TickTimer.NextCycleAt}");
}
