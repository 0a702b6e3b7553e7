namespace Game.Meta;

/// The texts of the menu's own pages.
internal static class MenuTexts
{
    private const string Table = "MenuTexts";

    public static readonly LocalizedKey Home = new(Table, "menu:home"), Play = new(Table, "menu:play"), Room = new(Table, "menu:room");
}
