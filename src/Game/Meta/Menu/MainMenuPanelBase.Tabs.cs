namespace Game.Meta;

/// Panels inside a panel, one at a time.
public abstract partial class MainMenuPanelBase
{
    private MainMenuPanelBase? CurrentTab => _currentTabIdx >= 0 ? _tabPanels[_currentTabIdx] : null;

    /// Of a tab without an id, the page's own.
    public MenuPanel GetTutorialPanelId() => CurrentTab is { TutorialPanelId: not MenuPanel.Invalid and var tab } ? tab : TutorialPanelId;
    public bool IsPanelTab(MenuPanel id) => _tabPanels.Exists(tab => tab.TutorialPanelId == id);

    public void AddPanelBaseAsTab(MainMenuPanelBase tab, UiRect? optionalParent = null)
    {
        _tabPanels.Add(tab);
        if (optionalParent is not null) tab.Transform.SetParent(optionalParent, keepWorld: false);
    }

    /// -1 for none.
    public void SetCurrentPanelBaseTab(int index)
    {
        CurrentTab?.OnLeave();
        _currentTabIdx = index;
        CurrentTab?.OnEnter();
        for (int i = 0; i < _tabPanels.Count; i++) _tabPanels[i].OnSetTabActive(i == index);
        MainMenuScene.AskTriggersAgain();
    }
}
