/*
 * Builds the analytics record of one touch in two steps. The server creates it with the result,
 * the hero's type and the cells, as it is the side that decides what became of the hero.
 * ClientSend then adds what is taken from the client's scene and marks the record as ready.
 */
using Game.Client;
using Proto.Analytics.Battle;
using TouchResult = Proto.Analytics.Battle.BattleTouchAction.Types.TouchResult;

namespace Game.Battle;

/// Reports what became of a hero that was lifted.
public sealed partial class BattleTouchAnalyticsEvent : ReplicatedAnalyticsEvent<BattleTouchAction>
{
    private static BattleTouchAnalyticsEvent Create(TouchResult result, string name, Vector2Int lift, string drop)
    {
        var made = new BattleTouchAnalyticsEvent();
        (made.Data.TouchResult, made.Data.Name, made.Data.LiftPosition, made.Data.DropPosition) =
            (result, name, AnalyticsToolsForGameplay.ConvertPosToString(lift), drop);
        return made;
    }

    /// <summary>
    /// The drop comes before the lift here, the other way round than in Create. Both are cells of
    /// the same type, so the compiler won't notice a swap.
    /// </summary>
    public static BattleTouchAnalyticsEvent ServerCreateLift(CharacterGo hero, Vector2Int dropPos, Vector2Int liftPos) =>
        Create(TouchResult.Lift, ResolveCharacterTypeId(hero), liftPos, AnalyticsToolsForGameplay.ConvertPosToString(dropPos));
    /// <summary>
    /// A shot hero has no drop cell to report, just the one it was lifted from.
    /// </summary>
    public static BattleTouchAnalyticsEvent ServerCreateSlingshot(CharacterGo hero, Vector2Int liftPos) =>
        Create(TouchResult.Slingshot, ResolveCharacterTypeId(hero), liftPos, "");
    public static BattleTouchAnalyticsEvent ServerCreateCancelled(CharacterGo hero, Vector2Int liftPos) =>
        Create(TouchResult.Cancelled, ResolveCharacterTypeId(hero), liftPos, "");

    /// A pair of heroes goes by the name of the one that the player owns.
    public static string ResolveCharacterTypeId(CharacterGo hero) => (hero.GetGeminiSquadParent() ?? hero).TypeId.ToString();

    public void ClientSend(ClientLevelScene scene)
    {
        Data.MatchId = scene.MatchId;
        // The cast cuts off the fraction, so 12.9 seconds are reported as 12.
        Data.SecondsSinceStart = (int)scene.GameMode.Timers.GameModeRealTime;
        // Game modes without rooms report 0, the same as a room index of 0.
        Data.StageIndex = (scene.GameMode as GameModePlacementRpg)?.CurrentRoomIndex ?? 0;
        // This comes last, when the fields above are filled.
        ClientReady();
    }
}
