/*
 * Plays the battle banners in a loop on a flat canvas. Open registers the pools and starts
 * preloading, then has Play called in the input phase of the frames. Play drives the animations
 * and starts the next entry of Order once the pause is over and the pools are ready. Visit only
 * looks on: it compares the screen before, during and after the first banner.
 */
using Engine;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using static Game.Client.LevelSkeletalAnimations;

namespace Gallery;

/// The banners of battles, one after another.
public sealed class Banners : IGalleryScene
{
    private const string Signs = "Signposting", Players = "Multiplayer_Signposting", Heart = "Heartbreak", Flames = "Difficulty";
    private const float Pause = 2.5f;      // seconds

    private LevelSkeletalAnimations _banners = null!;
    private SceneObject[] _players = [];
    private int _next;
    /// <summary>
    /// One pause before zero, so the first banner need not wait once loading is done.
    /// </summary>
    private double _shownAt = -Pause;

    /// <summary>
    /// Name picks the pool, Prefix the animation in it, and Texts the words hung onto its bones. A
    /// name used here needs its pool registered in Open.
    /// </summary>
    private static readonly (string Name, string Prefix, AttachedTextParams[] Texts)[] Order =
    [
        (Signs, "Victory", [Text("Victorious", LocalizationEntries.ANIM_VICTORIOUS)]),
        (Signs, "BossBattle", [Text("BannerText", LocalizationEntries.ANIM_BOSS_BATTLE)]),
        (Signs, "Prepare", [Text("PrepareForBattle", LocalizationEntries.ANIM_PREPARE_BATTLE)]),
        (Signs, "TimesUp", [Text("Times", LocalizationEntries.ANIM_TIMES, 200), Text("Up", LocalizationEntries.ANIM_UP, 160)]),
        (Signs, "Loser", []),
        (Heart, "", []),
        (Players, "Versus", [Text("Versus", LocalizationEntries.ANIM_VS, 265)]),
        (Players, "GetReady", [Text("GetReady", LocalizationEntries.ANIM_GET_READY, 460)]),
        (Players, "Countdown", []),
        (Players, "GO", [Text("GO", LocalizationEntries.ANIM_GO, 600, 300)]),
        (Players, "Winner", [Text("Victory/Victory", LocalizationEntries.ANIM_VICTORY, 265, 65)]),
        (Flames, "Difficulty4", [Text("Text", LocalizationEntries.ANIM_FINAL_FIGHT, 500, 60)]),
    ];

    /// <summary>
    /// One place names both bone and slot, and the box is half as high again as the largest font:
    /// 150 for 100.
    /// </summary>
    private static AttachedTextParams Text(string place, LocalizedKey key, float width = 440, float size = 100) =>
        new() { BoneId = place, SlotId = place, LocalizedKey = key, FontSizeMin = 15, FontSizeMax = size, RectSize = new Vector2(width, size * 1.5f) };

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Color.Parse("#5F7786"));
        Assets.LoadNow<Template>("Assets/Startup/Pools").Result!.Instantiate();
        var sheet = Canvas.Create("Screen").Transform;
        var words = sheet.AddRect("Words").Object.Add<LocalizedTextLabel>(label => (label.Outline, label.Shadow, label.Wraps) = (0.1f, 0.083f, false));
        // Inactive, since the label is handed to the banners as a pattern for words and is not
        // itself to be seen.
        words.Object.ActiveSelf = false;
        _banners = new LevelSkeletalAnimations((UiRect)sheet, new EffectPool(sheet), [words]);
        // The animation's name and its pool's name differ for some, hence the pairs: Players is
        // found under UI/InGame/MultiplayerSignposting.
        foreach (var (name, pool) in new[] { (Signs, "Signposting"), (Players, "MultiplayerSignposting"), (Heart, "Heartbreak_Signposting"),
            (Flames, "Challenge_Difficulty") }) _banners.PrepareSkeletalAnim(name, "UI/InGame/" + pool);
        _banners.Preload();
        _players = [Introduce(sheet, "Odo", ""), Introduce(sheet, "Low Tide Lothar", "Salt and Varnish")];
        host.At(FramePhase.Input, Play);
    }

    /// <summary>
    /// The panel starts hidden; it is made once here and handed over again whenever Versus comes
    /// round.
    /// </summary>
    private static SceneObject Introduce(Transform sheet, string name, string clan)
    {
        var player = Assets.LoadNow<Template>("Battle/Hud/RaceIntroPlayerUi").Result!.Instantiate<RaceIntroPlayerUi>(sheet);
        player.Setup(name, clan, "", false);
        player.Object.ActiveSelf = false;
        return player.Object;
    }

    private void Play()
    {
        // Runs before the early return, so that a banner on screen keeps moving during the pause.
        _banners.UpdateSkeletalAnims();
        if (Clock.Time < _shownAt + Pause || PoolManager.Instance!.IsPreloadingDone() == false) return;
        _shownAt = Clock.Time;
        // The counter only grows and the remainder wraps it: after the twelfth entry, 12 % 12
        // starts again at 0. Visit relies on it being above 0 once a banner was started.
        var (name, prefix, texts) = Order[_next++ % Order.Length];
        // Versus hangs the two panels on Player1_info and Player2_info, counted from 1. Countdown
        // fills its slots with a fixed 3 and stays 0.6 seconds instead of 1.6.
        _banners.DisplayLevelTriggerSkeletalAnim(name, "", prefix, new AnimationParams
        {
            DisplayDuration = prefix == "Countdown" ? 0.6f : 1.6f, AttachedTexts = [.. texts], WorldPosition = new Vector3(100, 1200, 0),
            AttachedObjects = prefix == "Versus"
                ? [.. _players.Select(static (player, i) => new AttachedObjectParams { BoneId = $"Player{i + 1}_info", SceneObject = player })] : null,
            Slots = prefix == "Countdown" ? new() { ["Counter01"] = "3", ["Counter01_Echo"] = "3" } : null,
        });
    }

    public void Visit(Visitor visitor)
    {
        // Taken as the empty screen, so no banner may be visible yet.
        var picture = visitor.Look();
        visitor.Until(() => _next > 0, "the first banner comes", 3000);
        visitor.Wait(45);
        visitor.Expect(picture.Difference(visitor.Look(), new Rect(100, 500, 560, 400)) > 0.05f, "a banner is seen");
        // A banner is displayed for 1.6 of the 2.5 seconds between two starts, which leaves about
        // 0.9 for it to vanish before the next one covers the area.
        visitor.Until(() => picture.Difference(visitor.Look(), new Rect(100, 500, 560, 400)) < 0.01f, "it has gone", 600);
    }
}
