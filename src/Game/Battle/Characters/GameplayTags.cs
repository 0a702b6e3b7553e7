/*
 * Keeps a character's tags both as texts and as one list for HasTag. The setup tags and the
 * encounter tag share that list, so each setter must leave the other's entries in it.
 */
namespace Game.Battle;

/// The texts that a level gives a character, by which filters find it.
public sealed partial class GameplayTags
{
    private string _encounterTag = "", _setupTags = "", _tagsToGiveSpawns = "", _cachedTagsString = "";
    /// <summary>
    /// True means that the joined string is out of date and is built anew at the next request.
    /// </summary>
    private bool _cacheTags = true;

    public List<string> TagList { get; } = [];

    /// Separated by commas.
    public string SetupTags
    {
        get => _setupTags;
        set
        {
            _setupTags = value;
            TagList.Clear();
            foreach (var tag in value.Split(',', StringSplitOptions.RemoveEmptyEntries)) TagList.Add(tag.Trim(' '));
            // Clear took the encounter tag out as well, so it is put back.
            if (_encounterTag.Length > 0) TagList.Add(_encounterTag);
            _cacheTags = true;
        }
    }

    public string EncounterTag
    {
        get => _encounterTag;
        set
        {
            // Removes one entry only, so an equal setup tag stays.
            if (_encounterTag.Length > 0) TagList.Remove(_encounterTag);
            _encounterTag = value;
            if (value.Length > 0) TagList.Add(value);
            _cacheTags = true;
        }
    }

    public bool HasTag(string tag) => TagList.Contains(tag);

    public string GetDebugCombinedTagsString()
    {
        if (_cacheTags) _cachedTagsString = Join(_tagsToGiveSpawns, Join(_setupTags, _encounterTag));
        _cacheTags = false;
        return _cachedTagsString;
    }

    private static string Join(string a, string b) => a.Length == 0 ? b : b.Length == 0 ? a : a + "," + b;
}
