using Proto;
using Proto.Api.Game;
using static LocalBackend.Refusal;
using ChestStatus = Proto.ClientStateSnapshot.CampaignChestPresentation.Types.CampaignChestStatus;

namespace LocalBackend;

/// Chests, and gifts of the day.
internal sealed class Gifts : Chapter
{
    private readonly GameModes _modes;

    public Gifts(Session session, GameModes modes) : base(session)
    {
        _modes = modes;
        On(Operations.ConsumeReward, request => request.RewardType switch
        {
            ConsumeRewardType.DailyKeyChest => OpenKeyChest(),
            ConsumeRewardType.CampaignChest => OpenCampaignChest(request),
            _ => throw new Refusal(Error.InvalidData, "There is no such chest."),
        });
        On(Operations.ScratchReward, Scratch);
        On(Operations.CollectDailyLoginBonus, CollectLoginBonus);
        On(Operations.DailyBonusConsume, CollectCalendarDay);
    }

    private ConsumeRewardResponse OpenKeyChest()
    {
        var (rules, held) = (Records.Rules.KeyRewards ?? new(), Inventory.Rewards);
        Require(rules.ChestPrizeCycle.Count > 0, Error.MisconfiguredProductError, "Keys open no chest.");
        Require(held.DailyModeKeys >= rules.KeysPerChest, Error.NotEnoughFunds,
            $"It takes {rules.KeysPerChest} keys, and the player has {held.DailyModeKeys}.");
        held.DailyModeKeys -= rules.KeysPerChest;
        return new() { Chest = Session.Open(rules.ChestPrizeCycle[held.DailyModeChestsClaimed++ % rules.ChestPrizeCycle.Count], ChestSource.DailyMode) };
    }

    private ConsumeRewardResponse OpenCampaignChest(ConsumeRewardRequest request)
    {
        var (mode, progress) = (_modes.ModeOf(request.GameModeSlotId), _modes.ProgressOf(request.GameModeSlotId));
        var waiting = _modes.DescribeChests(mode, progress).FirstOrDefault(chest => chest.Status == ChestStatus.WaitingToCollect);
        Require(waiting is not null, Error.NotUnlocked, "No chest is waiting.");
        Require(waiting.OrderNumber == request.ParamInt1, request.ParamInt1 < waiting.OrderNumber ? Error.RewardAlreadyCollected : Error.NotUnlocked,
            $"Chest {waiting.OrderNumber} comes first.");
        progress.LastCollectedChest = new() { OrderNumber = waiting.OrderNumber, DungeonIndex = waiting.DungeonIndex, HighestRoom = waiting.RequiredRooms };
        return new() { Chest = Session.Open(waiting.ChestId, ChestSource.CampaignLevel) };
    }

    /// Three boxes a day; each is a bit.
    private CollectScratchRewardResponse Scratch(CollectScratchRewardRequest request)
    {
        var (rules, held) = (Records.Rules.KeyRewards ?? new(), Inventory.Rewards);
        Require(request.ScratchedSlot is 1 or 2 or 4, Error.InvalidData, "One box is opened at a time.");
        Require((held.ScratchBonusState & request.ScratchedSlot) == 0, Error.RewardAlreadyCollected, "This box was opened before.");
        Require(rules.KeysInScratchBonus.Count > 0, Error.MisconfiguredProductError, "The boxes are empty.");
        held.ScratchBonusState |= request.ScratchedSlot;
        held.ScratchBonusLastCollectTime = Calendar.NowOfPlayer;
        int keys = (int)(rules.KeysInScratchBonus[held.ScratchBonusKeysCollected++ % rules.KeysInScratchBonus.Count]
            * Session.FactorOf(ModifierType.KeysMultiplier));
        held.DailyModeKeys = Session.Sum(held.DailyModeKeys, keys);
        return new() { KeysAmount = keys };
    }

    public void Settle()
    {
        var held = Inventory.Rewards;
        if (held.ScratchBonusState != 0 && held.ScratchBonusLastCollectTime < Calendar.StartOfDay(Calendar.Today)) held.ScratchBonusState = 0;
    }

    private CollectDailyLoginBonusRewardResponse CollectLoginBonus(CollectDailyLoginBonusRewardRequest request)
    {
        var (days, held) = (Records.Rules.DailyLoginBonus?.Bonus, Inventory.Rewards);
        Require(Session.HasFeature(Proto.GameData.Features.FeatureId.DailyBonus), Error.NotUnlocked, "Daily gifts come later.");
        Require(Now >= held.DailyBonusCanCollectAt, Error.TimerNotReady, "Today's gift was collected.");
        Require(days is { Count: > 0 }, Error.MisconfiguredProductError, "There are no gifts.");
        var prize = days[held.DailyBonusCollectIndex % days.Count].Prize;
        held.DailyBonusCollectIndex = (held.DailyBonusCollectIndex + 1) % days.Count;
        held.DailyBonusCanCollectAt = Calendar.NextMidnight;
        return new() { Payout = Session.Grant(prize, source: ChestSource.DailyLoginBonus) };
    }

    private ConsumeDailyBonusRewardResponse CollectCalendarDay(ConsumeDailyBonusRewardRequest request)
    {
        var progress = Progress.DailyBonusProgress ??= new();
        if (Records.World.DailyBonusCalendar?.Bonuses.FirstOrDefault(day => day.DayIndex == request.Id)?.Collectable is not { } gift)
            throw new Refusal(Error.InvalidData, $"The calendar has no gift for day {request.Id}.");
        Require(request.Id <= Calendar.DayOnClients, Error.TimerNotReady, $"It is day {Calendar.DayOnClients}.");
        Require(!progress.ConsumedRewardDayIndex.Contains(request.Id), Error.RewardAlreadyCollected, "This day was collected before.");
        progress.ConsumedRewardDayIndex.Add(request.Id);
        var payout = Session.Grant(gift.Reward, source: ChestSource.DailyBonusCalendar);
        return new() { Reward = payout.Prize, ChestsRewards = { payout.ChestRewards } };
    }
}
