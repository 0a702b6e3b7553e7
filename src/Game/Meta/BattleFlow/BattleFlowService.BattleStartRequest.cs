using Game.Floor;

namespace Game.Meta;

public sealed partial class BattleFlowService
{
    /// What the player wants to play. The all-zero value asks for nothing.
    public record struct BattleStartRequest
    {
        public ActiveGameModeWrapper? activeGameModeWrapper;
        public int areaIndexOverride, dungeonIndexOverride;           // chosen on the map; -1: the selected dungeon
        public uint homeBaseCityId, homeBaseObjectUid;                // what is cleared by the battle
        public RawAssetId questId;

        public BattleStartRequest(ActiveGameModeWrapper mode, int areaIdx, int dungeonIdx) =>
            (activeGameModeWrapper, areaIndexOverride, dungeonIndexOverride) = (mode, areaIdx, dungeonIdx);

        public BattleStartRequest(ActiveGameModeWrapper mode) : this(mode, -1, -1) { }
        public BattleStartRequest(BattleStartRequest old, ActiveGameModeWrapper mode) : this(mode, old.areaIndexOverride, old.dungeonIndexOverride) { }

        public static BattleStartRequest CreateFromGameMode(ActiveGameModeWrapper mode) => new(mode);
        public static BattleStartRequest CreateForHomeBase(ActiveGameModeWrapper mode, uint cityId, uint objInstanceId) =>
            new(mode) { homeBaseCityId = cityId, homeBaseObjectUid = objInstanceId };
        public static BattleStartRequest CreateForQuestId(ActiveGameModeWrapper mode, RawAssetId questId) => new(mode) { questId = questId };

        public readonly bool IsValid() => activeGameModeWrapper is not null;
    }
}
