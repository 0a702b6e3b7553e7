using System.Globalization;
using System.Text;

namespace Game.Floor;

/// Pictures of emoji: a folder where each is called by its code points, as `1f44d` or `2764-200d-1f525`.
[Authored]
public sealed class EmojiSpriteAsset
{
    [Authored] private string spriteSheet = "Emoji", androidSpriteSheet = "";
    [Authored] private bool overrideAndroidDefinition;
    [Authored] private List<EmojiSpriteAsset> fallbackSpriteAssets = [];

    private Dictionary<string, string?>? _lookup;

    /// What texts use that name no other.
    public static EmojiSpriteAsset Default => Host.Current.Part<EmojiSpriteAsset>();

    /// The address of a picture by all characters that it stands for; none for those with which only longer ones begin.
    internal Dictionary<string, string?>.AlternateLookup<ReadOnlySpan<char>> Lookup
    {
        get
        {
            if (_lookup is null)
            {
                _lookup = new(StringComparer.Ordinal);
                AddTo(_lookup, []);
                if (this != Default) Default.AddTo(_lookup, []);
            }
            return _lookup.GetAlternateLookup<ReadOnlySpan<char>>();
        }
    }

    /// The first one that has a picture wins.
    private void AddTo(Dictionary<string, string?> lookup, HashSet<EmojiSpriteAsset> seen)
    {
        if (!seen.Add(this)) return;
        string sheet = (overrideAndroidDefinition ? androidSpriteSheet : spriteSheet) + "/";
        foreach (var file in Host.Current.Part<AssetStore>().Index.Files)
            if (file.StartsWith(sheet, StringComparison.Ordinal)) Add(lookup, sheet[..^1], Path.GetFileNameWithoutExtension(file));
        foreach (var fallback in fallbackSpriteAssets) fallback.AddTo(lookup, seen);
    }

    private static void Add(Dictionary<string, string?> lookup, string sheet, string name)
    {
        var sequence = new StringBuilder();
        foreach (var point in name.Split('-'))
        {
            if (!int.TryParse(point, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out int value) || !Rune.IsValid(value)) return;
            if (sequence.Length > 0) lookup.TryAdd(sequence.ToString(), null);
            if (value != EmojiSearchEngine.AsPicture) sequence.Append(new Rune(value));
        }
        if (lookup.GetValueOrDefault(sequence.ToString()) is null) lookup[sequence.ToString()] = $"{sheet}[{name}]";
    }
}
