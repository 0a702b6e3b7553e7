/*
 * Keeps the tags given to spawns, joined with the setup tags while PassTagsToSpawn is on, and
 * tests lists of tags.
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
            _cacheTags = true;
        }
    }

    public string GetTagsForSpawnString() => Join(_tagsToGiveSpawns, PassTagsToSpawn ? _setupTags : "");

    public bool PassTagsToSpawn { get; set; }

    /// <summary>
    /// Stops at the first match; an empty list gives false.
    /// </summary>
    public bool HasAnyTag(IEnumerable<string> tags)
    {
        foreach (var tag in tags)
            if (HasTag(tag)) return true;
        return false;
    }

    /// <summary>
    /// An empty list gives true.
    /// </summary>
    public bool HasAllTags(IEnumerable<string> tags)
    {
        foreach (var tag in tags)
            if (!HasTag(tag)) return false;
        return true;
    }
}
