using Game.Floor;

namespace Game.Meta;

/// How tutorials, quests and other screens lead the player around the menu.
public sealed partial class MainMenuScene
{
    private enum Found { No, AsRoot, InStack }

    /// The page's first panel, one of its tabs, or another panel of the page.
    private Found Find(int root, MenuPanel id)
    {
        var entry = _panelStack[root];
        if (entry.AnimRoot is { } first && (first.TutorialPanelId == id || first.IsPanelTab(id))) return Found.AsRoot;
        return entry.All.Exists(panel => panel.TutorialPanelId == id) ? Found.InStack : Found.No;
    }

    public void GoToPanel(MenuPanel id)
    {
        for (int i = 0; i < _panelStack.Length; i++)
        {
            var found = Find(i, id);
            if (found == Found.No) continue;
            if (found == Found.AsRoot)
            {
                SetStateFocusPanel(id);
                PopStack(i, -1);      // what lies over it would hide it
            }
            else
            {
                SetStateFocusPanel(i, true);
                PushStack(i, _panelStack[i].All.Find(panel => panel.TutorialPanelId == id)!);
            }
            return;
        }
    }

    /// A locked page tells the player why.
    public bool CanGoToPanelWithToastText(MenuPanel id)
    {
        for (int i = 0; i < _panelStack.Length; i++)
            if (Find(i, id) != Found.No && CanOpenPage(i)) return true;
        return false;
    }

    /// What the player sees has changed: tutorials and dialogues may wait for it.
    internal static void AskTriggersAgain()
    {
        if (Shell.Instance is null) return;
        Shell.ClientInterface.SetTutorialCheckPending();
        Shell.ClientInterface.SetDialoguesCheckPending();
    }
}
