using Proto;

namespace Game.Battle;

/// Who an entry of a room's layout stands for.
public sealed class EnemyTypeResolver
{
    public CharacterTypeId Resolve(EnemyLayout.Types.Entry entry) =>
        entry.CharacterCase == EnemyLayout.Types.Entry.CharacterOneofCase.CharacterType ? entry.CharacterType : 0;
}
