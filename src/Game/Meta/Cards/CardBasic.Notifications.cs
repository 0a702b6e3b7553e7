/*
 * Feeds a card's notification badge with two counts, one for news and one for things to do.
 * SetNotificationBadge hands both getters to the badge and has it check them; the icon mode
 * decides whether they look at the hero or give a fixed answer. Cards that aren't heroes count 0
 * under IfValid.
 */
using Game.Backend;
using Game.Client;
using Game.Floor;
using Proto;
using Proto.Player;
using static Game.Meta.CardLayoutOption;

namespace Game.Meta;

public partial class CardBasic
{
    public void SetNotificationBadge()
    {
        if (_notificationBadge is not { } badge) return;
        // A card can be set up again, and the getters of the last Setup would otherwise pile up.
        badge.ClearAllGetters();
        badge.AddInfoGetter(GetNotificationInfoCount);
        badge.AddNewGetter(GetNotificationNewCount);
        badge.ForceCheckConditions();
    }

    public int GetNotificationNewCount()
    {
        // AlwaysShow gets its 1 from the info count, so this one stays 0.
        if (_notificationIconMode is NotificationIconMode.HideAlways or NotificationIconMode.AlwaysShow) return 0;
        if (_notificationIconMode != NotificationIconMode.IfValid) return Invalid();
        return _cardSetup is HeroCardSetup hero && Rozaru.Player.Get()?.MetaGame?.ShowHeroPowerUpgradesAsNew(hero.HeroId) == true ? 1 : 0;
    }

    public int GetNotificationInfoCount() => _notificationIconMode switch
    {
        NotificationIconMode.HideAlways => 0,
        NotificationIconMode.AlwaysShow => 1,
        NotificationIconMode.IfValid => _cardSetup is HeroCardSetup hero ? CountSteps(hero.HeroId) : 0,
        _ => Invalid(),
    };

    private int Invalid()
    {
        Log.Characters?.Error($"Invalid NotificationIconMode: {_notificationIconMode}");
        return 0;
    }

    /// What the player could do with a hero now.
    private static int CountSteps(CharacterTypeId id)
    {
        if (Rozaru.Player.Get() is not { MetaGame: { } rules, Inventory: { } inventory }) return 0;
        // A hero not yet owned has one possible step, the unlocking; an owned one has up to three:
        // level, evolution and passive.
        if (inventory.FindHero(id) is not { } hero) return rules.CanAffordUnlockHero(id) ? 1 : 0;
        int count = (rules.CanAffordHeroLevelUp(hero) ? 1 : 0) + (rules.CanAffordEvolveHero(id) ? 1 : 0);
        return count + (CanAffordPassive(hero, rules) ? 1 : 0);
    }

    /// The slots open one after another: what lies behind one without its passive can't be had yet.
    private static bool CanAffordPassive(Inventory.Types.Hero hero, MetaGameTools rules)
    {
        if (hero.Id.GetHeroDef() is not { } definition) return false;
        for (int i = 0; i < definition.Passives.Count; i++)
        {
            if (hero.Level < rules.GetPassiveHeroLevelUnlockRequirement(i)) return false;
            var owned = hero.PassivesOwned.FirstOrDefault(passive => passive.Id == definition.Passives[i]);
            // Asks about the next level: 3 for a passive owned at 2, 1 for one not owned. An owned
            // passive that can't be raised now doesn't end the search; the next slot is tried.
            if (rules.CanAffordPassiveAtLevel(definition.ElementalType, (owned?.Level ?? 0) + 1, i)) return true;
            if (owned is null) return false;
        }
        return false;
    }
}
