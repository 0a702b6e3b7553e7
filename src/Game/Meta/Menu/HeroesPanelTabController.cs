using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The tabs of the heroes page. The first one says what is new, and who could be trained.
public sealed class HeroesPanelTabController : PanelTabController<HeroesRootPanel.EHeroesPanelTabs>
{
    protected override void OnFirstFrame()
    {
        if (GetTabButton(HeroesRootPanel.EHeroesPanelTabs.Heroes)?.Badge is not { } badge) return;
        badge.AddNewGetter(() => Rozaru.Player.Get()?.MetaGame?.HeroesNewCount() ?? 0);
        badge.AddInfoGetter(() => Rozaru.Player.Get()?.MetaGame?.HeroesCountToUpgrade() ?? 0);
        GetTabButton(HeroesRootPanel.EHeroesPanelTabs.Items)?.Badge?.AddInfoGetter(ItemsPanel.CountSteps);
    }
}
