/*
 * Holds string pairs in one dictionary in memory and mirrors them to a JSON file. Getters and
 * setters take `Gate` and go through `Values`, which loads the file on first use, or the copy
 * where the file is missing or damaged. A real change runs `Changed`, which leads to one `Save` of
 * the whole dictionary: posted on the main thread, immediate on others. The checksum goes into the
 * file but stays out of the dictionary.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Engine;

/// Small values that outlive the program, by key. Written once a frame after a change, readable by this user only.
/// They say who plays: the copy before stays beside them, for a file that is damaged or gone.
public static class Preferences
{
    private const string FileName = "preferences.json", LastName = FileName + ".last", SumKey = "sum";

    /// <summary>
    /// Guards the fields below; `Changed` and `Values` count on the caller holding it. The same
    /// thread may enter again, as happens when `Changed` saves at once.
    /// </summary>
    private static readonly Lock Gate = new();
    private static Dictionary<string, string>? _values;
    private static string? _readFrom;
    private static bool _isDirty;

    public static string Get(string key, string otherwise = "")
    {
        lock (Gate) return Values.GetValueOrDefault(key, otherwise);
    }

    public static bool Has(string key)
    {
        lock (Gate) return Values.ContainsKey(key);
    }

    public static int GetInt(string key, int otherwise = 0) => int.TryParse(Get(key), out int value) ? value : otherwise;
    public static void Set(string key, int value) => Set(key, value.ToString(System.Globalization.CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        lock (Gate)
        {
            if (Values.TryGetValue(key, out var old) && old == value) return;
            Values[key] = value;
            Changed();
        }
    }

    public static void Delete(string key)
    {
        lock (Gate)
            if (Values.Remove(key)) Changed();
    }

    public static void Save()
    {
        lock (Gate)
        {
            if (!_isDirty) return;
            // Cleared before writing, so a failed write is logged and not tried again until the
            // next change, which writes all values.
            _isDirty = false;
            var file = new Dictionary<string, string>(Values) { [SumKey] = SumOf(Values) };
            try { GameFiles.Replace(GameFiles.PathOf(FileName), JsonSerializer.SerializeToUtf8Bytes(file), isPrivate: true,
                keepLast: GameFiles.PathOf(LastName)); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                EngineConsole.Error(error, "The preferences could not be saved");
            }
        }
    }

    private static void Changed()
    {
        // While a save is pending, later changes join it: it writes what the dictionary holds by
        // then.
        if (_isDirty) return;
        _isDirty = true;
        if (Host.IsMainThread) Host.Current.Tasks.Post(static _ => Save(), null);
        else Save();
    }

    private static Dictionary<string, string> Values
    {
        get
        {
            // When `GameFiles.Folder` differs from the last time, the values in memory are dropped
            // and those of the new folder are read.
            if (_values is not null && _readFrom == GameFiles.Folder) return _values;
            _readFrom = GameFiles.Folder;
            return _values = Read(GameFiles.PathOf(FileName)) ?? Read(GameFiles.PathOf(LastName)) ?? [];
        }
    }

    /// None when it is missing or damaged.
    private static Dictionary<string, string>? Read(string path)
    {
        try
        {
            if (!File.Exists(path)) return null;
            var values = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path)) ?? throw new JsonException("There is nothing in it.");
            if (values.ContainsValue(null!)) throw new JsonException("A value is missing.");
            // The first files had no sum.
            if (values.Remove(SumKey, out string? sum) && sum != SumOf(values)) throw new JsonException("Its sum is wrong.");
            return values;
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            EngineConsole.Error(error, $"The preferences in {path} are damaged");
            GameFiles.TrySetAside(path);
            return null;
        }
    }

    /// <summary>
    /// Sorted by ordinal key, because a dictionary promises no order: b=2 and a=1 are hashed as
    /// a=1, a line break, b=2. After a change to this format, `Read` would reject files whose sum
    /// was made the former way.
    /// </summary>
    private static string SumOf(Dictionary<string, string> values) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n',
            values.OrderBy(value => value.Key, StringComparer.Ordinal).Select(value => $"{value.Key}={value.Value}")))));
}
