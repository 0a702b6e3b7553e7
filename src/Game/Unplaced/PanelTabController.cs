/*
 * Enables and dims tabs through their buttons and sums up their badges.
 */
namespace Game.Ui;

public abstract partial class PanelTabController<T>
{
    /// <summary>
    /// The tab must have a button; a missing one fails with a null reference.
    /// </summary>
    public void EnableTab(T tab, bool isEnabled) => GetTabButton(tab)!.SetInteractable(isEnabled);
    public void TrySetDimmed(T tab, bool isDimmed) => GetTabButton(tab)!.TrySetDimmed(isDimmed);
    /// <summary>
    /// Tabs without a badge count as 0.
    /// </summary>
    public int GetBadgeInfoCount() => _tabs.Sum(tab => tab.Badge?.InfoCount ?? 0);
}
