namespace Game.Meta;

public sealed partial class HomeBasePanel : MainMenuPanelBase
{
    public override MenuPanel TutorialPanelId => MenuPanel.HomeBase;
}
