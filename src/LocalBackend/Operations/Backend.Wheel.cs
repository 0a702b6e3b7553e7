using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.GameData.DailySpin;
using Proto.GameData.Features;
using Proto.GameData.Quests;
using Proto.Player.Progress;

namespace LocalBackend;

/// The wheel: a free turn now and then, others for tickets or gems.
public sealed partial class Backend
{
    private void DefineWheel()
    {
        On(Operations.DailySpin, Spin);
        On(Operations.DailySpinTotalizer, CollectSpinCheckpoint);
    }

    private DailySpin? WheelRules => _world.Find<DailySpin>(ThemeOf(WeekOf(Today))?.DailySpin ?? 0) ?? _world.Find<DailySpin>(_world.World.MetaGame?.DefaultDailySpinId ?? 0) ?? _world.World.DailySpins.FirstOrDefault();
    private DailySpinProgress SpinProgress => Progress.DailySpinProgress ??= new();
    private ulong SpinTotalizer => WheelRules is { TotalizerIds: { Count: > 0 } ids } ? ids[(SpinProgress.TickTimer?.TotalCycles ?? 0) % ids.Count] : 0;

    private void SettleWheel()
    {
        if (WheelRules is not { Timing: { } timing } rules) return;
        var progress = SpinProgress;
        progress.DailySpinId = rules.Header.Id;
        ulong totalizer = SpinTotalizer;
        var (hasTicked, cycles) = Advance(progress.TickTimer ??= new(), timing);
        progress.Totalizer ??= new();
        if (hasTicked)
        {
            progress.FreeSpinConsumeCounter = 0;
            Grant(rules.TickPayout);
        }
        if (cycles == 0) return;
        progress.DiscountConsumeCounter.Clear();
        Restart(progress.Totalizer, totalizer);
    }

    private ActiveDailySpin DescribeWheel() => new()
    {
        DailySpinId = SpinProgress.DailySpinId, TotalizerId = SpinTotalizer,
        Timer = new() { Clock = WheelRules?.Timing?.Clock ?? 0, NextTickAt = SpinProgress.TickTimer?.NextTickAt ?? 0, NextCycleAt = SpinProgress.TickTimer?.NextCycleAt ?? 0 },
    };

    private ConsumeDailySpinTicketResponse Spin(ConsumeDailySpinTicketRequest request)
    {
        var (rules, progress) = (WheelRules, SpinProgress);
        Require(HasFeature(FeatureId.DailySpin), Error.NotUnlocked, "The wheel comes later.");
        if (rules?.PricesForSpins.FirstOrDefault(entry => entry.SpinAmount == request.SpinAmount) is not { } entry || _world.Find<Wheel>(rules.WheelId) is not { Wedges.Count: > 0 } wheel)
            throw new Refusal(Error.InvalidData, $"The wheel isn't turned {request.SpinAmount} times.");

        if (progress.FreeSpinConsumeCounter < entry.FreeSpinsPerTick) progress.FreeSpinConsumeCounter++;
        else if (SumOf(entry.SpinTicketPrice).All(cost => BalanceOf(cost.Currency) >= cost.Count) && entry.SpinTicketPrice is { Items.Count: > 0 }) Pay(entry.SpinTicketPrice);
        else
        {
            Require(request.UseAlternativePrice, Error.NotEnoughFunds, "There are too few tickets.");
            bool isDiscounted = entry.SpinDiscountedPrice is not null && progress.DiscountConsumeCounter.GetValueOrDefault(entry.SpinAmount) == 0;
            if (isDiscounted) progress.DiscountConsumeCounter[entry.SpinAmount] = 1;
            PayOrBuy((isDiscounted ? entry.SpinDiscountedPrice : entry.SpinAlternativePrice) ?? throw new Refusal(Error.NotEnoughFunds, "There are too few tickets."));
        }

        var reply = new ConsumeDailySpinTicketResponse();
        for (int i = 0; i < entry.SpinAmount; i++)
        {
            int at = 0, luck = Draw(1, Math.Max(1, wheel.Wedges.Sum(wedge => wedge.Probability)));
            while (at < wheel.Wedges.Count - 1 && (luck -= wheel.Wedges[at].Probability) > 0) at++;
            reply.WheelWedgePayoutsIndex.Add(at);
            reply.Payouts.Add(Grant(wheel.Wedges[at].Reward));
        }
        progress.Totalizer.Points += entry.SpinAmount;
        Count(QuestType.LuckyWheelSpun, entry.SpinAmount);
        return reply;
    }

    private ConsumeDailySpinTotalizerCheckpointResponse CollectSpinCheckpoint(ConsumeDailySpinTotalizerCheckpointRequest request) =>
        new() { Payout = CollectCheckpoint(SpinProgress.Totalizer ?? new(), SpinTotalizer, request.CheckpointPointer) };
}
