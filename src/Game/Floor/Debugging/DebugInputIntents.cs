/*
 * Names the actions that a developer's key can stand for; DebugInputService is the manager typed
 * over these names. The enum only says which actions exist, and carries out none of them.
 */
namespace Game.Floor;

/// What developers can ask for by a key.
public static class DebugInputIntents
{
    public enum Intent
    {
        /// <summary>
        /// No numbers are given, so they follow from the order: ShowDebugIntents is 0, SoftRestart
        /// 1, ShowUsedMemory 2. A name put in the middle shifts the later ones, which matters
        /// wherever a number rather than a name is kept.
        /// </summary>
        ShowDebugIntents, SoftRestart, ShowUsedMemory, FlushCaches, ShowCheats, ShowDebugOptions, LevelHelp, CharacterStats, ShowEnabledCheats,
        ShowGameModeInfo, MirrorLevel, ReloadLevel, OpenCombatLog, OpenDebugOutput, ShowDistanceField, CycleAutoPlay, HideOverlayUi, RecordingMode,
        SimulateLateJoin, SimulateReconnect, SelectHeroStats, HeroAbility, ToggleInspectMode, SelectClientScene, CheatFreeSpells,
        CheatFreeSpecialAbilities, CheatInvincibility, CheatOneShotKills, CheatCrits100, CheatWinLevel, SkipEncounter, ResetEncounter,
        ReduceTimeScale, IncreaseTimeScale, CancelTimeScale, SlowestTimeScale, FastestTimeScale, KickAllPlayers, SimulateNetworkInterrupt,
        SimulateNetworkDisconnect, ChangeSceneIndex, StickyRoom, PreviousEncounter, CheatDisableBoosts, CheatInfiniteLives, ReloadBackdrops,
        StartBattle, KillAllHero, TimeMachineSkipDay, ShopInventoryRefresh, ReloadInbox, Previous, Next, EventDebugCoordinate, NavigatePanelLeft,
        NavigatePanelRight, QaChest, TrophyProgressMod, MapBrowserRefresh, CampaignForw, CampaignBack, RestartModal, CheatCompleteArea,
        CheatIncrementCampaign, RestartMapUnlockAnim, AlmanacReload, ServerSelection,
    }
}
