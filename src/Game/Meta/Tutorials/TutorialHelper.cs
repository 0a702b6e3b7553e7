/*
 * Decides whether a trigger holds, in two halves: its states are asked of the player and the
 * services, then its scene is compared with what is on screen. IsTriggerTrue makes sure the
 * services are there, sends each state through Holds and ends with IsSceneShown, which hands open
 * modals to IsModalOfType and battle rooms to IsRoom. Holds and IsSceneShown use services without
 * null checks of their own, so they depend on that guard. These checks read the live game at each
 * call and store nothing.
 */
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using State = Proto.Trigger.Types.State;
using StateCase = Proto.Trigger.Types.State.StateOneofCase;
using Trigger = Proto.Trigger;

namespace Game.Meta;

/// Says whether what guides the player may begin now: the player's state, and what is on the screen.
public static partial class TutorialHelper
{
    /// <summary>
    /// Null as long as there is no player or the player has no MetaGame; IsTriggerTrue then answers
    /// false.
    /// </summary>
    private static MetaGameTools? Rules => Rozaru.Player.Get()?.MetaGame;

    /// <summary>
    /// An empty list gives false, and the search stops at the first trigger that holds.
    /// </summary>
    public static bool IsAnyTriggerTrue(IEnumerable<Trigger> triggers) => triggers.Any(IsTriggerTrue);

    /// <summary>
    /// The states are joined by "and": one that fails ends the check. A trigger without states
    /// passes the loop and depends on its scene alone.
    /// </summary>
    public static bool IsTriggerTrue(Trigger? trigger)
    {
        // Inventory is matched here because Holds reads player.Inventory without checking it.
        if (trigger is null || Rules is null || Rozaru.Player.Get() is not { Inventory: not null } player) return false;
        // What lets Holds and IsSceneShown write Get()! later. A further service used there that
        // way has to be added to this list, or a check made too early would throw instead of
        // answering false.
        if (Rozaru.Currency.Get() is null || Rozaru.GameModes.Get() is null || Rozaru.Modals.Get() is null || Rozaru.SaveGame.Get() is null
            || Rozaru.Features.Get() is null)
            return false;
        foreach (var state in trigger.State)
            if (!Holds(state, player, Rules)) return false;
        return IsSceneShown(trigger);
    }

    /// <summary>
    /// Answers for one state. A case it doesn't know counts as not fulfilled, so data newer than
    /// this switch holds a tutorial back and doesn't start it at the wrong time.
    /// </summary>
    private static bool Holds(State state, Player player, MetaGameTools rules)
    {
        // A missing player record counts as level 0, which still fits a range that begins at 0.
        int level = player.Inventory.Player?.Level ?? 0;
        switch (state.StateCase)
        {
            case StateCase.None or StateCase.Dummy or StateCase.ElementalDungeonOpenState: return true;
            case StateCase.PlayerCanLevelUp: return rules.CanLevelUp();
            case StateCase.PlayerAtLevel: return level == state.PlayerAtLevel.Level;
            // Both ends belong to the range: 3 to 5 lets in 3, 4 and 5. A MaxLevel of 0 is no open
            // end, it shuts out all levels above 0.
            case StateCase.PlayerAtLevelRange: return level >= state.PlayerAtLevelRange.MinLevel && level <= state.PlayerAtLevelRange.MaxLevel;
            case StateCase.AnyHeroCanLevelUp: return rules.HeroesCountToUpgrade() != 0;
            case StateCase.HeroOwned:
                // False for a hero who isn't owned. With a LevelRequirement of 5 a hero at level 5
                // passes, one at 4 doesn't.
                return player.Inventory.Heroes.FirstOrDefault(hero => hero.Id == state.HeroOwned.Id) is { } hero
                    && hero.Level >= state.HeroOwned.LevelRequirement;
            case StateCase.DailyBonusUnlocked: return HasDailyBonus;
            // Keys is null when no scratch panel is found, and the pattern then fails. So this
            // state and DailyBonusAvailable both need the panel to exist.
            case StateCase.NoScratchesLeft: return HasDailyBonus && Keys is { AnyScratchesLeft: false };
            case StateCase.DailyBonusAvailable:
                // A Count of 0 takes any number of scratches left; any other must match exactly,
                // so 2 fails while 3 are left.
                return HasDailyBonus && Keys is { AnyScratchesLeft: true } keys
                    && (state.DailyBonusAvailable.Count == 0 || state.DailyBonusAvailable.Count == keys.ScratchesLeft);
            case StateCase.KeyChestAvailable:
                // Missing data leans towards false: no rewards count as 0 keys, and no setup makes
                // a chest cost int.MaxValue.
                return HasDailyBonus && (player.Inventory.Rewards?.DailyModeKeys ?? 0) >= (player.MetaGameSetup?.KeyRewards?.KeysPerChest ?? int.MaxValue);
            case StateCase.RunningExpedition: return state.RunningExpedition.State == rules.GetExpeditionState();
            case StateCase.TimeSinceInteraction:
                // Hours become seconds to fit the server's time. After an interaction at 10000
                // with 2 hours asked for, it holds from 10000 + 7200 = 17200 on, that second
                // included.
                return rules.TimeOfLastInteraction(state.TimeSinceInteraction.Type) + state.TimeSinceInteraction.HoursSinceInteraction * 3600
                    <= player.ServerTimeRaw;
            case StateCase.TimesInteracted:
                return IsTriggerOperatorFulfilled(state.TimesInteracted.Operator, rules.TimesInteracted(state.TimesInteracted.Type),
                    state.TimesInteracted.Value);
            case StateCase.FeatureUnlockedState:
                // Compared, not just returned, so a trigger can also ask for a feature that is
                // still locked or switched off.
                return Rozaru.Features.Get()!.IsFeatureUnlockedAndEnabled(state.FeatureUnlockedState.Id) == state.FeatureUnlockedState.IsUnlocked;
            case StateCase.PlayerClanState: return !player.IsClanMember || state.PlayerClanState.Role != 0;
            case StateCase.PlayerIsInClan: return player.IsClanMember == state.PlayerIsInClan.IsInClan;
            case StateCase.GameCurrencyOwned:
                return IsTriggerOperatorFulfilled(state.GameCurrencyOwned.Operator,
                    Rozaru.Currency.Get()!.GetGameCurrencyBalance(state.GameCurrencyOwned.CurrencyId), state.GameCurrencyOwned.Amount);
            case StateCase.EnergyOwnedState:
                return IsTriggerOperatorFulfilled(state.EnergyOwnedState.Operator,
                    Rozaru.Currency.Get()!.GetGameCurrencyBalance(InventoryExtension.GameCurrencyEnumIdEnergy), state.EnergyOwnedState.Value);
            case StateCase.PassiveState: return IsPassive(state.PassiveState, player, rules);
            case StateCase.AppConfigState:
                // Each key listed must be present. An empty list holds even without a
                // configuration; with keys listed, a missing configuration fails.
                return state.AppConfigState.MustHaveConfigKeys.All(key => player.AppConfiguration?.Client?.TutorialConfigKeys.Contains(key) == true);
            case StateCase.TrophyRoadRewardAvailableState:
                var road = state.TrophyRoadRewardAvailableState;
                // Id 0 asks for any uncollected reward. Otherwise that very reward must be
                // uncollected, and with OnlyWithId it must also be the sole one, hence the count
                // of 1.
                return road.Id == 0 ? rules.UncollectedTrophyRewardsCount() != 0
                    : rules.IsTrophyRewardUncollected(road.Id) && (!road.OnlyWithId || rules.UncollectedTrophyRewardsCount() == 1);
            case StateCase.DungeonCompleted:
                var done = state.DungeonCompleted;
                return Rozaru.GameModes.Get()!.GetDungeonProgress(done.GameModeSlotName, done.AreaIndex, done.DungeonIndex).BestStarResult > 0;
            case StateCase.SeasonPassRewardUnlocked:
                return SeasonPassModal.HavePlayerUnlockedReward(state.SeasonPassRewardUnlocked.SeasonId, state.SeasonPassRewardUnlocked.EntryIndex);
            case StateCase.AppConfigExperimentsState:
                var trial = state.AppConfigExperimentsState;
                // False unless PickUp was set in the trigger. A save without Dev counts as
                // switched off, so it matches a PickUp of false.
                return trial.HasPickUp && trial.PickUp == (Rozaru.SaveGame.Get()!.Load().Dev?.EnablePickUpHeroes ?? false);
            case StateCase.LoadoutHasAllHeroes or StateCase.LoadoutHasAllSpells or StateCase.LoadoutModalState or StateCase.LoadoutState
                or StateCase.LoadoutGameplayConfig or StateCase.LoadoutNotHasAllHeroes: return false;
            default:
                Log.Tutorials?.ErrorFormat("unknown tutorial trigger state: {0}", state.StateCase);
                return false;
        }
    }

    private static bool HasDailyBonus => Rozaru.Features.Get()!.IsFeatureUnlockedAndEnabled(Proto.GameData.Features.FeatureId.DailyBonus);
    /// <summary>
    /// Searches the components anew at each use, so callers that need several values bind the
    /// result once, as DailyBonusAvailable does.
    /// </summary>
    private static ScratchBonusPanel? Keys => FindComponents<ScratchBonusPanel>().FirstOrDefault();

    /// A passive after the first one opens with the one before it.
    private static bool IsPassive(PassiveStateTrigger wanted, Player player, MetaGameTools rules)
    {
        int index = wanted.PassiveIndex;
        if (player.Inventory.Heroes.FirstOrDefault(hero => hero.Id == wanted.Hero) is not { } owner) return false;
        // The index is held against the level requirements, not against the passives owned. One
        // beyond the owned list is therefore allowed and counts as not active.
        if (player.MetaGameSetup?.PassiveRules?.HeroLevelRequirements is not { } levels || index < 0 || index >= levels.Count) return false;
        var owned = owner.PassivesOwned;
        bool isLocked = owner.Level < levels[index], isActive = index < owned.Count && owned[index].Level > 0;
        if (index >= 1 && index <= owned.Count) isLocked = isLocked && owned[index - 1].Level > 0;
        // UnlockedNotActivated also compares whether the player can pay with CanAfford, so a
        // trigger can pick out those who can't. The hero needs a definition there, as its
        // elemental type is read unchecked. A state not named here passes once the hero is owned
        // and the index is valid.
        return wanted.State switch
        {
            PassiveStateTrigger.Types.PassiveState.Locked => isLocked,
            PassiveStateTrigger.Types.PassiveState.UnlockedNotActivated => !isLocked && !isActive
                && rules.CanAffordPassiveAtLevel(World.GetHeroDef(wanted.Hero)!.ElementalType, wanted.PassiveLevel, index) == wanted.CanAfford,
            PassiveStateTrigger.Types.PassiveState.Activated => isActive,
            _ => true,
        };
    }

    /// <summary>
    /// The player's value stands on the left: "&gt;=" with value 5 and target 3 is true. An
    /// operator not listed, an empty one included, gives false and logs nothing.
    /// </summary>
    public static bool IsTriggerOperatorFulfilled(string op, int value, int target) => op switch
    {
        ">" => value > target, ">=" => value >= target, "==" => value == target, "!=" => value != target, "<" => value < target,
        "<=" => value <= target, _ => false,
    };

    private static bool IsSceneShown(Trigger trigger)
    {
        var top = Rozaru.Modals.Get()!.GetTopModal(true);
        switch (trigger.SceneCase)
        {
            // Without a scene the states alone decide, whatever is open.
            case Trigger.SceneOneofCase.None: return true;
            case Trigger.SceneOneofCase.MainMenu:
                // The menu must be ready, uncovered and staying: a modal, an open list or a level
                // about to load would hide the page or take it away from under the tutorial.
                if (MainMenuScene.Instance is not { } menu || menu.IsAsyncInitComplete() != SceneRoot.InitCompleteResult.Ready || top is not null
                    || ClientLevelLoader.IsAboutToLoad || Shell.Instance?.IsLoadingScene() == true
                    || menu.GetCurrentPanel() is BattlePanel { HasOpenList: true })      // it lies over the page as a dialog does
                    return false;
                // "&&" binds before "||": Any takes whatever panel is there, while a named panel
                // must also be active.
                return trigger.MainMenu.Panel == MenuPanel.Any
                    || menu.GetCurrentPanel() is { Object.ActiveSelf: true } panel && panel.GetTutorialPanelId() == trigger.MainMenu.Panel;
            case Trigger.SceneOneofCase.ModalOpen:
                if (!IsModalOfType(top, trigger.ModalOpen.Modal)) return false;
                // The slot name narrows battle starts alone. It is ignored for other modals and
                // for a start without a slot, and is normalized before comparing, since the
                // trigger may spell it differently.
                return trigger.ModalOpen.GameModeSlotName.Length == 0 || top is not IBattleStartModal start || !start.HasGameModeSlot()
                    || start.FindGameModeSlotName() == VantorTools.NormalizeEnumName(trigger.ModalOpen.GameModeSlotName);
            case Trigger.SceneOneofCase.LevelScene: return IsRoom(trigger.LevelScene);
            default:
                Log.Tutorials?.ErrorFormat("unknown tutorial trigger scene: {0}", trigger.SceneCase);
                return false;
        }
    }

    /// <summary>
    /// With no modal open the answer is false for each type, so callers may pass null.
    /// </summary>
    public static bool IsModalOfType(Modal? modal, ModalOpen.Types.Modal type)
    {
        switch (type)
        {
            case ModalOpen.Types.Modal.ChestOpen: return modal is OpenChestModal;
            case ModalOpen.Types.Modal.BattleStart: return modal is IBattleStartModal;
            case ModalOpen.Types.Modal.SeasonPass: return modal is SeasonPassModal;
            case ModalOpen.Types.Modal.DailySpin: return modal is DailySpinModal;
            default:
                // Reported only while a modal is open, so that an unknown type doesn't fill the
                // log when there is nothing to compare.
                if (modal is not null) Log.Tutorials?.Error($"unknown tutorial modal type: {type}");
                return false;
        }
    }

    /// The dungeon's room for which boosts are chosen and heroes placed, or in which they fight, counted from 0; -1 elsewhere, and on the way from one to the
    /// next.
    public static int RoomOnScreen =>
        ClientLevelScene.FindCurrentClientScene() is { } scene && scene.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready
        && scene.GameMode is GameModePlacementRpg run
        && (run.CurrentState is IPlacementStateHandler.State.Placement or IPlacementStateHandler.State.Battle
            || scene.LevelUi?.BoostSelectUi?.IsSelecting == true) ? run.CurrentRoomIndex : -1;

    /// Its heroes are at work.
    public static bool IsRoomFought =>
        ClientLevelScene.FindCurrentClientScene()?.GameMode is GameModePlacementRpg { CurrentState: IPlacementStateHandler.State.Battle };

    private static bool IsRoom(LevelScene wanted)
    {
        // The second test matters when the trigger itself asks for -1: that would equal the -1
        // RoomOnScreen gives for no room. Past this line a scene exists, which the next one relies
        // on.
        if (RoomOnScreen != wanted.RoomIndex || RoomOnScreen < 0) return false;
        var config = ClientLevelScene.FindCurrentClientScene()!.GameplayConfig;
        if (config.ParamsPlacementRpg is not { } run || config.Dev?.DevMode == true) return false;
        // A reference by index goes before one by asset. A trigger with neither matches no room.
        if (wanted.DungeonIndexRef is { } place) return MatchDungeonTriggerRef(place, config);
        return wanted.DungeonAssetRef is { } dungeon && dungeon.DungeonId == run.DungeonId2;
    }

    /// <summary>
    /// Turns the indices of the trigger into asset ids and compares these with the ids of the
    /// battle that runs.
    /// </summary>
    public static bool MatchDungeonTriggerRef(DungeonTriggerByIndex place, GameplayConfig config)
    {
        // Without the test for the invalid id, two ids that were never set would count as equal.
        if (config.GameModeId == VantorTools.InvalidRawAssetId || config.GameModeId != place.GameModeId || config.ParamsPlacementRpg is not { } run)
            return false;
        if (Rozaru.GameModes.Get()?.GetActiveGameMode((RawAssetId)place.GameModeId) is not { } mode) return false;
        var nodes = mode.Asset.Selector.DungeonInstances;
        if (mode.UsesDungeonAreas())
        {
            // The index must be found valid before it is used on the list of areas.
            if (!mode.IsAreaIndexValid(place.AreaIndex) || mode.Asset.Selector.DungeonAreaIds[place.AreaIndex] != run.DungeonAreaId) return false;
            if (Rozaru.GameModes.Get()!.GetDungeonArea(mode.SlotId, place.AreaIndex) is not { } area) return false;
            nodes = area.Nodes;
        }
        // With 3 nodes the indices 0 to 2 can match; -1 or 3 gives false instead of throwing.
        return place.DungeonIndex >= 0 && place.DungeonIndex < nodes.Count && nodes[place.DungeonIndex].NodeAssetId == run.DungeonId2;
    }

    /// For developers, who start tutorials by hand.
    public static void TryMoveToTriggerLocation(Trigger trigger)
    {
        // Acts on main menu triggers that name a panel; for Any, for other scenes or when already
        // there, nothing happens.
        if (trigger.MainMenu is { } place && place.Panel != MenuPanel.Any && MainMenuScene.Instance is { } menu
            && menu.GetCurrentPanel()?.TutorialPanelId != place.Panel)
            menu.GoToPanel(place.Panel);
    }
}
