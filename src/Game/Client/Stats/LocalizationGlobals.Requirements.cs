/*
 * Turns a requirement from the game data into a sentence for the player. The condition case picks
 * a text template from RequirementsConfig, and the local function Goal fills it with numbers and
 * names that the small lookup helpers have already resolved to strings. Requirements can be given
 * directly, by id or as a list of ids. Missing data does not throw in the lookups written here: it
 * leads to an empty text, an empty name or the configuration's text for missing entries.
 */
using Game.Battle;
using Proto;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Proto.GameData.Requirement;
using Proto.Vantor;
using static Proto.GameData.GameDataEnums.Types;
using static Proto.GameData.Requirement.Requirement;

namespace Game.Floor;

/// What the player has to do first.
public static partial class LocalizationGlobals
{
    public static LocalizedKey GetRequirementText(Requirement requirement)
    {
        // Must come before the switch, since each case reads its template from texts.
        if (requirement.ConditionCase == ConditionOneofCase.None || Rozaru.GameData.Get()?.RequirementsConfig?.Data is not { } texts)
            return LocalizationEntries.EMPTY;
        switch (requirement.ConditionCase)
        {
            case ConditionOneofCase.BuildingAtLevel:
                var building = requirement.BuildingAtLevel;
                // InvalidEnumValueId means no particular building, so a text made from the count
                // takes the place of the name.
                string name = building.ObjectId == VantorTools.InvalidEnumValueId
                    ? Resolve(texts.NumberBuildingConfigTextRef, building.Count) : BuildingName(building.ObjectId);
                // The order of arguments has to match the placeholders of the configured text, and
                // it differs between cases: here the name comes before the level, for HeroAtLevel
                // after it.
                return Goal(texts.BuildingAtLevelConfig, name, building.MinLevel);
            case ConditionOneofCase.PlayerAtLevel: return Goal(texts.PlayerAtLevelConfig, requirement.PlayerAtLevel.MinLevel);
            case ConditionOneofCase.BuildingOwnCount:
                return Goal(texts.HaveBuildingConfig, BuildingName(requirement.BuildingOwnCount.ObjectId), requirement.BuildingOwnCount.Count);
            case ConditionOneofCase.HeroAtLevel:
                var level = requirement.HeroAtLevel;
                // A CharacterId of 0 names no hero, so the count text is used, as in the star rank
                // case below.
                return Goal(texts.HeroAtLevelConfig, level.MinLevel, level.CharacterId != 0 ? HeroName(level.CharacterId)
                    : Resolve(texts.NumberHeroConfigTextRef, level.Count));
            case ConditionOneofCase.HeroesOwnedCount: return Goal(texts.HeroesOwnedCountConfig, requirement.HeroesOwnedCount.Count);
            case ConditionOneofCase.HeroAtStarRank:
                var rank = requirement.HeroAtStarRank;
                return Goal(texts.HeroAtStarRankConfig, rank.CharacterId != 0 ? HeroName(rank.CharacterId) : Resolve(texts.NumberHeroConfigTextRef, rank.Count),
                    rank.MinStarRank);
            case ConditionOneofCase.DungeonCompleted:
                var dungeon = requirement.DungeonCompleted;
                // The index counts from 0 and players count from 1, so index 0 is shown as 1.
                return Goal(texts.DungeonCompleted, dungeon.DungeonIndex + 1, AreaTitle(dungeon.GameModeSlotId, dungeon.AreaIndex));
            case ConditionOneofCase.DungeonAreaCompleted:
                return Goal(texts.DungeonAreaCompleted, AreaTitle(requirement.DungeonAreaCompleted.GameModeSlotId, requirement.DungeonAreaCompleted.AreaIndex));
            case ConditionOneofCase.QuestLineCompleted: return Goal(texts.QuestLineConfig, StoryTitle(requirement.QuestLineCompleted.QuestLineId));
            case ConditionOneofCase.ComingSoon: return Goal(texts.ComingSoon);
            // A null kind makes Goal fall back to MissingConfigTextRef, so a condition without a
            // case still shows something.
            default: return Goal(null);
        }

        // With a template and arguments it fills the template; with a template alone, as for
        // ComingSoon, it uses it as it is. Without a template it takes the text for missing
        // entries and drops the arguments.
        LocalizedKey Goal(RequirementsConfig.Types.RequirementTypeConfig? kind, params object[] arguments) =>
            kind?.GoalTextRef is { } goal && arguments.Length > 0 ? LocalizedKey.FromTextRef(goal, arguments)
                : LocalizedKey.FromTextRef(kind?.GoalTextRef ?? texts.MissingConfigTextRef);
    }

    public static LocalizedKey GetRequirementText(ulong id) =>
        FindRequirement(id) is { } requirement ? GetRequirementText(requirement) : LocalizationEntries.EMPTY;

    /// Ids that name no requirement are left out.
    public static List<LocalizedKey> GetRequirementsTexts(IEnumerable<ulong> ids) =>
        [.. ids.Select(FindRequirement).OfType<Requirement>().Select(GetRequirementText)];

    /// <summary>
    /// Null when the game data is not there or the id is unknown. Callers rely on that: one answers
    /// with EMPTY, the other drops it through OfType.
    /// </summary>
    private static Requirement? FindRequirement(ulong id) =>
        Rozaru.GameData.Get() is { } data && data.GetAssetRaw<Requirement>(id, out var requirement) ? requirement : null;

    /// <summary>
    /// Resolved to a string at once because it becomes an argument of another text; it keeps the
    /// language in use at that moment.
    /// </summary>
    private static string Resolve(TextRef? text, params object[] arguments) => LocalizedKey.FromTextRef(text, arguments).GetLocalizedString();

    /// <summary>
    /// Buildings are looked up by enum type and object id together, unlike requirements and quest
    /// lines, which need only an id.
    /// </summary>
    private static string BuildingName(ulong objectId) =>
        Rozaru.GameData.Get() is { } data && data.GetAssetRaw<HomeBaseObject>(EnumType.HomeBaseObject, objectId, out var building)
            ? LocalizedKey.FromTextRef(building.Name).GetLocalizedString() : "";

    private static string HeroName(CharacterTypeId id) => NewCharacterAssets.Instance?.GetCharacterAsset(id, true)?.LocalizedName.GetLocalizedString() ?? "";

    private static string StoryTitle(ulong id) =>
        Rozaru.GameData.Get() is { } data && data.GetAssetRaw<QuestLine>(id, out var line)
            ? LocalizedKey.FromTextRef(line.TitleTextRef).GetLocalizedString() : "";

    /// <summary>
    /// If the game modes or the area are missing, a null title is handed on to FromTextRef; there
    /// is no empty-string fallback here as in the helpers above.
    /// </summary>
    private static string AreaTitle(ulong slot, int areaIndex) =>
        LocalizedKey.FromTextRef(Rozaru.GameModes.Get()?.GetDungeonArea(slot, areaIndex)?.Title).GetLocalizedString();
}
