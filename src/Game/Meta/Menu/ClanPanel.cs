namespace Game.Meta;

/// Friends who play together.
public sealed class ClanPanel : ComingPanel
{
    public override MenuPanel TutorialPanelId => MenuPanel.Clan;
}
