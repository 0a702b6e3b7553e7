using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Tutorial;

namespace Game.Meta;

/// Finds what tutorials point at.
public static partial class TutorialHelper
{
    private static readonly int[] _withoutElement = [5, 24, 25, 26, 37, 38, 39, 43, 44, 46, 47, 48, 49];

    /// Heroes wear no gear, their page has no tabs, and which element beats which is told in words.
    private static readonly UIElementId[] _markedNowhere =
    [
        UIElementId.ElementInspectheroGearslots, UIElementId.ElementInspectGearslotsEquip, UIElementId.ElementInspectheroStatsSpecialTab,
        UIElementId.ElementInspectheroGearSkillsTab,
        UIElementId.ElementInspectheroAttackSpeed, UIElementId.ElementLoadoutStrongElement, UIElementId.ElementLoadoutSuperiorElement,
    ];

    /// Some screen has it.
    public static bool CanPointAt(UIElementId id) => id != UIElementId.ElementInvalid && !_withoutElement.Contains((int)id) && !_markedNowhere.Contains(id);

    /// Of all loaded scenes, in their order, sleeping ones too.
    public static IEnumerable<T> FindComponents<T>() where T : class
    {
        foreach (var scene in Host.Current.Scenes.All.ToArray())
            foreach (var root in scene.Roots.ToArray())
                foreach (var found in root.GetAllInChildren<T>(inactiveToo: true)) yield return found;
    }

    public static SceneObject? FindSceneObjectWithId(UIElementId id)
    {
        if ((int)id is < 1 or > 63 || _withoutElement.Contains((int)id))
        {
            Log.Tutorials?.Error($"unknown tutorial UIElement not supported: {id}");
            return null;
        }
        return id switch
        {
            UIElementId.ElementMainmenuHeroespanelCanLevelUp =>
                FindComponents<CardsPanelCard>().FirstOrDefault(card => card.CardSetup is HeroCardSetup hero && CanBeTrained(hero.HeroId))?.Button?.Object,
            UIElementId.ElementModalGenericClose => Rozaru.Modals.Get()?.GetTopModal(false)?.CloseButton?.Object,
            UIElementId.ElementMainmenuUnopenedDailyBox => FindComponents<ScratchBonusButton>().FirstOrDefault(box => !box.Completed)?.Object,
            _ => FindMarked(id),
        };
    }

    /// At the price that the hero's page asks: cards mark by another one who is due.
    private static bool CanBeTrained(CharacterTypeId hero) =>
        Rozaru.Player.Get() is { Inventory: { } inventory, MetaGame: { } rules } && inventory.FindHero(hero) is { } owned && rules.CanAffordHeroLevelUp(owned);

    /// The marked one in sight, or else the first: pages keep sleeping copies. Battles have one of each kind.
    private static SceneObject? FindMarked(UIElementId id)
    {
        var known = id switch
        {
            UIElementId.ElementLoadoutCard => Running<SlingshotUi>()?.Object,
            UIElementId.ElementLoadoutSpellList => Running<BoostSelectUi>()?.Object,
            UIElementId.ElementLevelAutoplayButton => Running<AutoPlayUi>()?.Object,
            UIElementId.ElementLevelGameSpeedButton => Running<LevelUiMaster>()?.GameSpeedButton.Object,
            UIElementId.ElementMainmenuWorldmapDifficultyToggle =>
                Host.Current.Scenes.FindAll<CampaignChest>()
                    .FirstOrDefault(chest => chest is { IsRunning: true,
                        Status: Proto.ClientStateSnapshot.CampaignChestPresentation.Types.CampaignChestStatus.WaitingToCollect })?.Object,
            _ => null,
        };
        if (known is not null) return known;
        var running = Host.Current.Scenes.FindAll<TutorialUiElement>().FirstOrDefault(element => element.Id == id);
        return (running ?? FindComponents<TutorialUiElement>().FirstOrDefault(element => element.Id == id))?.Object;
    }

    private static T? Running<T>() where T : Component => Host.Current.Scenes.FindAll<T>().FirstOrDefault(found => found.IsRunning);

    public static SceneObject? FindSceneObject(UIElement? element)
    {
        switch (element?.ElementCase)
        {
            case UIElement.ElementOneofCase.Id: return FindSceneObjectWithId(element.Id);
            case UIElement.ElementOneofCase.HeroPortrait:
                return FindComponents<CardsPanelCard>()
                    .FirstOrDefault(card => card.CardSetup is HeroCardSetup hero && hero.HeroId == element.HeroPortrait.HeroId)?.Button?.Object;
            case UIElement.ElementOneofCase.PassiveButton:
                return FindComponents<HeroPassiveAbilityButton>().FirstOrDefault(skill => skill.PassiveIndex == element.PassiveButton.Index)?.Object;
            case UIElement.ElementOneofCase.TrophyRoadReward:
                var wanted = element.TrophyRoadReward;
                return FindComponents<TrophyProgressEntry>().FirstOrDefault(entry => wanted.TypeCase switch
                {
                    TrophyRoadRewardUIElement.TypeOneofCase.CanBeCollected => entry.CollectionState == TrophyProgressEntry.State.Available,
                    TrophyRoadRewardUIElement.TypeOneofCase.Id => entry.Id == wanted.Id,
                    _ => false,
                })?.Button.Object;
            case UIElement.ElementOneofCase.Poi or UIElement.ElementOneofCase.Level or UIElement.ElementOneofCase.LoadoutCard: return null;
            default:
                Log.Tutorials?.Error($"unknown tutorial action: {element?.ElementCase}");
                return null;
        }
    }

    public static bool IsBanner(UIElementId id) => id == UIElementId.ElementMainmenuBannerMiniEvent;
    public static void SetAutoPlayLockCarousel(bool locked) { }

    public static SceneObject? FocusOnMainMenuBanner(UIElementId id)
    {
        if (!IsBanner(id)) Log.MainMenu?.ErrorFormat("Unknown bannerid: {0}", id);
        return null;
    }
}
