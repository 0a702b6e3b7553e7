/*
 * Reports onboarding steps as the player finishes encounters of the tutorial's school level, until
 * onboarding is completed.
 */
using Game.Floor;
using Proto.Tutorial;
using static Proto.Tutorial.OnboardingStepId;

namespace Game.Backend;

public sealed partial class OnboardingFunnel
{
    /// <summary>
    /// Indexed by the zero-based encounter number: encounter 0 reports CompleteSchoolEncounter1 and
    /// encounter 5 the sixth.
    /// </summary>
    private static readonly OnboardingStepId[] SchoolLevelEncounters =
        [
            CompleteSchoolEncounter1, CompleteSchoolEncounter2, CompleteSchoolEncounter3, CompleteSchoolEncounter4, CompleteSchoolEncounter5,
            CompleteSchoolEncounter6,
        ];

    /// Counts on the school's level alone.
    public void OnEncounterComplete(string levelRef, string levelPath, int encounter)
    {
        // An empty path is refused first, since it would otherwise match a tutorial setup whose
        // school path is empty too.
        if (_completedOnboarding || levelPath.Length == 0 || Rozaru.Player.Get()?.MetaGameSetup?.Tutorial?.SchoolLevelPath != levelPath) return;
        // Encounters outside the table are ignored instead of indexing out of range.
        if (encounter >= 0 && encounter < SchoolLevelEncounters.Length) ReportEvent(SchoolLevelEncounters[encounter]);
    }

    public void OnGetCompleteLevelRewardButton(string levelRef) { }

    public bool IsOnboardingOngoing => !_completedOnboarding;
}
