using System.Collections.Frozen;
using System.Reflection;

namespace Game.Ui;

/// What quests, game modes and the log call a dialog, and how it closes. A class that serves several has a name for each.
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class DialogAttribute(string name) : Attribute
{
    private static readonly Lazy<FrozenDictionary<string, (Type Class, DialogAttribute Dialog)>> ByName = new(() =>
        typeof(Modal).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Modal)))
            .SelectMany(type => type.GetCustomAttributes<DialogAttribute>(inherit: false), (type, dialog) => (type, dialog))
            .ToFrozenDictionary(known => known.dialog.Name));

    public string Name => name;
    public bool FullScreen { get; set; }
    public bool IsPage { get; set; }
    public bool TapOutsideToClose { get; set; }
    public bool BackButtonClosesModal { get; set; }

    /// Off for dialogs that come and go in a way of their own.
    public bool UseDefaultFade { get; set; } = true;

    public static string NameOf<M>() where M : Modal =>
        typeof(M).GetCustomAttribute<DialogAttribute>(inherit: false)?.Name
            ?? throw new InvalidOperationException($"{typeof(M).Name} needs a name: [Dialog(\"Category/{typeof(M).Name}\")].");

    public static bool Has(string name) => ByName.Value.ContainsKey(name);

    /// Not yet in any scene; none when no class is called so.
    public static Modal? Make(string name)
    {
        if (!ByName.Value.TryGetValue(name, out var known)) return null;
        var modal = (Modal)Activator.CreateInstance(known.Class)!;
        modal.Follow(known.Dialog);
        return modal;
    }
}
