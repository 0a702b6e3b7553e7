/*
 * Helpers that find and arrange match data for analytics.
 */
using Game.Client;

namespace Game.Battle;

public static partial class AnalyticsToolsForGameplay
{
    /// <summary>
    /// Null when the local player is alone; with several opponents the registry's order decides.
    /// </summary>
    public static PlayerGo? FindFirstOpponentPlayer(ClientLevelScene scene) => scene.Registry.AllPlayers.Find(player => player != scene.LocalPlayer);

    public static void SortBoostListForAnalytics(List<string> boosts) => boosts.Sort(ByName);

    /// <summary>
    /// The ids keep the order given, so the same heroes rearranged make another key.
    /// </summary>
    public static string CreateHeroKeyStringForAnalytics(IEnumerable<CharacterGo> heroes) => string.Join(',', heroes.Select(hero => hero.Def.CharTypeId));
}
