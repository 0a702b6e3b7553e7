/*
 * Builds the table of mini-cuts by id, which GameMiniCuts plays on the server and recreates on
 * clients from the id. Small factory methods assemble the entries: Create wraps a command list,
 * Wait makes a delay, and the banner helpers describe the signposting animation.
 * CreateVictoryMiniCut is the shared recipe for the endings that finish the level, and FindMiniCut
 * looks an id up. Server and client have to agree on the ids.
 */
using Game.Battle.MiniCuts;
using Game.Floor;

namespace Game.Battle;

/// The moments that there are. Seconds, degrees.
public sealed partial class GameMiniCuts
{
    private const float StandardCheerLength = 1.8f, StandardLevelEndDelay = 2.4f, StandardHeroVictoryMovementTimeout = 2;
    private const float MpCheerLength = 0.8f, MpLevelEndDelay = 5, MpHeroVictoryMovementTimeout = 0.5f;
    /// <summary>
    /// Forever is a finite delay: 9999 seconds are about 2 hours and 46 minutes, while the other
    /// waits here last 5 seconds at the longest.
    /// </summary>
    private const float Away = 90, TowardsPlayer = 270, Forever = 9999;

    /// <summary>
    /// ToDictionary throws on a repeated id, and in a static initialiser that would make the whole
    /// class unusable. The two multiplayer defeats carry no EndLevel command, so EndsLevel answers
    /// false for them. Multiplayer_Defeat puts 0.4 + 0.8 = 1.2 seconds of delay before its banner,
    /// the same two waits that precede the winner's.
    /// </summary>
    private static readonly Dictionary<string, MiniCutDef> _builtIn = new MiniCutDef[]
    {
        CreateRoomTransitionMiniCut("RoomTransition"),
        CreateVictoryMiniCut("DungeonVictory", StandardCheerLength, StandardLevelEndDelay, StandardHeroVictoryMovementTimeout, true, null),
        CreateVictoryMiniCut("Victory", StandardCheerLength, StandardLevelEndDelay, StandardHeroVictoryMovementTimeout, false,
            Banner("Victory", 2.5f, "st_stinger_level_state_victory_battle", Text("Victorious", LocalizationEntries.ANIM_VICTORIOUS, 100, 550, 160))),
        CreateVictoryMiniCut("Defeat", StandardCheerLength, StandardLevelEndDelay, StandardHeroVictoryMovementTimeout, false, Banner("Loser", 1.8f, null)),
        CreateVictoryMiniCut("TimesUp", StandardCheerLength, StandardLevelEndDelay, StandardHeroVictoryMovementTimeout, false,
            Banner("TimesUp", 2.5f, "st_stinger_level_state_timesup", Text("Times", LocalizationEntries.ANIM_TIMES, 130, 550, 150),
                Text("Up", LocalizationEntries.ANIM_UP, 150, 550, 150))),
        CreateVictoryMiniCut("TutorialComplete", StandardCheerLength, StandardLevelEndDelay, StandardHeroVictoryMovementTimeout, false,
            Banner("Victory", 2.5f, "st_stinger_level_state_victory_battle", Text("Victorious", LocalizationEntries.ANIM_COMPLETE, 100, 550, 160))),
        CreateVictoryMiniCut("Multiplayer_Win", MpCheerLength, MpLevelEndDelay, MpHeroVictoryMovementTimeout, false, WinnerBanner()),
        CreateVictoryMiniCut("Multiplayer_ForfeitWin", MpCheerLength, MpLevelEndDelay, MpHeroVictoryMovementTimeout, false, null),
        Create("Multiplayer_Defeat", Wait(0.4f), Wait(0.8f), new CommandContainerDef { SkeletalAnim = LoserBanner() }, Wait(Forever)),
        Create("Multiplayer_ForfeitDefeat", Wait(Forever)),
    }.ToDictionary(miniCut => miniCut.Id);

    /// <summary>
    /// An unknown id is logged as an error and gives null, which callers must handle: PlayMiniCut
    /// does nothing, EndsLevel answers false, UnpackUpdate throws.
    /// </summary>
    public static MiniCutDef? FindMiniCut(string id)
    {
        if (_builtIn.TryGetValue(id, out var miniCut)) return miniCut;
        Log.MiniCut?.Error($"MiniCut '{id}' was not recognized");
        return null;
    }

    private static MiniCutDef Create(string id, params CommandContainerDef[] commands) =>
        new() { Id = id, Combat = MiniCutDef.CombatToggle.Disabled, Commands = commands };
    private static CommandContainerDef Wait(float duration) => new() { Delay = new DelayCmdDef { Duration = duration } };
    private static ActorFilterDef Heroes => new() { Filter = ActorFilterDef.FilterType.Heroes };

    /// The heroes run on to the far end of the room.
    public static MiniCutDef CreateRoomTransitionMiniCut(string id) => Create(id, Wait(0.4f), new CommandContainerDef
    {
        CharacterMovement = new CharacterMovementCmdDef
        {
            Actors = Heroes, MovementAnimation = nameof(AnimationId.CombatRun), MovementSpeedMultiplier = 0.8f, EndAngle = Away, Timeout = 5,
            TargetType = MovementTargetType.NormalizedGridSpacePosition, TargetNormalizedGridSpacePosition = new Vector2(0.5f, 1),
        },
    });

    /// The heroes gather, cheer, and the level ends.
    public static MiniCutDef CreateVictoryMiniCut(string id, float cheerLength, float levelEndDelay, float heroMovementTimeout, bool hideCharacterUi,
        SkeletalAnimCmdDef? banner)
    {
        // The order of this list is the script. The delays before the end event add up to 0.4 +
        // 1.8 + 2.4 = 4.6 seconds with the standard values and 0.4 + 0.8 + 5 = 6.2 in multiplayer;
        // the run to the gathering point has its own timeout.
        var commands = new List<CommandContainerDef>
        {
            new() { SetVisible = new SetCharacterVisibleCmdDef { Actors = Heroes, Show = true, ShowCharacterUi = !hideCharacterUi } },
            new()
            {
                CharacterMovement = new CharacterMovementCmdDef
                {
                    Actors = Heroes, MovementAnimation = nameof(AnimationId.CombatRun), MovementSpeedMultiplier = 1.4f, EndAngle = TowardsPlayer,
                    EndAnimation = nameof(AnimationId.CombatStand), Timeout = heroMovementTimeout,
                },
            },
            Wait(0.4f),
            new() { CharacterAnimation = Cheer(0.25f) },
            Wait(cheerLength),
            new() { CharacterAnimation = Cheer(0.1f, 0.15f, true) },
        };
        // Stands before the last delay, so that the level is not ended before the banner has
        // begun. Null leaves it out and keeps the delays.
        if (banner is not null) commands.Add(new CommandContainerDef { SkeletalAnim = banner });
        commands.Add(Wait(levelEndDelay));
        // This name links the script to the game: EndsLevel looks for it in the command list, and
        // HandleMiniCutEvent answers it by requesting the Done phase.
        commands.Add(new CommandContainerDef { CustomEvent = new EventCmdDef { EventName = EndLevel } });
        // Keeps the list from running out right after the event, since the server's Tick stops and
        // drops a player that no longer plays.
        commands.Add(Wait(Forever));
        return Create(id, [.. commands]);
    }

    private static PlayCharacterAnimationCmdDef Cheer(float maxVariation, float step = 0, bool ignoreIfRunning = false) => new()
    {
        Actors = Heroes, AnimationId = nameof(AnimationId.Victory), FallbackAnimationId = nameof(AnimationId.CombatStand),
        LeadInAnimationId = nameof(AnimationId.CombatStand),
        TurnToAngleDeg = TowardsPlayer, InitialDelayMaxVariation = maxVariation, InitialDelayStep = step, IgnoreIfRunning = ignoreIfRunning,
    };

    /// <summary>
    /// The prefix picks the animation within one shared skeleton, so Victory and TutorialComplete
    /// use the same one and differ in their text alone.
    /// </summary>
    private static SkeletalAnimCmdDef Banner(string prefix, float duration, string? stinger, params AttachedTextParamsDef[] texts) => new()
    {
        SkeletonName = "Signposting", PoolId = "UI/InGame/Signposting", AnimPrefix = prefix, Duration = duration, AudioStinger = stinger, AttachedTexts = texts,
    };

    /// <summary>
    /// One name serves as bone and slot here, while MultiplayerBanner takes two. The smallest font
    /// size is fixed at 30, so fontSizeMax should not be lower; the table uses 100 to 150.
    /// </summary>
    private static AttachedTextParamsDef Text(string bone, LocalizedKey key, float fontSizeMax, float width, float height) => new()
    {
        BoneId = bone, SlotId = bone, LocalizedKey = key, FontSizeMin = 30, FontSizeMax = fontSizeMax, FontColor = Color.White,
        RectSize = new Vector2(width, height),
    };

    private static SkeletalAnimCmdDef WinnerBanner()
    {
        // The f suffix in the colour matters: 157 / 255 in whole numbers is 0, while 157 / 255f is
        // about 0.62.
        var banner = MultiplayerBanner("Winner", 2.5f, "st_stinger_level_state_victory_arena", "Victory", "Victory/Victory", LocalizationEntries.ANIM_VICTORY,
            new Color(157 / 255f, 97 / 255f, 9 / 255f));
        banner.AttachedEffects = [new SkeletalAnimVfxDef { AttachBoneId = "VFX_root", VfxId = "UI_EFFECTS/Victory_UI_FX" }];
        // Turns 12 degrees a second, a full circle in 30 seconds. The remainder keeps the sign of
        // its left side, so at 40 seconds -480 % 360 gives -120.
        banner.UpdateFunc = bones => bones.SetRotation("Flash_Rotate", (float)(Clock.Time * -12 % 360));
        return banner;
    }

    private static SkeletalAnimCmdDef LoserBanner() =>
        MultiplayerBanner("Loser", 1.8f, "st_stinger_level_state_defeat_arena", "Lose", "Victory/Youlost", LocalizationEntries.ANIM_YOU_LOST,
            new Color(87 / 255f, 70 / 255f, 40 / 255f));

    private static SkeletalAnimCmdDef MultiplayerBanner(string prefix, float duration, string stinger, string bone, string slot, LocalizedKey key,
        Color color) => new()
    {
        SkeletonName = "Multiplayer_Signposting", PoolId = "UI/InGame/MultiplayerSignposting", AnimPrefix = prefix, Duration = duration, AudioStinger = stinger,
        AttachedTexts =
        [
            new AttachedTextParamsDef
            {
                BoneId = bone, SlotId = slot, LocalizedKey = key, FontSizeMin = 15, FontSizeMax = 65, FontColor = color, RectSize = new Vector2(265, 66),
            },
        ],
    };
}
