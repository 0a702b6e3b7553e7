namespace Game.Meta;

public sealed partial class HeroesPanel : MainMenuPanelBase
{
    public override MenuPanel TutorialPanelId => MenuPanel.Heroes;
}
