/*
 * Shows banners, plays sounds and breaks hearts as the run changes state. EnterSignposts reacts
 * once on entry and resets the flags, while PresentFrame and PresentLostLife look again and again
 * until the moment for a banner or a heart has come, then set a flag so that it comes once. The
 * same heart flag lets a tap speed up time, and EnterSignposts brings the speed back to normal.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using static Game.Battle.IPlacementStateHandler;

namespace Game.Battle;

/// Banners at the turns of a run, and hearts that break.
public sealed partial class GameModePlacementRpg
{
    private const string Farewell = "Farewell";
    private const string Heartbreak = "Heartbreak_Signposting", Heartmend = "Heartmend_Signposting";
    private const float DELAY_BEFORE_LIFE_LOST_ANIM = 1.25f;      // seconds
    private const float Hurry = 4;                                // times as fast

    /// <summary>
    /// The flags for the room loss and the placement banner are cleared on entering RoomFailed and
    /// Placement, so each new visit can show its own.
    /// </summary>
    private bool _isHurrying, _hasShownRoomLossAnim, _hasShownPlacementPhaseSignpost, _hasStartedPreloadingExtraHeroAssets;

    private void PresentSignpostsStart()
    {
        _signposting?.Preload(_ingameUi);
        ClientScene?.SkeletalAnimations.PrepareSkeletalAnim(Farewell, "UI/InGame/Signposting");
        if (!_showLifeLostAnimations) return;
        ClientScene?.SkeletalAnimations.PrepareSkeletalAnim(Heartbreak, "UI/InGame/Heartbreak_Signposting");
        ClientScene?.SkeletalAnimations.PrepareSkeletalAnim(Heartmend, "UI/InGame/Heartmend_Signposting");
    }

    /// Read here, since the states of an update are entered before the run's own reason is known.
    private bool IsGivenUp => GameOverProperties?.Reason == GameOverProperties.ReasonType.Aborted;

    private void EnterSignposts(State state)
    {
        // The `or` belongs to the pattern, so both states are tested only while hurrying. Without
        // this the faster time would run on into the next placement or past the end of the run.
        if (_isHurrying && state is State.Placement or State.DungeonFailed) HurryUp(false);
        if (state == State.Placement) _hasShownPlacementPhaseSignpost = false;
        if (state == State.RoomFailed) _hasShownRoomLossAnim = false;
        // The last room has no sound of its own: with 5 rooms, index 4 gives 5 < 5, and the
        // victory of the dungeon follows instead.
        if (state == State.RoomCompleted && CurrentRoomIndex + 1 < NumRooms) AudioWrapper.Instance?.PostEvent("play_ui_game_room_won");
        if (state == State.DungeonCompleted) ShowBattleVictoryAnim();
        if (state == State.DungeonFailed && IsGivenUp) ShowFarewell();
        // Defeat is announced only when no continue is left and the player did not leave by
        // choice, since leaving has its own banner.
        if (state == State.DungeonFailed && !IsGivenUp && !_gameOverContinues.HasAnyResurrectionsAvailable()) ShowBattleDefeatAnim();
    }

    /// Who leaves sees at once that it has begun.
    private void ShowFarewell() => ClientScene?.SkeletalAnimations.DisplayLevelTriggerSkeletalAnim(Farewell, Farewell, "Prepare", new()
    {
        Offset = new Vector3(0, -430, 0),
        AttachedTexts = [new() { BoneId = "BannerText", SlotId = "BannerText", LocalizedKey = LocalizationEntries.UI_UNTIL_NEXT_TIME, FontSizeMin = 30,
            FontSizeMax = 100, RectSize = new Vector2(500, 160) }],
    });

    public void ShowBattleVictoryAnim()
    {
        _signposting?.TriggerDungeonVictory();
        GlobalAudioHandler.Instance?.AnnounceEnd(true);
    }

    public void ShowBattleDefeatAnim()
    {
        _signposting?.TriggerDungeonDefeat();
        GlobalAudioHandler.Instance?.AnnounceEnd(false);
    }

    /// Every frame.
    partial void PresentFrame()
    {
        HurryAfterTap();
        // The banner is not lost when something is in the way: the flag stays false and the test
        // is repeated each frame until boost window, loading and dialogue are gone. Without a
        // Shell, nothing counts as loading.
        if (CurrentState == State.Placement && !_hasShownPlacementPhaseSignpost && !CoversTheRoom(LevelUi?.BoostSelectUi)
            && Shell.Instance?.IsLoadingScene() != true
            && !(Shell.IsItSasfe && Shell.ClientInterface.DialogueInProgress()))
        {
            _hasShownPlacementPhaseSignpost = true;
            _signposting?.TriggerPlacementPhaseStart(CurrentRoomIndex);
        }
        // The extra resources wait until no other loader is active, and the flag keeps the
        // following frames from starting them again.
        if (CurrentState == State.LoadingHeroAssets && !_hasStartedPreloadingExtraHeroAssets && ClientScene is { ActiveResourceLoader: null } scene
            && scene.Director?.AdditionalLevelResources is { } resources)
        {
            _hasStartedPreloadingExtraHeroAssets = true;
            scene.LoadLevelResourcesAsync(resources);
        }
    }

    /// Nothing is to be done while a heart breaks: who has seen it taps, and is soon back in the room.
    private void HurryAfterTap()
    {
        // Taps count only after the heart animation has been started, and only when the server is
        // embedded in this client.
        if (_isHurrying || !_hasShownRoomLossAnim || CurrentState is not (State.RoomFailed or State.RoomTransitionAfterLoss)
            || ClientScene is not { IsEmbeddedServer: true })
            return;
        // A press on the interface is left to the interface; only one beside it speeds up time.
        foreach (var pointer in Host.Current.Input.Pointers)
            if (pointer.Phase == PointerPhase.Pressed && !Interface.Current.Pointers.IsOverInterface(pointer.Position)) HurryUp(true);
    }

    /// <summary>
    /// Setting and cancelling go through the same requester, so cancelling takes back just this
    /// speed-up.
    /// </summary>
    private void HurryUp(bool hurries)
    {
        _isHurrying = hurries;
        if (hurries) Rozaru.GameTime.Get()?.SetTimeScale(GameTimeService.Requester.FastForward, Hurry, 0);
        else Rozaru.GameTime.Get()?.CancelTimeScale(GameTimeService.Requester.FastForward, 0);
    }

    /// <summary>
    /// A selection in any other display mode leaves the room in view and does not hold back the
    /// banner.
    /// </summary>
    private static bool CoversTheRoom(BoostSelectUi? boosts) =>
        boosts is { Object.IsActive: true } && boosts.GetDisplayMode() == BoostSelectUi.DisplayMode.FullWindow;

    private void PresentLostLife()
    {
        // Called at each step of RoomFailed: at 1.0 seconds it still waits, from 1.25 on it plays
        // once.
        if (!_showLifeLostAnimations || _hasShownRoomLossAnim || _stateTimer < DELAY_BEFORE_LIFE_LOST_ANIM) return;
        _hasShownRoomLossAnim = true;
        ShowRoomDefeatAnim(LivesLeft);
    }

    /// The life leaves its place for the middle of the screen, and breaks.
    public void ShowRoomDefeatAnim(int livesLeft)
    {
        AudioWrapper.Instance?.PostEvent("play_ui_game_life_lost");
        if (LevelUi?.PlacementRpgUi is not { } display) return;
        display.SetLives(livesLeft);
        ShowHeart(Heartbreak, livesLeft);
        // The words are for a player who can go on; with 0 lives left the heart breaks without
        // them.
        if (livesLeft > 0 && TolvenarkFloatingTextManager.Instance is { } texts)
            texts.ShowText("heart_words", texts.Middle, LocalizationEntries.UI_HEART_BROKEN, "");
    }

    /// What was broken is whole again, and takes its place.
    public void ShowBoughtLife()
    {
        // Marks the loss as shown, so that PresentLostLife does not break a heart after one was
        // mended.
        _hasShownRoomLossAnim = true;
        if (_showLifeLostAnimations) ShowHeart(Heartmend, LivesLeft);
    }

    private void ShowHeart(string sign, int life)
    {
        // A life without a place on the display gets no animation.
        if (LevelUi?.PlacementRpgUi?.GetLifeImageTransform(life) is not { } place) return;
        ClientScene!.SkeletalAnimations.DisplayLevelTriggerSkeletalAnim(sign, "", "",
            new LevelSkeletalAnimations.AnimationParams { WorldPosition = place.Position });
    }
}
