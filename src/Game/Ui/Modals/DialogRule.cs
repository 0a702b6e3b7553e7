using System.Reflection;
using System.Text.RegularExpressions;

namespace Game.Ui;

/// Every dialog has a name, and quests and game modes name only dialogs that exist.
public sealed partial class DialogRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        var named = new Dictionary<string, string>();
        foreach (var type in typeof(Modal).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Modal)) && !type.IsAbstract))
        {
            var names = type.GetCustomAttributes<DialogAttribute>(inherit: false).Select(dialog => dialog.Name).ToList();
            if (names.Count == 0) yield return $"{type.Name} can't be opened: it needs a name, such as [Dialog(\"Misc/{type.Name}\")].";
            foreach (string name in names)
                if (!named.TryAdd(name, type.Name)) yield return $"{type.Name}: \"{name}\" is the name of {named[name]}, too.";
        }

        var index = host.Part<AssetStore>().Index;
        foreach (string file in index.Files.Where(file => file.StartsWith("world/", StringComparison.Ordinal)))
            foreach (Match asked in Opens().Matches(index.Find(file)!.ReadText()))
                if (asked.Groups[1].Value is var name && !named.ContainsKey(name) && index.Find(name) is null)
                    yield return $"content/{file}: \"{name}\" is no dialog.";
    }

    [GeneratedRegex("""
        "(?:modal_address|(?:start|end)_modal": { "address)": "([^"]+)"
        """)]
    private static partial Regex Opens();
}
