/*
 * Settles a match against another player. End notes it in the list of matches and, unless it was
 * friendly, changes trophies, the PvP record and the counts; a victory also brings a clan win and
 * keys from a limited pool. SettleKeys refills that pool by the time passed, and End calls it
 * after taking keys so that the timer starts.
 */
using Proto;
using Proto.Player;
using Proto.Player.Progress;
using PlayResult = Proto.MatchViewResult.Types.PlayResult;

namespace LocalBackend;

/// What a match against another player brings.
internal sealed class ArenaResults : Chapter
{
    private const int MatchesKept = 20, TrophiesAStep = 60, MostSteps = 5, KeysAVictory = 2;

    private readonly OtherPeople _people;
    private readonly Boards _boards;
    private readonly Introductions _introductions;

    public ArenaResults(Session session, OtherPeople people, Boards boards, Introductions introductions) : base(session) =>
        (_people, _boards, _introductions) = (people, boards, introductions);

    /// Who leaves has lost. Friendly matches change nothing.
    public void End(BattleResult result, LastStartedGameMode run, Rival rival)
    {
        // The player comes first and the rival second, in Players as in PlayResults; Remember and
        // the arena's choice of opponents rely on it. A rival who can't be found is kept by key
        // alone.
        var match = new MatchViewResult
        {
            MatchId = run.MatchId, Timestamp = Now, GameMode = GameplayConfig.Types.GameModeType.PlacementRpg, ServerTag = Local.ServerTag,
            MatchDuration = Now - run.Timestamp,
            Players = { _introductions.DescribePlayer(),
                _people.Find(rival.Key) is { } person ? _introductions.Describe(person) : new() { PlayerId = rival.Key } },
                PlayResults = { new PlayResult { DidWin = result.IsWon }, new PlayResult { DidWin = !result.IsWon } },
        };
        Local.Matches.Add(match);
        while (Local.Matches.Count > MatchesKept) Local.Matches.RemoveAt(0);
        if (rival.IsFriendly) return;
        Remember(match);

        // Whole steps of 60 trophies, positive if the player has more: 1000 against 850 gives 2.
        // From 300 apart it stays at 5.
        int steps = Math.Clamp((Inventory.Player.Trophies - rival.Trophies) / TrophiesAStep, -MostSteps, MostSteps);
        var worth = Records.World.TrophyReward?.Rows.ElementAtOrDefault(Records.RankOf(Inventory.Player.Trophies))?.TrophyRewards;
        // The row holds a pair for each step, victory before defeat, from -5 to 5. Step 2 reads
        // index 14 for a victory and 15 for a defeat. A missing row or entry changes nothing.
        _boards.ChangeTrophies(worth?.ElementAtOrDefault((steps + MostSteps) * 2 + (result.IsWon ? 0 : 1)) ?? 0);
        Session.Count(new Deed.BattleEnded(run, result, IsMatch: true));
        if (!result.IsWon) return;

        if (Local.Clan is { } clan) clan.Wins++;
        // Two keys, or what the pool still has.
        int keys = Math.Min(KeysAVictory, Inventory.Rewards.ArenaModeKeyPool);
        Inventory.Rewards.ArenaModeKeyPool -= keys;
        Session.Grant(new Prize { Keys = keys });
        SettleKeys();
    }

    private void Remember(MatchViewResult match)
    {
        var record = Progress.Pvp ??= new();
        record.Plays++;
        if (match.PlayResults[0].DidWin) record.Wins++;
        record.MatchResults.Add(new PvpProgress.Types.MatchResult
        {
            MatchId = match.MatchId, Timestamp = match.Timestamp, GameMode = match.GameMode, OpponentPlayerIds = { match.Players[1].PlayerId },
            DidWin = match.PlayResults[0].DidWin,
        });
        while (record.MatchResults.Count > MatchesKept) record.MatchResults.RemoveAt(0);
    }

    /// Keys that victories bring grow again, one after the other.
    public void SettleKeys()
    {
        var (held, rules) = (Inventory.Rewards, Records.Rules.KeyRewards);
        if (rules is not { KeysInArenaPool: > 0 and var most, ArenaPoolRechargeKeyCount: > 0 }) return;
        // Minutes become seconds, at least 60, so the division below never meets a zero.
        long pause = Math.Max(60, (long)(rules.ArenaPoolRechargeTimeMinutes * 60));
        if (held.ArenaModeTimer == 0) held.ArenaModeKeyPool = most;      // nobody has fought yet
        // Only whole pauses count, and the rest is carried over: with a pause of 3600 and 9000
        // seconds gone, the pool grows twice, the timer moves on by 7200, and 1800 seconds count
        // towards the next time.
        if (held.ArenaModeTimerStarted != 0 && (Now - held.ArenaModeTimer) / pause is > 0 and var grown)
        {
            held.ArenaModeKeyPool = (int)Math.Min(most, held.ArenaModeKeyPool + grown * rules.ArenaPoolRechargeKeyCount);
            held.ArenaModeTimer += grown * pause;
        }
        // Nothing to do if the timer runs just when the pool isn't full. So another victory
        // doesn't restart a running timer; it is set to Now only when it starts or stops.
        if (held.ArenaModeKeyPool < most == (held.ArenaModeTimerStarted != 0) && held.ArenaModeTimer != 0) return;
        (held.ArenaModeTimerStarted, held.ArenaModeTimer) = (held.ArenaModeKeyPool < most ? 1 : 0, Now);
    }
}
