using Game.Battle.Definitions;
using Game.Battle.Levels;
using Game.Battle.Network;
using Proto;

namespace Game.Battle;

/// Makes a character out of a kind, a level and a place.
public abstract partial class CharacterGo
{
    protected override void OnNetworkSetup() => throw new NotImplementedException();

    public void Setup(SyncedObjectId owningPlayer, CharacterTypeId typeId, string subtype, CombatMaths.TeamId id, CharacterOriginStructure origin,
        CharacterGo? parentCharacter, CharacterLevel level, float x, float y, int altitude, float a, bool isLeader, float scale,
        TargetFinder.Shape targetFinderShape, GridSpaceOccupancy occupancy, bool overrideHealthBarOffset, float healthBarOffsetOverrideY,
        float timeEvolutionsAlive) => throw new NotImplementedException();
}
