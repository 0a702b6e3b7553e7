/*
 * Turns difficulties, clan roles and locked features into localized text, finding the key first
 * and then its text.
 */
using Proto;
using Proto.GameData.Features;
using static Game.Floor.LocalizationEntries;

namespace Game.Floor;

public static partial class LocalizationGlobals
{
    public static string GetLocalizedDifficulty(int difficulty) => GetDifficultyLocalizedKey(difficulty).GetLocalizedString();

    public static string GetLocalizedClanRole(ClanMemberRole role) => TextOf(GetClanRoleLocalizedKey(role));

    /// <summary>
    /// Fixes the message to the locked one; the feature and id go on to ShowFeatureToast.
    /// </summary>
    public static void ShowFeatureLockedToast(FeatureId featureId, string id) => ShowFeatureToast(UI_FEATURE_LOCKED, featureId, id);
}
