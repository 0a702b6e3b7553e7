using Game.Client;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// All heroes that there are: the player's own as he sorts them, then those he has cards of, then those that a level brings.
public sealed class HeroesPanel : CollectionPanel
{
    private const float ElementTop = 100, CenterTime = 0.5f;      // logical units, seconds

    private HeroListTools _tools = null!;

    public override MenuPanel TutorialPanelId => MenuPanel.Heroes;

    protected override void OnCreated()
    {
        base.OnCreated();
        _tools = HeroListTools.Create(Rect);
        _tools.Changed += OnPlayerInventoryChanged;
        BuildList(LocalizationEntries.UI_NO_HEROES);
    }

    public override int GetBadgeNewCount() => Rozaru.Player.Get()?.MetaGame?.HeroesNewCount() ?? 0;
    public override int GetBadgeInfoCount() => Rozaru.Player.Get()?.MetaGame is { } rules ? rules.HeroesCountToUpgrade() + rules.HeroesCountToUnlock() : 0;

    public override void OnEnter()
    {
        base.OnEnter();
        if (IsRunning) OnPlayerInventoryChanged();      // sorted elsewhere
    }

    public override void OnPlayerInventoryChanged()
    {
        if (Rozaru.Player.Get() is not { MetaGame: { } rules } player) return;
        _tools.ShowSorting();
        rules.GetUncollectedHeroIds(out var uncollected, Rarity.Invalid);
        rules.GetLockedHeroIds(out var locked, Rarity.Invalid);
        Show([.. _tools.Choose(player.Inventory.Heroes).Select(CardOf)], InOrder(uncollected.Distinct().Where(HeroListTools.IsListed).Select(CardOf)),
            InOrder(locked.Where(HeroListTools.IsListed).Select(CardOf), card => rules.GetPlayerLevelToUnlockHero(((HeroCardSetup)card).HeroId)));
    }

    private protected override void OnCardClick(CardBasic card) => OnHeroClick(card);

    public static void OnHeroClick(CardBasic card)
    {
        if (!SayLocked(card, LocalizationEntries.MSG_REACH_LEVEL_TO_UNLOCK_HERO)) InspectHeroFullScreenModal.Open()?.SetHero(card.CardSetupNode);
    }

    public override void CenterOnTutorialElement(Proto.Tutorial.UIElement element)
    {
        if (element.HeroPortrait is not { HeroId: var id } || FindCard(shown => shown is HeroCardSetup hero && hero.HeroId == id) is not { } card) return;
        var list = Scroll.Content!;
        var at = (Vector2)list.PointToLocal(card.Rect.PointToWorld(card.Rect.Area.Center));
        var target = MathTools.GetScrollPosition(list.Height, Scroll.Rect.Height, at, ElementTop);
        list.AnchorTo(new Vector2(0, target.Y), CenterTime);
    }
}
