/*
 * Names the pages of the cheat menu; `Context` has the value 0 and so is the default.
 */
namespace Game.DevTools;

public enum CheatPage { Context, SubGameCurrency, SubInventoryUnlocks, SubProgressUnlocks, SubChests, Main, HomeBase }
