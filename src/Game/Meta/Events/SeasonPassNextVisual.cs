/*
 * Draws how far the player is towards the next season pass step, and counts the rewards that wait
 * to be collected. Create builds the bar and its two labels; Setup must then be called to fill
 * them, and again whenever progress changes. Setup picks one of three states (next step, stretch
 * goal, all done), hands its numbers to Show, and keeps the result of CountRewards.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.Extensions;

namespace Game.Meta;

/// The way to the season's next reward, and how many wait.
public sealed class SeasonPassNextVisual : Component
{
    [Authored] private UIProgressBar? _seasonPassProgress;
    [Authored] private Label? _seasonPassProgressText, _seasonPassRankText;

    private const float SignWidth = 36;

    private int _seasonPassCollectCount;

    /// <summary>
    /// The count from the last Setup that found a pass; 0 before that.
    /// </summary>
    public int GetSeasonPassCollectCount() => _seasonPassCollectCount;

    public static SeasonPassNextVisual Create(Transform parent)
    {
        var place = parent.AddRect("Season progress");
        var bar = UIProgressBar.Create(place, 1);
        bar.Rect.Fill();
        bar.EnableProgressText(false);
        var text = Kit.Text(place, "", 20);
        text.Rect.Fill(SignWidth / 2, 0, 0, 0);
        var sign = Kit.Picture(place, "level");
        sign.Rect.Center(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(SignWidth, SignWidth * 1.1f));
        var rank = Kit.Text(sign.Transform, "", 20);
        foreach (var written in new[] { text, rank }) (written.Wraps, written.SmallestSize) = (false, 18);
        return place.Object.Add<SeasonPassNextVisual>(made =>
            (made._seasonPassProgress, made._seasonPassProgressText, made._seasonPassRankText) = (bar, text, rank));
    }

    /// Rewards that are ready.
    public static int CountRewards(bool countsGold = true)
    {
        if (SeasonPassModal.CurrentPass() is not { } pass || SeasonPassModal.CurrentProgress() is not { } progress) return 0;
        int count = countsGold && SeasonPassModal.CanCollectStretchGoal(pass, progress) ? 1 : 0;
        foreach (var entry in pass.Entries.Each())
        {
            // Skips instead of stopping, so the count does not depend on the order of the entries.
            if (entry.Requirement > progress.RoomsCompleted) continue;
            var record = progress.SeasonPassProgress.GetValueOrDefault(entry.Id);
            // A step without a record counts as not collected. With the pass paid, a reached step
            // can add two: three untouched steps give 6, and a ready stretch goal makes 7.
            if (record?.CollectedFree != true) count++;
            if (progress.PaidForPass && record?.CollectedPaid != true) count++;
        }
        return count;
    }

    public int Setup()
    {
        if (SeasonPassModal.CurrentPass() is not { } pass) return 0;
        var progress = SeasonPassModal.CurrentProgress();
        long rooms = progress?.RoomsCompleted ?? 0, last = pass.Entries.Count > 0 ? pass.Entries[^1].Requirement : 0;
        // TakeWhile needs the entries in rising order of requirement. With 10, 25, 45 and 30
        // rooms, next is 2: the bar runs from 25 to 45, reads 5/20 and shows rank 3.
        int next = pass.Entries.TakeWhile(entry => entry.Requirement <= rooms).Count();
        if (next < pass.Entries.Count) Show(rooms, next == 0 ? 0 : pass.Entries[next - 1].Requirement, pass.Entries[next].Requirement, $"{next + 1}");
        else if (pass.StretchGoal is { Requirement: > 0 } goal && goal.CompletionLimit > (progress?.StretchGoalCompletions ?? 0))
        {
            // Beyond the last step the goal repeats in equal segments, held at the final one. With
            // last 100, requirement 20 and limit 3, 150 rooms give segment 2, from 140 to 160; 175
            // rooms stay there and show 20/20.
            long segment = Math.Min((rooms - last) / goal.Requirement, goal.CompletionLimit - 1), from = last + segment * goal.Requirement,
                to = from + goal.Requirement;
            Show(Math.Min(rooms, to), from, to, "<sprite=gold>");
        }
        else
        {
            // A range of 0 to 1 with value 1 fills the bar. Show also writes "1/1", so the text
            // must be replaced after it.
            Show(1, 0, 1, "");
            _seasonPassProgressText?.Text = LocalizationEntries.UI_MAX.GetLocalizedString();
        }
        return _seasonPassCollectCount = CountRewards();
    }

    private void Show(long rooms, long low, long high, string rank)
    {
        _seasonPassProgress?.SetRange(low, high);
        _seasonPassProgress?.SetValue(rooms);
        _seasonPassProgressText?.Text = $"{rooms - low}/{high - low}";
        _seasonPassRankText?.Text = rank;
    }
}
