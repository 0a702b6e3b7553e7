using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.GameData.DailySpin;
using Proto.GameData.Features;
using Proto.Player.Progress;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// The wheel: a free turn now and then, others for tickets or gems.
internal sealed class LuckyWheel : Chapter
{
    public LuckyWheel(Session session) : base(session)
    {
        On(Operations.DailySpin, Spin);
        On(Operations.DailySpinTotalizer, CollectSpinCheckpoint);
    }

    private const int MostTicksPaid = 366;      // for who was away

    public DailySpin? Rules =>
        Records.Find<DailySpin>(Records.ThemeOf(Calendar.WeekOf(Calendar.Today))?.DailySpin ?? 0)
            ?? Records.Find<DailySpin>(Records.World.MetaGame?.DefaultDailySpinId ?? 0) ?? Records.World.DailySpins.FirstOrDefault();
    public DailySpinProgress Held => Progress.DailySpinProgress ??= new();
    private ulong Totalizer =>
        Records.Find<DailySpin>(Held.DailySpinId) is { TotalizerIds: { Count: > 0 } ids } ? ids[(Held.TickTimer?.TotalCycles ?? 0) % ids.Count] : 0;

    public void Settle()
    {
        if (Rules is not { Timing: { } timing } rules) return;
        var progress = Held;
        ulong totalizer = Totalizer;      // of the wheel that was turned until now
        progress.DailySpinId = rules.Header.Id;
        long due = (progress.TickTimer ??= new()).NextTickAt;
        var (hasTicked, cycles) = Calendar.Advance(progress.TickTimer, timing);
        progress.Totalizer ??= new();
        if (hasTicked)
        {
            progress.FreeSpinConsumeCounter = 0;
            long missed = timing.TickDuration > 0 ? (progress.TickTimer.LastUpdate - due) / timing.TickDuration : 0;
            for (int i = 0; i <= missed && i < MostTicksPaid; i++) Session.Grant(rules.TickPayout);
        }
        if (cycles == 0) return;
        progress.DiscountConsumeCounter.Clear();
        Session.Restart(progress.Totalizer, totalizer);
    }

    public ActiveDailySpin Describe() => new()
    {
        DailySpinId = Held.DailySpinId, TotalizerId = Totalizer,
        Timer = new() { Clock = Rules?.Timing?.Clock ?? 0, NextTickAt = Held.TickTimer?.NextTickAt ?? 0, NextCycleAt = Held.TickTimer?.NextCycleAt ?? 0 },
    };

    private ConsumeDailySpinTicketResponse Spin(ConsumeDailySpinTicketRequest request)
    {
        var (rules, progress) = (Rules, Held);
        Require(Session.HasFeature(FeatureId.DailySpin), Error.NotUnlocked, "The wheel comes later.");
        if (rules?.PricesForSpins.FirstOrDefault(entry => entry.SpinAmount == request.SpinAmount) is not { } entry
            || Records.Find<Wheel>(rules.WheelId) is not { Wedges.Count: > 0 } wheel)
            throw new Refusal(Error.InvalidData, $"The wheel isn't turned {request.SpinAmount} times.");
        Require(request.DailySpinId == 0 || request.DailySpinId == rules.Header.Id, Error.ClientDataMismatch, "Another wheel hangs there by now.");

        if (progress.FreeSpinConsumeCounter < entry.FreeSpinsPerTick) progress.FreeSpinConsumeCounter++;
        else if (Prizes.SumOf(entry.SpinTicketPrice).All(cost => Session.BalanceOf(cost.Currency) >= cost.Count)
            && entry.SpinTicketPrice is { Items.Count: > 0 })
            Session.Pay(entry.SpinTicketPrice);
        else
        {
            Require(request.UseAlternativePrice, Error.NotEnoughFunds, "There are too few tickets.");
            bool isDiscounted = entry.SpinDiscountedPrice is not null && progress.DiscountConsumeCounter.GetValueOrDefault(entry.SpinAmount) == 0;
            if (isDiscounted) progress.DiscountConsumeCounter[entry.SpinAmount] = 1;
            Session.PayOrBuy((isDiscounted ? entry.SpinDiscountedPrice : entry.SpinAlternativePrice)
                ?? throw new Refusal(Error.NotEnoughFunds, "There are too few tickets."));
        }

        var reply = new ConsumeDailySpinTicketResponse();
        for (int i = 0; i < entry.SpinAmount; i++)
        {
            int at = 0, luck = Chance.Draw(1, Math.Max(1, wheel.Wedges.Sum(wedge => wedge.Probability)));
            while (at < wheel.Wedges.Count - 1 && (luck -= wheel.Wedges[at].Probability) > 0) at++;
            reply.WheelWedgePayoutsIndex.Add(at);
            reply.Payouts.Add(Session.Grant(wheel.Wedges[at].Reward));
        }
        progress.Totalizer.Points += entry.SpinAmount;
        Session.Count(new Deed.WheelSpun(entry.SpinAmount));
        return reply;
    }

    private ConsumeDailySpinTotalizerCheckpointResponse CollectSpinCheckpoint(ConsumeDailySpinTotalizerCheckpointRequest request) =>
        new() { Payout = Session.CollectCheckpoint(Held.Totalizer ?? new(), Totalizer, request.CheckpointPointer) };
}
