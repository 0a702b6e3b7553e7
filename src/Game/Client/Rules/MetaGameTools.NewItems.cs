using Game.Backend;
using Proto.Api.Game;
using Proto.Player;

namespace Game.Client;

/// Marks on what the player has not looked at yet.
public sealed partial class MetaGameTools
{
    /// A whole dungeon area is new.
    public bool IsNewItem(GameModeSlotEnum gameModeSlotId, int dungeonAreaIndex) =>
        dungeonAreaIndex >= 0 && IsNewItem(gameModeSlotId, dungeonAreaIndex, -1);

    public bool IsNewItem(GameModeSlotEnum gameModeSlotId, int dungeonAreaIndex, int dungeonIndex) =>
        Inventory.NewItems?.GameModes.Any(item => item.GameModeSlotId == gameModeSlotId && item.Pointer is { } pointer
            && (pointer.CurrentDungeonAreaIdx == dungeonAreaIndex || pointer.CurrentDungeonAreaIdx < 0 && dungeonAreaIndex < 0)
            && pointer.CurrentDungeonIdx == dungeonIndex) ?? false;

    /// Clears the marks here at once, and at the server for good.
    public void ConsumeNewItems(NewItems items)
    {
        var marks = Inventory.NewItems ??= new NewItems();
        if (items.Features != 0 && (items.Features & marks.Features) == 0 && items.PendingNotifications.Count == 0 && items.NewSpecialEvents.Count == 0) return;

        marks.Features &= ~items.Features;
        Remove(marks.Heroes, items.Heroes);
        Remove(marks.HeroesAutoUnlocked, items.HeroesAutoUnlocked);
        Remove(marks.HeroPowerUpgrades, items.HeroPowerUpgrades);
        Remove(marks.Spells, items.Spells);
        Remove(marks.PendingNotifications, items.PendingNotifications);
        Remove(marks.NewSpecialEvents, items.NewSpecialEvents);

        Ask.Quietly(_player.APIClient.Queue(Operations.NewItemsConsume, new() { ItemsToConsume = items }), tells: true, mustArrive: true);
    }

    private static void Remove<T>(IList<T> marks, IList<T> seen)
    {
        foreach (var item in seen.ToArray()) marks.Remove(item);        // the marks may be given to clear themselves
    }
}
