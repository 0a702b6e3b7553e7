/*
 * Exposes the tutorial step in progress; null means there is none, which HasStep tests.
 */
using Game.Battle;

namespace Game.Client;

public sealed partial class LevelTutorialRunner
{
    public TutorialStep? CurrentTutorialStep => _tutorialStep;

    public bool HasStep => _tutorialStep is not null;
}
