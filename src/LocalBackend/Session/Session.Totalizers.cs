/*
 * Hands out the rewards along a bar of points and notes the collected ones, until Restart mails
 * those left over and clears both points and notes.
 */
using Proto;
using Proto.Api.Game;
using Proto.GameData.Totalizer;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// Bars of points with prizes along them. A checkpoint is known by its points.
internal sealed partial class Session
{
    public Payout CollectCheckpoint(Proto.Totalizer.Progress progress, ulong totalizer, TotalizerCheckpointPointer? pointer)
    {
        // A missing pointer is refused here too, so the lines below can rely on it.
        Require(pointer?.TotalizerId == totalizer, Error.InvalidData, $"The totalizer is {totalizer}, not {pointer?.TotalizerId}.");
        var checkpoint = Records.Find<Totalizer>(totalizer)?.Checkpoints.FirstOrDefault(checkpoint => checkpoint.Points == pointer!.PointsRequirement);
        Require(checkpoint is not null, Error.InvalidData, $"There is no checkpoint at {pointer!.PointsRequirement}.");
        Require(progress.Points >= checkpoint.Points, Error.NotUnlocked, $"It takes {checkpoint.Points} points, and there are {progress.Points}.");
        Require(!progress.CollectedCheckpointPoints.Contains(checkpoint.Points), Error.RewardAlreadyCollected, "This checkpoint was collected before.");
        // This note is what the check above finds when the same checkpoint is asked for again.
        progress.CollectedCheckpointPoints.Add(checkpoint.Points);
        return Grant(checkpoint.Reward);
    }

    /// Starts it anew; what was reached and not collected comes by mail.
    public void Restart(Proto.Totalizer.Progress progress, ulong totalizer)
    {
        var record = Records.Find<Totalizer>(totalizer);
        if (record is null && !Records.IsWhole) return;      // it can't be read: what was reached stays
        // The query is lazy, so the letter must be made from it before the points and the
        // collected list are cleared below. With checkpoints at 10, 20 and 30, 25 points and 10
        // collected, only the one at 20 is mailed.
        var kept = record?.Checkpoints.Where(checkpoint =>
            progress.Points >= checkpoint.Points && !progress.CollectedCheckpointPoints.Contains(checkpoint.Points)) ?? [];
        Post(Prizes.Together(kept.Select(checkpoint => checkpoint.Reward)), InboxItem.Types.Type.Gift, InboxItem.Types.Icon.WrappedGift, "inbox:kept",
            "inbox:kept_message");
        progress.Points = 0;
        progress.CollectedCheckpointPoints.Clear();
    }
}
