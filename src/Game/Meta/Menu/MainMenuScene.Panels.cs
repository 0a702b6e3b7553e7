/*
 * Loads the panel templates by label and fills the page stacks with them. OnFirstFrame starts
 * PreloadPanels, and PlacePanels carries on when the load has completed. A template is
 * instantiated under its page; root panels go on that page's stack, and the page's All takes in
 * nested panels as well. _panelsLoadingDone is set last, since Update waits for it before
 * InitPanels.
 */
using Game.Floor;

namespace Game.Meta;

/// All panels come at once, by their label, and stay as long as the menu.
public sealed partial class MainMenuScene
{
    private const string PanelsLabel = "menu-panels";

    private void PreloadPanels()
    {
        _panelsLoadingDone = false;
        Log.Init?.Log("Started preloading main menu panels");
        Engine.Assets.LoadAll<Template>(Engine.Assets.Labelled(PanelsLabel)).Completed += PlacePanels;
    }

    private void PlacePanels(AssetGroup<Template> loaded)
    {
        // The scene may be gone by the time the load completes.
        if (!this.Exists()) return;
        if (!loaded.Succeeded)
            throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.ResourceError,
                $"Unable to preload panels. Handle name {PanelsLabel}, {loaded.Error?.Message}");

        Log.Init?.Log($"Menu Panels preloading finished successfully with {loaded.Handles.Count} panels loaded");
        foreach (var template in loaded.Results) PlacePanel(template);
        foreach (var entry in _panelStack)
            foreach (var panel in entry.All) panel.OnSetCurrentInStack(panel == Top(entry));
        RestoreBookmark();
        // Cuts short the move that RestoreBookmark began; InitPanels sets the strip's position
        // later.
        GoIdle();
        _panelsLoadingDone = true;
    }

    private void PlacePanel(Template template)
    {
        if (template.Prototype.Get<MainMenuPanelBase>() is not { } authored)
        {
            EngineConsole.Warning($"{template.Name} is among the menu's panels, but has no panel component.");
            return;
        }
        // The placement is used as the page index, so it has to lie within PanelRoots: 0 to 4.
        int root = (int)authored.PanelPlacement;
        var entry = _panelStack[root];
        var made = template.Instantiate(PanelRoots[root].PanelRoot, made => ((UiRect)made.Transform).Fill());
        made.ActiveSelf = true;
        var panel = made.Get<MainMenuPanelBase>()!;
        if (panel.IsRootPanel)
        {
            entry.AnimRoot = panel;
            entry.Stack.Add(panel);
            PanelRoots[root].ButtonRoot.AddBadgeCondition(panel.GetBadgeNewCount, panel.GetBadgeInfoCount);
        }
        else if (panel.CloseButton is { } close) close.OnClick.AddListener(() => PopStack(root, 1));
        // Tabs are panels too: GetPanel finds them through All, and InitPanels sets them up.
        foreach (var inside in made.GetAllInChildren<MainMenuPanelBase>(inactiveToo: true))
        {
            entry.All.Add(inside);
            inside.Object.ActiveSelf = false;
        }
    }

    /// <summary>
    /// Null as long as the page has no panel.
    /// </summary>
    private static MainMenuPanelBase? Top(PanelBaseEntry entry) => entry.Stack.Count > 0 ? entry.Stack[^1] : null;

    public MainMenuPanelBase? GetCurrentPanel() => GetCurrentPanel(_focusPanel);
    public MainMenuPanelBase? GetCurrentPanel(int root) => Top(_panelStack[root]);
    public MainMenuPanelBase? GetPanel(MenuPanel id) => _panelStack.SelectMany(entry => entry.All).FirstOrDefault(panel => panel.TutorialPanelId == id);
}
