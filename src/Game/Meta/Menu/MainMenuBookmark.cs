namespace Game.Meta;

/// Where the player was in the main menu.
public sealed class MainMenuBookmark
{
    public int CurrentPanelRoot { get; set; } = -1;
    public List<MainMenuSubPanelBookmark> CurrentPanelStackBookmarks { get; } = [];
}

/// One panel of the stack that the player had open. Panels derive from it to remember more.
public class MainMenuSubPanelBookmark
{
    public string PanelName { get; set; } = "";
}
