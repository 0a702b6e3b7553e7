/*
 * Keeps the focused page and the state of the panels stacked on it in the static _bookmark, and
 * puts them back once the panels are loaded. PlacePanels calls RestoreBookmark; InitPanels then
 * hands the marks to the panels by stack position and calls EnterRestoredPanel. Until then the
 * marks and the stack have to keep the same order.
 */
namespace Game.Meta;

/// After a battle the player is where they left the menu.
public sealed partial class MainMenuScene
{
    public const int HeroesPage = 1, BattlePage = 2;

    public void StoreBookmark()
    {
        if (_panelStack.Length == 0) return;
        _bookmark = new MainMenuBookmark { CurrentPanelRoot = _focusPanel };
        foreach (var panel in _panelStack[_focusPanel].Stack)
        {
            // The first panel without a mark ends the list: of three panels where the second gives
            // null, only the first comes back.
            if (panel.StoreBookmark() is not { } mark) break;
            mark.PanelName = panel.Object.Name;
            _bookmark.CurrentPanelStackBookmarks.Add(mark);
        }
    }

    /// The menu opens at this page the next time.
    public static void ReturnTo(int page) => _bookmark = new MainMenuBookmark { CurrentPanelRoot = page };

    private void RestoreBookmark()
    {
        if (_bookmark is not { CurrentPanelRoot: >= 0 } bookmark) return;
        // False, or StoreBookmark would replace the marks that InitPanels still needs.
        SetStateFocusPanel(bookmark.CurrentPanelRoot, false);
        if (bookmark.CurrentPanelStackBookmarks.Count == 0) return;

        var entry = _panelStack[_focusPanel];
        var all = _panelStack.Prepend(entry).SelectMany(page => page.All).ToList();      // another page may have lent one
        var marked = bookmark.CurrentPanelStackBookmarks.Select(mark => all.Find(panel => panel.Object.Name == mark.PanelName))
            .OfType<MainMenuPanelBase>()
            .ToList();
        // One name not found drops the whole bookmark; the page then keeps just the first panel
        // that PlacePanel gave it.
        if (marked.Count < bookmark.CurrentPanelStackBookmarks.Count)
        {
            EngineConsole.Warning("Main menu book mark was broken.");
            _bookmark = null;
            return;
        }
        if (marked[^1] != Top(entry))
        {
            Top(entry)?.OnSetCurrentInStack(false);
            marked[^1].OnSetCurrentInStack(true);
        }
        entry.Stack.Clear();
        entry.Stack.AddRange(marked);
    }

    /// The page was entered before what lay over it was back.
    private void EnterRestoredPanel()
    {
        if (_panelStack[_focusPanel].Stack is not [var page, .., var top]) return;
        page.OnLeave();
        ShowOnTop(top);
        top.OnEnter();
    }
}
