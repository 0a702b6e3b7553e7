using System.Text.Json;

namespace Engine;

/// Small values that outlive the program, by key. Written once a frame after a change, readable by this user only.
public static class Preferences
{
    private const string FileName = "preferences.json";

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
            _isDirty = false;
            try { GameFiles.Replace(GameFiles.PathOf(FileName), JsonSerializer.SerializeToUtf8Bytes(_values), isPrivate: true); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { EngineConsole.Error(error, "The preferences could not be saved"); }
        }
    }

    private static void Changed()
    {
        if (_isDirty) return;
        _isDirty = true;
        if (Host.IsMainThread) Host.Current.Tasks.Post(static _ => Save(), null);
        else Save();
    }

    private static Dictionary<string, string> Values
    {
        get
        {
            if (_values is not null && _readFrom == GameFiles.Folder) return _values;
            (_readFrom, _values) = (GameFiles.Folder, null);
            try
            {
                string path = GameFiles.PathOf(FileName);
                _values = File.Exists(path) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path)) : null;
            }
            catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
            {
                EngineConsole.Error(error, "The preferences are unreadable and start anew");
            }
            return _values ??= [];
        }
    }
}
