using Proto;
using Proto.Api.Game;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// Expeditions: three offers, the first ones until each was finished.
internal sealed class Trips : Chapter
{
    public Trips(Session session) : base(session)
    {
        On(Operations.ExpeditionStart, SendOut);
        On(Operations.ExpeditionConsume, Return);
    }

    private Expeditions.Types.Item? TripOf(uint id) =>
        Records.World.Expeditions?.Items.Concat(Records.World.Expeditions.FirstExpeditions).FirstOrDefault(trip => trip.Id == id);

    /// Nobody waits for those who are on a trip that there isn't any more.
    public void CatchUp()
    {
        var held = Inventory.Expeditions;
        if (Local.Aside.Expeditions is { RunningExpeditionId: > 0 } before)      // in files of before
        {
            Local.TripsAside[before.RunningExpeditionId] = before.RunningExpeditionStartTime;
            Local.Aside.Expeditions = null;
        }
        if (held.RunningExpeditionId != 0 && TripOf(held.RunningExpeditionId) is null)
        {
            Local.TripsAside[held.RunningExpeditionId] = held.RunningExpeditionStartTime;
            (held.RunningExpeditionId, held.RunningExpeditionStartTime) = (0, 0);
        }
        WelcomeBack();
    }

    /// Once there is their trip again, they come home with what they have found, one after the other.
    private void WelcomeBack()
    {
        var held = Inventory.Expeditions;
        var next = Local.TripsAside.Where(trip => TripOf(trip.Key) is not null).OrderBy(trip => trip.Value).FirstOrDefault();
        if (held.RunningExpeditionId != 0 || next.Key == 0) return;
        (held.RunningExpeditionId, held.RunningExpeditionStartTime) = (next.Key, next.Value);
        Local.TripsAside.Remove(next.Key);
    }

    public void Offer()
    {
        const int offers = 3;
        if (Records.World.Expeditions is not { Items.Count: > 0 } all) return;
        var held = Inventory.Expeditions;
        CatchingUp.KeepOnly(held.AvailableExpeditionIds, IsOpen);
        foreach (var first in all.FirstExpeditions)
            if (held.AvailableExpeditionIds.Count < offers && !held.FinishedStarterExpeditionIds.Contains(first.Id)
                && !held.AvailableExpeditionIds.Contains(first.Id) && IsOpen(first.Id))
                held.AvailableExpeditionIds.Add(first.Id);
        for (int tries = 0; held.AvailableExpeditionIds.Count < offers && tries < all.Items.Count; tries++)
        {
            uint next = all.ExpeditionsPattern.Count > 0
                ? (uint)all.ExpeditionsPattern[(int)(held.IndexInPattern % all.ExpeditionsPattern.Count)]
                : all.Items[(int)(held.IndexInPattern % all.Items.Count)].Id;
            held.IndexInPattern++;
            if (!held.AvailableExpeditionIds.Contains(next) && IsOpen(next)) held.AvailableExpeditionIds.Add(next);
        }

        bool IsOpen(uint id) => TripOf(id) is not null && !Local.TripsAside.ContainsKey(id);
    }

    private StartExpeditionResponse SendOut(StartExpeditionRequest request)
    {
        var held = Inventory.Expeditions;
        Require(held.RunningExpeditionId == 0, Error.TimerNotReady, "Somebody is on the way already.");
        if (!held.AvailableExpeditionIds.Contains(request.Id) || TripOf(request.Id) is not { } trip)
            throw new Refusal(Error.InvalidData, $"Trip {request.Id} isn't offered.");
        held.RunningExpeditionId = trip.Id;
        held.RunningExpeditionStartTime = Now
            + (long)(trip.Duration / Math.Max(Session.FactorOf(ModifierType.ExpeditionTimeScale), 0.01f));      // clients read the end there
        Session.Interact(PlayerInteraction.ExpeditionStart);
        return new();
    }

    private ConsumeExpeditionRewardResponse Return(ConsumeExpeditionRewardRequest request)
    {
        var held = Inventory.Expeditions;
        if (held.RunningExpeditionId != request.Id || TripOf(request.Id) is not { } trip)
            throw new Refusal(Error.InvalidData, $"Nobody is on trip {request.Id}.");
        Require(Now >= held.RunningExpeditionStartTime, Error.TimerNotReady, "They are still on the way.");
        (held.RunningExpeditionId, held.RunningExpeditionStartTime) = (0, 0);
        bool isFirst = Records.World.Expeditions!.FirstExpeditions.Any(first => first.Id == trip.Id);
        Session.AddOnceNew(isFirst ? held.FinishedStarterExpeditionIds : held.FinishedExpeditionIds, trip.Id);
        held.AvailableExpeditionIds.Remove(trip.Id);
        WelcomeBack();
        Offer();
        var payout = Session.Grant(trip.Reward);
        return new() { Reward = payout.Prize, ChestsRewards = { payout.ChestRewards } };
    }
}
