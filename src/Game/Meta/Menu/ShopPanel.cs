namespace Game.Meta;

/// Chests, offers and currencies.
public sealed class ShopPanel : ComingPanel
{
    public override MenuPanel TutorialPanelId => MenuPanel.Shop;
}
