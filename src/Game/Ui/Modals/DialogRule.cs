/*
 * Looks through the assembly's concrete dialog classes and reports those without a
 * DialogAttribute, and names that are used more than once. Faults are yielded one by one, so the
 * search goes on after the first.
 */
using System.Reflection;

namespace Game.Ui;

/// Every dialog has a name of its own.
public sealed class DialogRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        // From a dialog's name to the class that was found with it first.
        var named = new Dictionary<string, string>();
        foreach (var type in typeof(Modal).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Modal)) && !type.IsAbstract))
        {
            var names = type.GetCustomAttributes<DialogAttribute>(inherit: false).Select(dialog => dialog.Name).ToList();
            if (names.Count == 0) yield return $"{type.Name} can't be opened: it needs a name, such as [Dialog(\"Misc/{type.Name}\")].";
            foreach (string name in names)
                if (!named.TryAdd(name, type.Name)) yield return $"{type.Name}: \"{name}\" is the name of {named[name]}, too.";
        }
    }
}
