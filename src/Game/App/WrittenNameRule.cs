using System.Reflection;
using System.Text.RegularExpressions;
using Engine.Figures;
using Game.Floor;
using Game.Meta;
using Game.Ui;

namespace Game.App;

/// Whatever a value names must be there: a text by its key, a picture, a dialog, an entry by its id. What a value names is seen by its look and by its field.
public sealed partial class WrittenNameRule : ContentRule
{
    /// Fields that name a picture, most by a part of its address.
    private static readonly Dictionary<string, Func<string, string?>> Addresses = new()
    {
        ["BannerPresentation.Image"] = Globals.GetEventBannerImageAddress,
        ["BasicProductPackBannerTemplate.Banner"] = Globals.GetCheckedSpriteAddress,
        ["BoostDef.IconAddress"] = Globals.GetCharacterPassiveSpriteAddress,
        ["CardFocusedBannerTemplate.Banner"] = Globals.GetCheckedSpriteAddress,
        ["Currency.TextIconAddress"] = static icon => icon is ['<', .., '>'] ? $"Kit[{icon[1..^1].Replace("sprite=", "")}]" : null,
        ["Image.Addressable"] = static address => address,
        ["Item.Art"] = Globals.GetExpeditionImageAddress,
        ["LevelBoostTemplate.Banner"] = Globals.GetCheckedSpriteAddress,
        ["MessageBox.CharacterImage"] = static image => $"TutorialPopups/{image}.png",
        ["PassiveDef.IconName"] = Globals.GetCharacterPassiveSpriteAddress,
        ["Presentation.ButtonImage"] = Globals.GetBonusCalendarRewardImageAddress,
        ["Presentation.Icon"] = Globals.GetBonusCalendarRewardImageAddress,
        ["PurchaseBonusClientInfo.ShopImageId"] = Globals.GetCheckedSpriteAddress,
        ["ShopBanner.Image"] = Globals.GetShopBannerImageAddress,
        ["SpriteRef.Address"] = static address => address,
        ["UiTemplateImage.Address"] = Globals.GetCheckedSpriteAddress,
    };

    /// Fields that name an entry of another kind, where "ChestId" would mean Chest.Id.
    private static readonly Dictionary<string, string> Entries = new()
    {
        ["ChestPrize.Id"] = "Chest.Id",
        ["HeroSkin.VisualVariantSkin"] = "VisualVariation.id",
        ["ProductPackDescriptor.ProductId"] = "ShopProductV2.ProductId",
        ["ProductPlacementsV2.MonthlyCardToShow"] = "ShopProductV2.ProductId",
        ["PurchaseBonusConfig.CatalogTag"] = "ShopProductV2.CatalogTag",
        ["ScheduledDealDescriptor.ProductId"] = "ShopProductV2.ProductId",
        ["ShopPlanDescriptor.ProductId"] = "ShopProductV2.ProductId",
    };

    private readonly Dictionary<string, string> _texts = [];      // key -> table
    private ILookup<string, string> _words = Array.Empty<string>().ToLookup(static word => word);      // that the files write in a field
    private ContentIndex _index = ContentIndex.Default;

    protected override bool IsLast => true;

    public override IEnumerable<string> FindFaults(Host host)
    {
        if (WrittenMembers.Listener is not { } written) yield break;
        _index = host.Part<AssetStore>().Index;
        foreach (string file in _index.Files.Where(static file => file.StartsWith("texts/en/", StringComparison.Ordinal)))
            foreach (string key in Engine.Assets.LoadNow<TextTable>(file).Result?.Keys ?? []) _texts.TryAdd(key, Path.GetFileNameWithoutExtension(file));

        var fields = written.All.Where(static entry => IsText(entry.Member)).ToLookup(static entry => NameOf(entry.Member));
        _words = fields.SelectMany(static field => field.SelectMany(static entry => entry.Words), static (field, word) => (field.Key, word))
            .Distinct().ToLookup(static pair => pair.Key, static pair => pair.word);
        string content = _index.Folder + Path.DirectorySeparatorChar;
        foreach (var field in fields)
        {
            string? table = TableOf(field.Key);
            var wrong = _words[field.Key].Where(static word => word.Length > 0).Select(word => (word, Fault: FaultOf(field.Key, word, table)))
                .Where(static word => word.Fault is not null).ToDictionary(static word => word.word, static word => word.Fault);
            if (wrong.Count == 0) continue;
            foreach (var entry in field)
                foreach (string word in entry.Words)
                    if (wrong.TryGetValue(word, out var fault)) yield return $"{entry.Place.Replace(content, "content/")}: {fault}";
        }
    }

    /// Other types say for themselves what they can't find.
    private static bool IsText(MemberInfo member) =>
        ((member as FieldInfo)?.FieldType ?? (member as PropertyInfo)?.PropertyType) is { } type
            && (type == typeof(string) || type.IsAssignableTo(typeof(IEnumerable<string>)));

    private static string NameOf(MemberInfo member) => $"{member.DeclaringType!.Name}.{member.Name}";

    /// The code looks for a field's texts in one table: that of most others.
    private string? TableOf(string field) =>
        _words[field].Select(word => _texts.GetValueOrDefault(word)).OfType<string>().GroupBy(static table => table).MaxBy(static texts => texts.Count())?.Key;

    private string? FaultOfFilm(string address)
    {
        var (isOnWeb, ending) = (Uri.IsWellFormedUriString(address, UriKind.Absolute), VideoPlayer.EndingOf(address));
        if (Film.Endings.Contains(ending)) return isOnWeb || _index.Find(address) is not null ? null : _index.Explain(address);
        if (!isOnWeb) return $"\"{address}\" plays at most where ffmpeg is installed: WebP, GIF and AVI files play everywhere.";
        return Film.OtherEndings.Contains(ending) ? null : $"\"{address}\" is no film that plays in its article, and opens in the browser.";
    }

    private string? FaultOf(string field, string word, string? table)
    {
        if (Key().Match(word) is { Success: true } key) return FaultOfText(key.Groups[2].Value, key.Groups[1].Success ? key.Groups[1].Value : table);
        if (Addresses.TryGetValue(field, out var complete))
            return complete(word) is { } address ? Portrait.FaultOf(_index, address)
                : $"\"{word}\" names no picture{(_words[field].FirstOrDefault(other => complete(other) is not null) is { } other ? $"; others are written like \"{other}\"" : "")}.";
        if (field == "Video.VideoUrl") return FaultOfFilm(word);
        if (field == "Step.ImageName")
            return _words["StorySequence.AddressableAddressPrefix"].Any(folder => _index.Find(StorySequencePlayer.GetAssetAddress(folder, word)) is not null)
                ? null : $"\"{word}\" is no picture of a story.";
        if (field.EndsWith("Address") || field.EndsWith("Addressable"))
            return DialogAttribute.Has(word) || _index.Find(word) is not null ? null : _index.Explain(word);

        string entries = Entries.GetValueOrDefault(field) ?? (field.EndsWith("Id") ? field[(field.IndexOf('.') + 1)..^2] + ".Id" : "");
        return !_words.Contains(entries) || _words[entries].Contains(word) ? null
            : $"\"{word}\" is no {entries}{Spelling.DidYouMean(Spelling.Nearest(word, _words[entries]))}";
    }

    private string? FaultOfText(string key, string? table) =>
        _texts.TryGetValue(key, out var found) && (table is null || found == table) ? null
            : $"\"{key}\" is no text of {table ?? "content/texts/en"}"
                + (found is not null ? $", but of {found}." : Spelling.DidYouMean(Spelling.Nearest(key, _texts.Keys)));

    /// "ui:ok", "GeneralTexts/ui:ok" or "[GeneralTexts/ui:ok]"
    [GeneratedRegex(@"^\[?(?:(\w+)/)?([a-z][a-z0-9_]*:[a-zA-Z][\w.-]*)\]?$")]
    private static partial Regex Key();
}
