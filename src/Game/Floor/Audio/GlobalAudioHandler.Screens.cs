/*
 * Sets the game state, music and stingers that belong to each screen the player enters. The
 * methods build on SetGlobalState, SetTransitionState and PlayMusic, and two flags remember
 * whether the splash screen and the menu have been open before. EnterContinueModal and
 * UseResurrectionStone form a pair: the first moves to the transition state, the second returns to
 * the last scene.
 */
using Proto;

namespace Game.Floor;

public sealed partial class GlobalAudioHandler
{
    public void EnterSplashScreen()
    {
        SetGlobalState(GameStateGroup, Idle);
        // The state is set on each visit, the stinger is started on the first one only.
        if (m_splashScreenOpenedInitially) return;
        m_splashScreenOpenedInitially = true;
        StartRoutine(PlayStingerWhenBankReady("st_stinger_meta_splashscreen", "Global"));
    }

    /// The first time, the tune of the splash screen may play to its end.
    public void EnterMenu(bool isReEntrance)
    {
        SetGlobalState(GameStateGroup, nameof(AudioScene.st_gs_meta));
        SetEnvironment("st_env_meta", Music.Undefined);
        SetMusicState(Music.st_mus_meta, LevelType.st_leveltype_regular, isReEntrance);
        // PlayMusic does not post a song again that is already playing, so a return to the menu
        // posts it here.
        if (isReEntrance) Post(PlaySong);
        // Checked before the flag is set, so the first visit leaves stingers alone.
        if (m_menuOpenedInitially) StopStingers();
        m_menuOpenedInitially = true;
    }

    public void EnterGame()
    {
        PrepareIngameBanks();
        SetGlobalState(GameStateGroup, nameof(AudioScene.st_gs_game));
    }

    /// While the player has something to choose in a battle, as while a dialog is open.
    public void HoldSongDown(bool isHeld) => SetGlobalState(GameStateGroup, isHeld ? nameof(AudioScene.st_gs_popup_game) : nameof(AudioScene.st_gs_game));

    public void SetViewModeAudio() => EnterGame();

    public void EnterLoadingScreen()
    {
        // Comes first: it leaves "None" as the last state, so the idle state below is never
        // dropped as a repetition.
        CleanUpAudio(false);
        SetGlobalState(GameStateGroup, Idle);
    }

    public void EnterContinueModal()
    {
        SetTransitionState(true, false, false, false, false, false);
        PlayMusic("st_stinger_level_state_defeat_battle", LevelType.st_leveltype_regular, true);
        Post("play_ui_game_stinger_defeat_battle");
    }

    public void UseResurrectionStone()
    {
        // Goes back to the last scene and stops the defeat stinger.
        SetTransitionState(false, true, false, false, true, false);
        Post("play_ui_battle_resurrectionstone_use");
    }

    /// All prices sound alike.
    public void PlayPurchaseSound(ShopProductV2.PriceOneofCase productPrice) => Post("play_ui_resource_shop_purchase");
}
