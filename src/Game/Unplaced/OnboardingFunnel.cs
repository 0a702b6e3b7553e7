using Game.Floor;

namespace Game.Backend;

public sealed partial class OnboardingFunnel
{
    /// Counts on the school's level alone.
    public void OnEncounterComplete(string levelRef, string levelPath, int encounter)
    {
        if (_completedOnboarding || levelPath.Length == 0 || Rozaru.Player.Get()?.MetaGameSetup?.Tutorial?.SchoolLevelPath != levelPath) return;
        if (encounter >= 0 && encounter < SchoolLevelEncounters.Length) ReportEvent(SchoolLevelEncounters[encounter]);
    }

    public void OnGetCompleteLevelRewardButton(string levelRef) { }
}
