using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Core;

/// Reads authored JSON: plain objects, and messages with comments and trailing commas.
public static partial class JsonTools
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new JsonStringEnumConverter() },
    };

    /// Members set the fields of their names; absent ones keep the defaults. `sourceName` is for the error message.
    public static T? DeserializeWithErrorParsing<T>(string jsonText, string sourceName)
    {
        try { return JsonSerializer.Deserialize<T>(jsonText, Options); }
        catch (JsonException error) { throw new InvalidDataException(HandleJsonDeserializationException(sourceName, jsonText, error), error); }
    }

    /// Reports where the fault is and returns a short message.
    public static string HandleJsonDeserializationException(string sourceName, string jsonText, JsonException error)
    {
        ParseJsonDeserializationException(jsonText, error, out int lineNumber, out string surroundingLines);
        EngineConsole.Info($"Error in json\n'{sourceName}':{lineNumber}\n{error.Message}\nSurrounding lines:\n{surroundingLines}");
        return $"Error in json '{sourceName}' around line {lineNumber}";
    }

    /// The line counts from 1; two lines before and after it surround it.
    public static void ParseJsonDeserializationException(string jsonText, JsonException error, out int lineNumber, out string surroundingLines)
    {
        lineNumber = (int)(error.LineNumber ?? 0) + 1;
        surroundingLines = string.Concat(jsonText.Split('\n').Skip(lineNumber - 3).Take(Math.Min(lineNumber, 3) + 2).Select(line => line + "\n"));
    }
}
