using Game.Battle.Network;
using Proto;

namespace Game.Battle;

/// The bosses of a room. Nothing gathers them yet.
public sealed partial class BossCharacters(LevelGo levelGo)
{
    private readonly LevelGo _levelGo = levelGo;

    public void OnSetupRoom(EnemyLayout enemyLayout, bool recalculateHealthCapacity) { }
    public void FindBossCharacters(bool recalculateHealthCapacity) { }
    public void OnCharacterSpawned(CharacterGo spawned) { }
    public void Tick(LevelGo.PauseMode pauseMode) { }
    public void Update(LevelGo.PauseMode pauseMode) { }
    public void PackSpawn(TypedBinaryWriter writer) { }
    public void UnpackSpawn(TypedBinaryReader reader) { }
    public void PackUpdate(TypedBinaryWriter writer) { }
    public void UnpackUpdate(TypedBinaryReader reader) { }
}
