using Proto.Config;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What only developers see and do.
public partial class GameModeBase
{
    public virtual string GetDebugPanelInfo() => "No GameeMode info here, ask a friendly programmer to add some if needed";
    public virtual bool AddElements(object debugPage) => false;
    public void SetAvgTrophies(TrophyProgress.Types.Item.Types.Bonus? bonus) => _mpAvgTrophies = bonus;

    public virtual void RequestGameModeCheat(Cheat cheat, int value)
    {
        switch (cheat)
        {
            case Cheat.SkipEncounter: CheatEndEncounter(); break;
            case Cheat.ResetEncounter: CheatResetEncounter(); break;
            case Cheat.PreviousEncounter: CheatGoToPreviousEncounter(); break;
            default: throw new ArgumentOutOfRangeException(nameof(cheat), cheat, null);
        }
    }

    protected virtual void CheatGoToPreviousEncounter() { }
    protected virtual void CheatResetEncounter() { }
    protected virtual void CheatEndEncounter() { }
}
