using System.Globalization;
using Proto;
using Proto.Api.Game;
using ChestStatus = Proto.ClientStateSnapshot.CampaignChestPresentation.Types.CampaignChestStatus;

namespace LocalBackend;

/// Chests, gifts of the day, trips and letters.
public sealed partial class Backend
{
    private const int MostAcceptedLetters = 50;

    private void DefineRewards()
    {
        On(Operations.ConsumeReward, request => request.RewardType switch
        {
            ConsumeRewardType.DailyKeyChest => OpenKeyChest(),
            ConsumeRewardType.CampaignChest => OpenCampaignChest(request),
            _ => throw new Refusal(Error.InvalidData, "There is no such chest."),
        });
        On(Operations.ScratchReward, Scratch);
        On(Operations.CollectDailyLoginBonus, CollectLoginBonus);
        On(Operations.DailyBonusConsume, CollectCalendarDay);
        On(Operations.ExpeditionStart, SendOut);
        On(Operations.ExpeditionConsume, Return);
        On(Operations.InboxList, _ => new() { InboxItems = { Account.Inbox }, ServerNow = Now });
        On(Operations.InboxAccept, AcceptLetter);
        On(Operations.AcceptVoucher, AcceptVoucher);
        On(Operations.AdBannerUpdate, _ => new() { AdBannerProgresses = Progress.AdBanners ?? new() });
    }

    private ConsumeRewardResponse OpenKeyChest()
    {
        var (rules, held) = (Rules.KeyRewards ?? new(), Inventory.Rewards);
        Require(rules.ChestPrizeCycle.Count > 0, Error.MisconfiguredProductError, "Keys open no chest.");
        Require(held.DailyModeKeys >= rules.KeysPerChest, Error.NotEnoughFunds, $"It takes {rules.KeysPerChest} keys, and the player has {held.DailyModeKeys}.");
        held.DailyModeKeys -= rules.KeysPerChest;
        return new() { Chest = Open(rules.ChestPrizeCycle[held.DailyModeChestsClaimed++ % rules.ChestPrizeCycle.Count], ChestSource.DailyMode) };
    }

    private ConsumeRewardResponse OpenCampaignChest(ConsumeRewardRequest request)
    {
        var (mode, progress) = (ModeOf(request.GameModeSlotId), ProgressOf(request.GameModeSlotId));
        var waiting = DescribeChests(mode, progress).FirstOrDefault(chest => chest.Status == ChestStatus.WaitingToCollect);
        Require(waiting is not null, Error.NotUnlocked, "No chest is waiting.");
        Require(waiting.OrderNumber == request.ParamInt1, request.ParamInt1 < waiting.OrderNumber ? Error.RewardAlreadyCollected : Error.NotUnlocked, $"Chest {waiting.OrderNumber} comes first.");
        progress.LastCollectedChest = new() { OrderNumber = waiting.OrderNumber, DungeonIndex = waiting.DungeonIndex, HighestRoom = waiting.RequiredRooms };
        return new() { Chest = Open(waiting.ChestId, ChestSource.CampaignLevel) };
    }

    /// Three boxes a day; each is a bit.
    private CollectScratchRewardResponse Scratch(CollectScratchRewardRequest request)
    {
        var (rules, held) = (Rules.KeyRewards ?? new(), Inventory.Rewards);
        Require(request.ScratchedSlot is 1 or 2 or 4, Error.InvalidData, "One box is opened at a time.");
        Require((held.ScratchBonusState & request.ScratchedSlot) == 0, Error.RewardAlreadyCollected, "This box was opened before.");
        Require(rules.KeysInScratchBonus.Count > 0, Error.MisconfiguredProductError, "The boxes are empty.");
        held.ScratchBonusState |= request.ScratchedSlot;
        held.ScratchBonusLastCollectTime = NowOfPlayer;
        int keys = (int)(rules.KeysInScratchBonus[held.ScratchBonusKeysCollected++ % rules.KeysInScratchBonus.Count] * FactorOf(ModifierType.KeysMultiplier));
        held.DailyModeKeys = Sum(held.DailyModeKeys, keys);
        return new() { KeysAmount = keys };
    }

    private void SettleDay()
    {
        var held = Inventory.Rewards;
        if (held.ScratchBonusState != 0 && held.ScratchBonusLastCollectTime < StartOfDay(Today)) held.ScratchBonusState = 0;
    }

    private CollectDailyLoginBonusRewardResponse CollectLoginBonus(CollectDailyLoginBonusRewardRequest request)
    {
        var (days, held) = (Rules.DailyLoginBonus?.Bonus, Inventory.Rewards);
        Require(HasFeature(Proto.GameData.Features.FeatureId.DailyBonus), Error.NotUnlocked, "Daily gifts come later.");
        Require(Now >= held.DailyBonusCanCollectAt, Error.TimerNotReady, "Today's gift was collected.");
        Require(days is { Count: > 0 }, Error.MisconfiguredProductError, "There are no gifts.");
        var prize = days[held.DailyBonusCollectIndex % days.Count].Prize;
        held.DailyBonusCollectIndex = (held.DailyBonusCollectIndex + 1) % days.Count;
        held.DailyBonusCanCollectAt = NextMidnight;
        return new() { Payout = Grant(prize, source: ChestSource.DailyLoginBonus) };
    }

    /// The player's first day is 0.
    private long DayOfPlayer => Today - DayOf(Account.TamperLog?.CreatedTime ?? Now);

    private ConsumeDailyBonusRewardResponse CollectCalendarDay(ConsumeDailyBonusRewardRequest request)
    {
        var progress = Progress.DailyBonusProgress ??= new();
        if (_world.World.DailyBonusCalendar?.Bonuses.FirstOrDefault(day => day.DayIndex == request.Id)?.Collectable is not { } gift) throw new Refusal(Error.InvalidData, $"The calendar has no gift for day {request.Id}.");
        Require(request.Id <= DayOfPlayer, Error.TimerNotReady, $"It is day {DayOfPlayer}.");
        Require(!progress.ConsumedRewardDayIndex.Contains(request.Id), Error.RewardAlreadyCollected, "This day was collected before.");
        progress.ConsumedRewardDayIndex.Add(request.Id);
        var payout = Grant(gift.Reward, source: ChestSource.DailyBonusCalendar);
        return new() { Reward = payout.Prize, ChestsRewards = { payout.ChestRewards } };
    }

    // Expeditions: three offers, the first ones until each was finished.

    private Expeditions.Types.Item? TripOf(uint id) =>
        _world.World.Expeditions?.FirstExpeditions.Concat(_world.World.Expeditions.Items).FirstOrDefault(trip => trip.Id == id);

    private void OfferTrips()
    {
        const int offers = 3;
        if (_world.World.Expeditions is not { Items.Count: > 0 } all) return;
        var held = Inventory.Expeditions;
        foreach (var first in all.FirstExpeditions)
            if (held.AvailableExpeditionIds.Count < offers && !held.FinishedStarterExpeditionIds.Contains(first.Id) && !held.AvailableExpeditionIds.Contains(first.Id)) held.AvailableExpeditionIds.Add(first.Id);
        for (int tries = 0; held.AvailableExpeditionIds.Count < offers && tries < all.Items.Count; tries++)
        {
            uint next = all.ExpeditionsPattern.Count > 0 ? (uint)all.ExpeditionsPattern[(int)(held.IndexInPattern % all.ExpeditionsPattern.Count)] : all.Items[(int)(held.IndexInPattern % all.Items.Count)].Id;
            held.IndexInPattern++;
            if (!held.AvailableExpeditionIds.Contains(next) && TripOf(next) is not null) held.AvailableExpeditionIds.Add(next);
        }
    }

    private StartExpeditionResponse SendOut(StartExpeditionRequest request)
    {
        var held = Inventory.Expeditions;
        Require(held.RunningExpeditionId == 0, Error.TimerNotReady, "Somebody is on the way already.");
        if (!(held.AvailableExpeditionIds.Contains(request.Id) && TripOf(request.Id) is { } trip)) throw new Refusal(Error.InvalidData, $"Trip {request.Id} isn't offered.");
        held.RunningExpeditionId = trip.Id;
        held.RunningExpeditionStartTime = Now + (long)(trip.Duration / Math.Max(FactorOf(ModifierType.ExpeditionTimeScale), 0.01f));      // clients read the end there
        Interact(PlayerInteraction.ExpeditionStart);
        return new();
    }

    private ConsumeExpeditionRewardResponse Return(ConsumeExpeditionRewardRequest request)
    {
        var held = Inventory.Expeditions;
        if (!(held.RunningExpeditionId == request.Id && TripOf(request.Id) is { } trip)) throw new Refusal(Error.InvalidData, $"Nobody is on trip {request.Id}.");
        Require(Now >= held.RunningExpeditionStartTime, Error.TimerNotReady, "They are still on the way.");
        (held.RunningExpeditionId, held.RunningExpeditionStartTime) = (0, 0);
        bool isFirst = _world.World.Expeditions!.FirstExpeditions.Contains(trip);
        AddOnceNew(isFirst ? held.FinishedStarterExpeditionIds : held.FinishedExpeditionIds, trip.Id);
        held.AvailableExpeditionIds.Remove(trip.Id);
        OfferTrips();
        var payout = Grant(trip.Reward);
        return new() { Reward = payout.Prize, ChestsRewards = { payout.ChestRewards } };
    }

    // Letters

    private void SettleInbox()
    {
        for (int i = Account.Inbox.Count - 1; i >= 0; i--)
            if (Account.Inbox[i].ExpireAt is > 0 and var end && end <= Now) Account.Inbox.RemoveAt(i);
        for (int i = Account.RedeemedVouchers.Count - 1; i >= 0; i--)
            if (Account.RedeemedVouchers[i].DeleteRedeemRecordAt is > 0 and var end && end <= Now) Account.RedeemedVouchers.RemoveAt(i);
    }

    private InboxAcceptResponse AcceptLetter(InboxAcceptRequest request)
    {
        if (Account.Inbox.FirstOrDefault(letter => letter.Id == request.InboxId) is not { } letter) throw new Refusal(Error.InvalidItem, "This letter is gone.");
        Account.Inbox.Remove(letter);
        letter.ConsumedAt = Now;
        Account.ConsumedInbox.Insert(0, letter);
        while (Account.ConsumedInbox.Count > MostAcceptedLetters) Account.ConsumedInbox.RemoveAt(Account.ConsumedInbox.Count - 1);

        var reply = new InboxAcceptResponse { InboxId = letter.Id };
        switch (letter.RewardCase)
        {
            case InboxItem.RewardOneofCase.Prize: reply.ChestsRewards.Add(Grant(letter.Prize, source: ChestSource.Inbox).ChestRewards); break;
            case InboxItem.RewardOneofCase.ChestId: reply.ChestsRewards.Add(Open(letter.ChestId, ChestSource.Inbox)); break;
            case InboxItem.RewardOneofCase.Chest:
                Grant(new Prize { HeroCards = { letter.Chest.HeroCards }, SpellCards = { letter.Chest.SpellCards }, GameCurrencies = { letter.Chest.GameCurrencies }, ElementalTokens = { letter.Chest.ElementalTokens }, Keys = letter.Chest.Keys });
                reply.Reward = letter;      // clients open it themselves
                break;
        }
        return reply;
    }

    private AcceptVoucherResponse AcceptVoucher(AcceptVoucherRequest request)
    {
        string code = request.VoucherCode.Trim().ToUpperInvariant();
        if (_world.Vouchers.FirstOrDefault(voucher => voucher.Code == code) is not { } voucher) throw new Refusal(Error.VoucherUnknownCode, "There is no such code.");
        string today = Date.ToString("MM-dd", CultureInfo.InvariantCulture);
        Require(voucher.From.Length == 0 || string.CompareOrdinal(today, voucher.From) >= 0, Error.VoucherNetYetActive, "The code isn't valid yet.");
        Require(voucher.Until.Length == 0 || string.CompareOrdinal(today, voucher.Until) <= 0, Error.VoucherNoLongerActive, "The code isn't valid any more.");
        Require(IsFor(voucher.Payouts.Filter ?? new()), Error.VoucherRequirementNotMet, $"It is for others: {voucher.Payouts.Filter}");
        Require(!Account.RedeemedVouchers.Any(redeemed => redeemed.Code == code), Error.VoucherAlreadyUsed, "The code was used before.");
        Account.RedeemedVouchers.Add(new Proto.Player.DbPlayer.Types.RedeemedVouchers { Code = code, RedeemedAt = Now, DeleteRedeemRecordAt = voucher.From.Length > 0 ? Now + 180 * Day : 0 });
        var payout = Grant(Together(voucher.Payouts.Payouts.Select(part => part.Prize)));
        return new() { Prize = payout.Prize, Reward = { payout.ChestRewards } };
    }
}
