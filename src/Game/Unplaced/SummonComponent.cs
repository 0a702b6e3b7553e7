/*
 * Answers questions about summoned characters and where they should head.
 */
namespace Game.Battle;

public sealed partial class SummonComponent
{
    public int GetSummonedCharactersCount() => _summonedCharacters.Count;

    public bool DidSummonCharacter(SyncedObjectId sid) => _summonedCharacters.Contains(sid);

    public AiMode GetSummonedCharacterMode() => AiMode.LookForFight;

    /// <summary>
    /// The spawner's destination counts only while destinationSet is true; without a spawner the
    /// fallback is used too.
    /// </summary>
    public Vector2 GetSummonCharacterLevelTarget(Vector2 fallback) => _spawnerDef is { destinationSet: true } spawner ? spawner.destination : fallback;
}
