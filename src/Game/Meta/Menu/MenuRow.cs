using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The round buttons of the battle page that open lists.
public enum MenuPlace { Gifts, Events, More }

/// A dialog that says itself where the menu offers it.
public interface IInMenu
{
    static abstract MenuRow MenuRow { get; }
}

/// What such a dialog's row shows. `Icon` is a picture of content/Kit, and `Count` tells how much waits behind it.
public sealed record MenuRow(MenuPlace Place, string Icon, LocalizedKey Caption, Func<Modal?> Open, TolvenarkBadgeCountGetter? Count = null)
{
    /// By the names of their dialogs.
    public static readonly IReadOnlyList<MenuRow> All =
    [
        .. from type in typeof(IInMenu).Assembly.GetTypes()
           where type.IsClass && type.IsAssignableTo(typeof(IInMenu))
           orderby type.Name
           select (MenuRow)type.GetProperty(nameof(IInMenu.MenuRow))!.GetValue(null)!,
    ];
}
