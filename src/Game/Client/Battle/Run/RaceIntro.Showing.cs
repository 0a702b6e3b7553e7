/*
 * Shows the countdown of a race state by state: the players' cards, a get-ready title, 3, 2, 1 and
 * GO, each with its sound. Prepare readies the skeleton from which Show then plays. Before Go, a
 * button over the whole screen lets the local player begin at once; it is held in _skip and
 * destroyed from Go on.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using static Game.Client.LevelSkeletalAnimations;

namespace Game.Battle;

/// The titles of the countdown.
public sealed partial class RaceIntro
{
    private const string Signs = "Multiplayer_Signposting", Stinger = "st_stinger_level_start_";
    private const int SmallestText = 15;

    private List<RaceIntroPlayerUi?> _playerUis = [];
    private SceneObject? _skip;

    private ClientLevelScene? Scene => _levelGo.LevelScene as ClientLevelScene;

    partial void Prepare() => Scene?.SkeletalAnimations.PrepareSkeletalAnim(Signs, "UI/InGame/MultiplayerSignposting");

    partial void Show(TitleState state)
    {
        // Rests on the order of the enum: values below Go offer the button, Go and those above it
        // take it away. The offer is repeated at each state, so a scene that had no local player
        // or UI at first still gets its button later.
        if (state < TitleState.Go) OfferToSkip();
        else _skip?.Destroy();
        switch (state)
        {
            case TitleState.Unknown: break;
            case TitleState.ShowPlayers:
                // Must come before Play, which attaches the cards. Bones count from 1: card 0 goes
                // to Player1_info.
                CreatePlayerUis();
                Play("Versus", "showplayers", new AnimationParams
                {
                    DisplayDuration = PlayersTime, AttachedTexts = [Text("Versus", "Versus/VS", LocalizationEntries.ANIM_VS, 100, 265, 100)],
                    AttachedObjects = [.. _playerUis.Select(static (ui, i) => new AttachedObjectParams { BoneId = $"Player{i + 1}_info",
                        SceneObject = ui!.Object })],
                    OnAnimationEndFn = Silence,
                });
                break;
            case TitleState.GetReady:
                Play("GetReady", "getready", new AnimationParams { AttachedTexts = [Text("GetReady", "GetReady", LocalizationEntries.ANIM_GET_READY, 100,
                    460, 120)] });
                break;
            case TitleState.C3: Count("3", Countdown3Time); break;
            case TitleState.C2: Count("2", Countdown2Time); break;
            case TitleState.C1: Count("1", Countdown1Time); break;
            case TitleState.Go:
                Scene?.SkeletalAnimations.Hasten();      // who skips sees no more of it
                // The translated word goes whole into slot G, at most 300 high and at least 150
                // instead of the usual 15; slot O is given the empty entry.
                var go = Text("GO", "G", LocalizationEntries.ANIM_GO, 300, 600, 350);
                (go.FontSizeMin, go.ApplySlotOffset) = (150, false);
                Play("GO", "go", new AnimationParams { AttachedTexts = [go, Text("GO", "O", LocalizationEntries.EMPTY, 300, 0, 0)],
                    OnAnimationEndFn = Silence });
                break;
            case TitleState.Off: Silence(); break;
            default: throw new ArgumentOutOfRangeException("newState", state, null);
        }
    }

    /// A tap anywhere begins the fight.
    private void OfferToSkip()
    {
        // One button at a time: nothing is added while the last one exists. Observers get none.
        if (_skip.Exists() || Scene is not { IsObserver: false, LocalPlayer: { } player, LevelUi: { } ui }
            || Scene.SkeletalAnimations.GetRoot() is not { } root)
            return;
        ui.PlacementLayout.SetIdle();
        var cover = root.AddRect("Skip").Fill();
        cover.SiblingIndex = 0;
        cover.Object.Add<HitArea>();
        // The tap only calls the player's handler. The titles move on, and the button goes, when
        // Show is called with Go or a later state.
        cover.Object.Add<InvisibleButton>().OnClick.AddListener(player.HandlePlacementStartButton);
        GameKit.Text(cover, 38, LocalizationEntries.UI_TAP_TO_CONTINUE).Rect.Bottom(60, 60);
        _skip = cover.Object;
    }

    /// <summary>
    /// 3, 2 and 1 share one animation and differ only in the text of its two slots, so it is reset
    /// after playing and the next number can start it afresh.
    /// </summary>
    private void Count(string number, float time) => Play("Countdown", "countdown", new AnimationParams
    {
        Slots = new() { ["Counter01"] = number, ["Counter01_Echo"] = number }, DisplayDuration = time, ResetAnimationStateAfterPlaying = true,
    });

    private void Play(string prefix, string stinger, AnimationParams param)
    {
        // The stinger is the common prefix and the given ending: "go" asks for
        // st_stinger_level_start_go.
        GlobalAudioHandler.Instance?.HandleTitleAudio(Stinger + stinger);
        Scene?.SkeletalAnimations.DisplayLevelTriggerSkeletalAnim(Signs, "", prefix, param);
    }

    private static void Silence() => GlobalAudioHandler.Instance?.HandleTitleAudio("");

    private static AttachedTextParams Text(string bone, string slot, LocalizedKey key, float largest, float width, float height) =>
        new() { BoneId = bone, SlotId = slot, LocalizedKey = key, FontSizeMin = SmallestText, FontSizeMax = largest, RectSize = new Vector2(width, height) };

    private void CreatePlayerUis()
    {
        // Without a level UI there are no cards, and _players isn't read. With one, _players must
        // be set by now.
        _playerUis = Scene?.LevelUi?.RaceIntroPlayerUis(_players!.Count) ?? [];
        for (int i = 0; i < _playerUis.Count; i++)
            _playerUis[i]?.Setup(_players![i].DisplayName, _players[i].DisplayClanName, _players[i].DisplayClanBanner, _players[i].HideClan);
        // Only after the loop, in which card i belongs to player i: with a gap closed earlier,
        // later cards would get the wrong player's name. Show relies on there being no nulls left.
        _playerUis.RemoveAll(static ui => ui is null);
    }
}
