/*
 * Handles the tags given to spawns; the setup tags join them only if PassTagsToSpawn is set.
 */
namespace Game.Battle;

public sealed partial class GameplayTags
{
    public string TagsToGiveSpawns
    {
        get => _tagsToGiveSpawns;
        set
        {
            _tagsToGiveSpawns = value;
            // Marks the tags for caching again after the change.
            _cacheTags = true;
        }
    }

    public string GetTagsForSpawnString() => Join(_tagsToGiveSpawns, PassTagsToSpawn ? _setupTags : "");
}
