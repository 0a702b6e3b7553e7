namespace Game.Meta;

public sealed partial class ClanPanel : MainMenuPanelBase
{
    public override MenuPanel TutorialPanelId => MenuPanel.Clan;
}
