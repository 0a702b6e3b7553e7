/*
 * Reads protobuf messages from JSON that may hold comments and trailing commas.
 * `DeserializeProtoJson` sends the text through both strippers and then to the parser. Each
 * stripper copies the text run by run, from `i` up to `end`, and takes string literals whole with
 * the help of `EndOfString`.
 */
using System.Text;
using Google.Protobuf;

namespace Core;

public static partial class JsonTools
{
    /// <summary>
    /// Fields that the message type doesn't know are skipped instead of failing the parse.
    /// </summary>
    private static readonly JsonParser MessageParser = new(JsonParser.Settings.Default.WithIgnoreUnknownFields(true));

    public static string StripComments(string text)
    {
        var result = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length;)
        {
            int end = i + 1;
            if (text[i] == '"') end = EndOfString(text, i);
            else if (text[i] == '/')
            {
                char next = end < text.Length ? text[end] : '/';
                if (next is '/' or '*')
                {
                    int close = next == '/' ? text.IndexOf('\n', end) : text.IndexOf("*/", end + 1, StringComparison.Ordinal);
                    // A line comment leaves its line break in the text; a comment without an end
                    // swallows the rest.
                    i = close < 0 ? text.Length : next == '/' ? close : close + 2;
                    continue;
                }
                end++;      // a quote right after a lone slash opens no string
            }
            result.Append(text, i, end - i);
            i = end;
        }
        return result.ToString();
    }

    /// Commas before a closing bracket or brace, and one at the very end.
    public static string StripTrailingCommas(string text)
    {
        var result = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length;)
        {
            int end = text[i] == '"' ? EndOfString(text, i) : i + 1;
            if (text[i] == ',')
            {
                while (end < text.Length && text[end] is ' ' or '\t' or '\r' or '\n') end++;
                // Only the comma goes, the blanks after it stay: "[1, ]" becomes "[1 ]".
                if (end == text.Length || text[end] is '}' or ']') i++;
            }
            result.Append(text, i, end - i);
            i = end;
        }
        return result.ToString();
    }

    /// The index after the closing quote.
    private static int EndOfString(string text, int quote)
    {
        int i = quote + 1;
        while (i < text.Length && text[i] != '"') i += text[i] == '\\' ? 2 : 1;
        // An unclosed string, or a backslash as the last character, would lead past the end.
        return Math.Min(i + 1, text.Length);
    }

    public static T DeserializeProtoJson<T>(string jsonText) where T : IMessage, new() =>
        MessageParser.Parse<T>(StripComments(StripTrailingCommas(jsonText)));
}
