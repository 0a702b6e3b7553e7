/*
 * Creates the event for a touch that led to nothing, with its server ready flag already set when
 * the caller gets it.
 */
using TouchResult = Proto.Analytics.Battle.BattleTouchAction.Types.TouchResult;

namespace Game.Battle;

public sealed partial class BattleTouchAnalyticsEvent
{
    public static BattleTouchAnalyticsEvent ClientCreateNone(Vector2Int touchedPos)
    {
        var made = Create(TouchResult.None, "", touchedPos, "");
        made.SetServerReadyFlag();
        return made;
    }
}
