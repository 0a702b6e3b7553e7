/*
 * Turns level starts and finishes into milestone events, and sends a further post-install event
 * for certain levels. Milestones name the level together with its difficulty, so c0010 at
 * difficulty 1 is logged as c0010@1.
 */
using Game.Floor;

namespace Game.App;

public sealed partial class Analytics
{
    /// Their first completion is a milestone.
    private static readonly Dictionary<string, string> _levelRefToPostInstallEvent = new()
    {
        ["c0005"] = "level_5_achieved", ["c0010"] = "chapter_1_complete", ["c0020"] = "chapter_2_complete", ["c0030"] = "chapter_3_complete",
        ["c0040"] = "chapter_4_complete", ["c0057c"] = "chapter_5_complete", ["c0050"] = "chapter_6_complete", ["c0067"] = "chapter_7_complete",
        ["c0078"] = "chapter_8_complete", ["c0088"] = "chapter_9_complete", ["c0098"] = "chapter_10_complete", ["c0118"] = "chapter_11_complete",
        ["c0128"] = "chapter_12_complete", ["c0138"] = "chapter_13_complete", ["c0148"] = "chapter_14_complete", ["c0158"] = "chapter_15_complete",
        ["c0168"] = "chapter_16_complete", ["c0178"] = "chapter_17_complete", ["c0188"] = "chapter_18_complete", ["c0198"] = "chapter_19_complete",
        ["c0208"] = "chapter_20_complete", ["c0218"] = "chapter_21_complete", ["c0228"] = "chapter_22_complete", ["c0238"] = "chapter_23_complete",
        ["c0248"] = "chapter_24_complete", ["c0258"] = "chapter_25_complete",
    };

    public override void StartedPlayingLevel(string levelRef, int difficulty) =>
        LogMilestone(Milestones.LevelStart, (Milestones.LevelName, $"{levelRef}@{difficulty}"));

    public override void FinishedPlayingLevel(string levelRef, int difficulty, bool success, bool first)
    {
        // Each finish is logged, lost and repeated ones too. Success is written in lower case,
        // where C# itself would print True or False.
        LogMilestone(Milestones.LevelEnd, (Milestones.LevelName, $"{levelRef}@{difficulty}"), (Milestones.Success, success ? "true" : "false"));
        // The extra event needs a first completion, a win and difficulty 1. Such a win on c0010
        // sends chapter_1_complete; at difficulty 2, or on a level outside the table, nothing more
        // is sent.
        if (first && success && difficulty == 1 && _levelRefToPostInstallEvent.TryGetValue(levelRef, out string? milestone)) LogPostInstallEvent(milestone);
    }
}
