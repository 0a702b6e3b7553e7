using Economy;
using Proto;
using Proto.Api.Game;
using Proto.Config.Protoworld;
using Proto.GameData.SeasonPass;
using static LocalBackend.Refusal;
using PassProgress = Proto.Player.Progress.GameProgress.Types.SeasonProgress;

namespace LocalBackend;

/// A season is a calendar month, made from one of the authored templates in turn.
internal sealed class Seasons : Chapter
{
    private readonly Boards _boards;

    public Seasons(Session session, Boards boards) : base(session)
    {
        _boards = boards;
        On(Operations.CollectSeasonPassReward, CollectPass);
        On(Operations.TrophyProgressConsume, CollectTrophyReward);
    }

    public void Settle()
    {
        if (Session.Season is not { } season || Inventory.LastSeasonId == season.Season.Id) return;
        if (!Records.IsWhole && !CanPay(Inventory.LastSeasonId)) return;
        if (Inventory.LastSeasonId.Length > 0)
        {
            EndSeason(Inventory.LastSeasonId, season);
            _boards.PayBoards(Inventory.LastSeasonId);
            if (season.Season.ResetTrophyProgression)
            {
                Inventory.Player.Trophies /= 2;
                Inventory.Player.MaxTrophies = Inventory.Player.Trophies;
                Inventory.ConsumedTrophyRewardIds.Clear();
            }
        }
        Inventory.LastSeasonId = season.Season.Id;
        Session.RenewShop();
    }

    /// Whether all can be read that the player has reached.
    private bool CanPay(string season) => _boards.CanPay(season)
        && (Records.Find<SeasonPass>(Records.SeasonOf(season)?.Season.SeasonPassId ?? 0) is not null || !Progress.SeasonProgress.ContainsKey(season));

    /// What was reached on pass and trophy road and not fetched comes by mail, unless the road goes on and still has it.
    private void EndSeason(string id, RawSeason next)
    {
        if (Records.SeasonOf(id) is not { } season) return;
        var kept = (season.TrophyProgress?.Items
            ?? []).Where(item => item.RequiredTrophies <= Inventory.Player.MaxTrophies && !Inventory.ConsumedTrophyRewardIds.Contains(item.Id)
                && (next.Season.ResetTrophyProgression || next.TrophyProgress?.Items.Any(other => other.Id == item.Id) != true))
            .Select(item => item.Reward).ToList();
        if (Records.Find<SeasonPass>(season.Season.SeasonPassId) is { } pass && Progress.SeasonProgress.TryGetValue(id, out var progress))
        {
            foreach (var entry in pass.Entries.Where(entry => entry.Requirement <= progress.RoomsCompleted))
            {
                var collected = progress.SeasonPassProgress.GetValueOrDefault(entry.Id);
                if (collected?.CollectedFree != true) kept.Add(entry.FreeReward);
                if (progress.PaidForPass && collected?.CollectedPaid != true) kept.Add(entry.PaidReward);
            }
            for (int i = StretchGoalsReached(pass, progress) - progress.StretchGoalCompletions; i > 0; i--) kept.Add(pass.StretchGoal.Reward);
            Progress.SeasonProgress.Remove(id);
        }
        Session.Post(Gift(kept), InboxItem.Types.Type.Gift, InboxItem.Types.Icon.Trophy, "inbox:season", "inbox:season_message");
    }

    private Prize? Gift(IEnumerable<Prize?> prizes) => Prizes.Together(prizes).WithGemsFor(Inventory.Customizations);

    /// Every so many rooms behind the last entry.
    private static int StretchGoalsReached(SeasonPass pass, PassProgress progress)
    {
        if (pass.StretchGoal is not { Requirement: > 0 } goal) return 0;

        var last = pass.Entries.Select(entry => entry.Requirement).DefaultIfEmpty().Max();
        return progress.RoomsCompleted <= last ? 0 : Math.Min(goal.CompletionLimit, (int)((progress.RoomsCompleted - last) / goal.Requirement));
    }

    /// One bad entry refuses all.
    private CollectSeasonPassRewardResponse CollectPass(CollectSeasonPassRewardRequest request)
    {
        Require(request.SeasonId == Session.SeasonId, Error.ProductExpiredError, $"The season is {Session.SeasonId}, not {request.SeasonId}.");
        var pass = Records.Find<SeasonPass>(Session.Season?.Season?.SeasonPassId ?? 0)
            ?? throw new Refusal(Error.MisconfiguredProductError, "The season has no pass.");
        var progress = Session.SeasonProgress(Session.SeasonId);
        var prizes = new List<Prize?>();
        foreach (var wanted in request.Entries)
        {
            if (wanted.RewardType == SeasonPassReward.StretchGoal)
            {
                Require(progress.StretchGoalCompletions < StretchGoalsReached(pass, progress), Error.NotUnlocked, "The stretch goal isn't reached again yet.");
                progress.StretchGoalCompletions++;
                prizes.Add(pass.StretchGoal.Reward);
                continue;
            }
            var entry = pass.Entries.FirstOrDefault(entry => entry.Id == wanted.Id)
                ?? throw new Refusal(Error.InvalidData, $"The pass has no entry {wanted.Id}.");
            Require(progress.RoomsCompleted >= entry.Requirement, Error.NotUnlocked,
                $"It takes {entry.Requirement} rooms, and there were {progress.RoomsCompleted}.");
            if (!progress.SeasonPassProgress.TryGetValue(entry.Id, out var collected)) progress.SeasonPassProgress[entry.Id] = collected = new();
            Require(wanted.RewardType is SeasonPassReward.Free or SeasonPassReward.Paid or SeasonPassReward.Both, Error.InvalidData,
                "There is no such reward.");
            if (wanted.RewardType != SeasonPassReward.Paid)
            {
                Require(!collected.CollectedFree, Error.RewardAlreadyCollected, $"The free reward of {entry.Id} was collected before.");
                collected.CollectedFree = true;
                prizes.Add(entry.FreeReward);
            }
            if (wanted.RewardType != SeasonPassReward.Free)
            {
                Require(progress.PaidForPass, Error.NotUnlocked, "The player has no pass.");
                Require(!collected.CollectedPaid, Error.RewardAlreadyCollected, $"The paid reward of {entry.Id} was collected before.");
                collected.CollectedPaid = true;
                prizes.Add(entry.PaidReward);
            }
        }
        return new() { Payout = Session.Grant(Gift(prizes)) };
    }

    private ConsumeTrophyProgressRewardResponse CollectTrophyReward(ConsumeTrophyProgressRewardRequest request)
    {
        var item = Session.Season?.TrophyProgress?.Items.FirstOrDefault(item => item.Id == request.Id)
            ?? throw new Refusal(Error.InvalidData, $"The trophy road has no reward {request.Id}.");
        Require(Inventory.Player.MaxTrophies >= item.RequiredTrophies, Error.NotUnlocked,
            $"It takes {item.RequiredTrophies} trophies, and the player had {Inventory.Player.MaxTrophies}.");
        Require(!Inventory.ConsumedTrophyRewardIds.Contains(item.Id), Error.RewardAlreadyCollected, "This reward was collected before.");
        Inventory.ConsumedTrophyRewardIds.Add(item.Id);
        var payout = Session.Grant(item.Reward);
        return new() { Reward = payout.Prize, ChestsRewards = { payout.ChestRewards } };
    }
}
