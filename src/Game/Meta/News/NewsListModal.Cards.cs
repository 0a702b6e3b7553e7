using System.Globalization;
using Engine.Ui;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// What the list and an open message share.
public sealed partial class NewsListModal
{
    private const float CardWidth = 620, LargestText = 32, SmallestText = 16;

    /// None when the message can't be shown.
    public static UiRect? CreateTitleCard(Message message, UiRect parent)
    {
        var assets = message.GetAssetContentElements();
        if (assets.Count != 1)
        {
            Log.OrrishComm?.Error($"{message.Name}: unsupported number of content elements {assets.Count}, expected 1");
            return null;
        }
        if (assets[0].FilePath.Length == 0)
        {
            Log.OrrishComm?.Error($"{message.Name}: missing downloaded asset for {assets[0].CdnUrl}");
            return null;
        }
        var picture = Engine.Assets.LoadNow<Sprite>(Rozaru.Orrish.Get()!.GetPlayerCommAssetPath(assets[0]));
        if (picture.Result is not { } sprite)
        {
            Log.OrrishComm?.Error($"{message.Name}: failed to load/decode asset {assets[0].CdnUrl}: {picture.Error}");
            picture.Release();
            return null;
        }

        var card = parent.AddRect("bg:" + message.Name);
        card.Object.Add<Image>(image => (image.Sprite, image.TakesHits, image.CornerRadius) = (sprite, false, 26));
        card.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, CardWidth * sprite.Size.Y / sprite.Size.X));
        card.Object.Add<OnDestroyCallback>().callback = picture.Release;
        foreach (var (key, text) in GetTexts(message, "title")) AddTitle(message, card, sprite.Size, key, text);
        return card;
    }

    private static void AddTitle(Message message, UiRect card, Vector2 size, string key, string text)
    {
        var label = GameKit.Text(card, LargestText);
        (label.Name, label.SmallestSize, label.Anchor) = ("text:" + key, SmallestText, TextAnchor.Top);
        label.SetNonLocalizedText(text);
        if (!message.Properties.TryGetValue(key + ":rect", out var wanted)) return;
        if (TryParseRect(wanted, out var rect))
        {
            label.Rect.AnchorMin = new Vector2(rect.X / size.X, 1 - (rect.Y + rect.Height) / size.Y);
            label.Rect.AnchorMax = new Vector2((rect.X + rect.Width) / size.X, 1 - rect.Y / size.Y);
            (label.Rect.OffsetMin, label.Rect.OffsetMax) = (Vector2.Zero, Vector2.Zero);
        }
        else Log.OrrishComm?.Error($"{message.Name}/{key}:rect: failed to parse rect \"{wanted}\"");
    }

    /// x1, y1, x2, y2 in pixels from the upper left.
    public static bool TryParseRect(string rectString, out Rect rect)
    {
        rect = default;
        var parts = rectString.Split(',');
        var numbers = new float[4];
        if (parts.Length != 4) return false;
        for (int i = 0; i < 4; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return false;
        rect = new Rect(numbers[0], numbers[1], numbers[2] - numbers[0], numbers[3] - numbers[1]);
        return true;
    }

    /// The texts of a message in the player's language, or the closest that there is: locale, language, English, any.
    public static IEnumerable<(string Key, string Text)> GetTexts(Message message, string prefix)
    {
        string locale = Engine.Texts.Selected?.Code ?? "en", language = locale.Split('-')[0];
        var keys = new List<string>();
        var texts = new Dictionary<(string Key, string Locale), string>();
        foreach (var element in message.GetTextContentElements())
        {
            if (!element.Name.StartsWith(prefix, StringComparison.Ordinal)) continue;
            int colon = element.Name.LastIndexOf(':');
            var (key, code) = colon < 0 ? (element.Name, "") : (element.Name[..colon], element.Name[(colon + 1)..]);
            if (!keys.Contains(key)) keys.Add(key);
            texts[(key, code)] = element.Value;
        }
        foreach (string key in keys)
        {
            string? found = null;
            foreach (string code in new[] { locale, language, "en-US", "en", "" })
                if (texts.TryGetValue((key, code), out found)) break;
            if (found is not null) yield return (key, found);
            else Log.OrrishComm?.Warning($"{message.Name}/{key}: no text for locale {locale}, {language} or default");
        }
    }
}
