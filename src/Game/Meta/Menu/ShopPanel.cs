namespace Game.Meta;

public sealed partial class ShopPanel : MainMenuPanelBase
{
    public override MenuPanel TutorialPanelId => MenuPanel.Shop;
}
