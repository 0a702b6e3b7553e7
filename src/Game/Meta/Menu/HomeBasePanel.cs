namespace Game.Meta;

/// The player's own town.
public sealed class HomeBasePanel : ComingPanel
{
    public override MenuPanel TutorialPanelId => MenuPanel.HomeBase;
}
