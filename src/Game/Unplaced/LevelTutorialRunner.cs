using Game.Battle;
using Game.Floor;
using Proto;
using static Game.Floor.GameTimeService;

namespace Game.Client;

public sealed partial class LevelTutorialRunner
{
    public TutorialStep? CurrentTutorialStep => _tutorialStep;

    public bool HasStep => _tutorialStep is not null;
}
