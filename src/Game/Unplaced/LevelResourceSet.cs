/*
 * Counts as empty only while it holds neither effect paths nor characters.
 */
namespace Game.Battle;

public sealed partial class LevelResourceSet
{
    public bool IsEmpty => vfxPaths.Count == 0 && characters.Count == 0;
}
