using System.Globalization;
using System.Text;

namespace Game.Floor;

/// Finds the emoji in a text that there are pictures of.
public static class EmojiSearchEngine
{
    /// Asks for the picture of a sign that has a letter, too. People send emoji with and without it.
    internal const int AsPicture = 0xFE0F;
    private const int LightestSkin = 0x1F3FB, DarkestSkin = 0x1F3FF;
    private const int Longest = 32;      // UTF-16 units

    /// Puts tags for their pictures in the place of emoji, of the longest ones where several fit. False: the text has none.
    public static bool ParseEmojiCharSequence(EmojiSpriteAsset? spriteAsset, ref string text)
    {
        var pictures = (spriteAsset ?? EmojiSpriteAsset.Default).Lookup;
        StringBuilder? output = null;
        int copied = 0;
        for (int i = 0; i < text.Length;)
        {
            if (Find(pictures, text.AsSpan(i), out int length) is not { } picture)
            {
                i++;
                continue;
            }
            (output ??= new()).Append(text, copied, i - copied).Append(CultureInfo.InvariantCulture, $"<sprite name=\"{picture}\">");
            copied = i += length;
        }
        if (output is null) return false;
        text = output.Append(text, copied, text.Length - copied).ToString();
        return true;
    }

    public static bool HasPicture(Rune sign)
    {
        Span<char> units = stackalloc char[2];
        return EmojiSpriteAsset.Default.Lookup.TryGetValue(units[..sign.EncodeToUtf16(units)], out var picture) && picture is not null;
    }

    private static string? Find(Dictionary<string, string?>.AlternateLookup<ReadOnlySpan<char>> pictures, ReadOnlySpan<char> text, out int length)
    {
        Span<char> sequence = stackalloc char[Longest];
        string? found = null;
        length = 0;
        for (int at = 0, units = 0; at < text.Length && units < Longest - 1;)
        {
            var sign = Read(text[at..], out int read);
            at += read;
            if (sign.Value != AsPicture)
            {
                units += sign.EncodeToUtf16(sequence[units..]);
                if (!pictures.TryGetValue(sequence[..units], out var picture))
                {
                    // There is one picture for all skins.
                    if (sign.Value is >= LightestSkin and <= DarkestSkin && length == at - read && found is not null) length = at;
                    break;
                }
                if (picture is null) continue;
                found = picture;
            }
            else if (length != at - read) continue;      // belongs to what is not complete yet
            length = at;
        }
        return found;
    }

    /// \u with four and \U with eight digits stand for the sign of that number.
    private static Rune Read(ReadOnlySpan<char> text, out int length)
    {
        int digits = text switch { ['\\', 'u', ..] => 4, ['\\', 'U', ..] => 8, _ => 0 };
        length = digits + 2;
        if (digits > 0 && text.Length >= length && int.TryParse(text[2..length], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out int value)
            && Rune.IsValid(value)) return new Rune(value);
        Rune.DecodeFromUtf16(text, out var sign, out length);
        return sign;
    }
}
