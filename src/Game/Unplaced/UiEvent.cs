using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public sealed partial class UiEvent
{
    public static UiEvent DefaultUnlocalized(TeamId recipient, string unlocalizedText, params UiEventArg[] args) =>
        DefaultUnlocalized(recipient, unlocalizedText, DefaultDuration, args);

    public static UiEvent BoostTriggerText(TeamId recipient, string locTableEntry, float duration, params UiEventArg[] args) =>
        new(EventType.Game, DisplayType.BoostTriggerText, recipient, "", locTableEntry, null, duration, args);

    public static UiEvent Dev(TeamId recipient, string devText) =>
        new(EventType.Dev, DisplayType.LevelTriggerTitleDefault, recipient, devText, "", null, DefaultDuration, []);
}
