/*
 * Sets up a canvas with a banner player and three buttons: one replays the wave banner, the others
 * load and remove the banner of a pack. OnCreated prepares the animation under the name in Signs,
 * and OnRestartClick plays it by that same name. Update has to tick the animations every frame and
 * also takes the space bar. _pack holds the pack's banner while there is one and is null
 * otherwise.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using static Game.Client.LevelSkeletalAnimations;

namespace Game.DevTools;

/// The banner that announces waves, one with each press of the button or the space bar, and that of a pack in the shop.
public sealed class SkeletalAnimPlaygroundScene : SceneRoot
{
    private const string Signs = "Signposting";

    private LevelSkeletalAnimations _animations = null!;
    private Transform _sheet = null!;
    private SceneObject? _pack;

    protected override void OnCreated()
    {
        base.OnCreated();
        var sheet = _sheet = Canvas.Create("Banners", scene: Scene).Transform;
        // The list is needed: a bare query would make new labels each time it is walked, and the
        // loop below would hide others than the player gets. There are as many as OnRestartClick
        // attaches texts.
        var words = Enumerable.Range(0, 3).Select(_ => GameKit.Text(sheet, 60)).ToList();
        foreach (var text in words) text.Object.ActiveSelf = false;
        _animations = new LevelSkeletalAnimations(sheet.AddRect("Banner").Fill(), new EffectPool(Transform), words);
        _animations.PrepareSkeletalAnim(Signs, "UI/InGame/Signposting");
        _animations.Preload();
        GameKit.Button(sheet, "go", LocalizationEntries.UI_SHOW_ME, OnRestartClick).Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 40), new Vector2(340, 130));
        AddButton("Load a pack", -170, OnPlayVFXClick);
        AddButton("Unload it", 170, OnUnloadClick);
    }

    /// <summary>
    /// With x at -170 and 170 and a width of 320, the two buttons leave a gap of 20.
    /// </summary>
    private void AddButton(string caption, float x, Action clicked)
    {
        // No key is given, so the caption is written into the label afterwards.
        var button = GameKit.Button(_sheet, "neutral", null, clicked, 30);
        button.Rect.Place(new Vector2(0.5f, 0), new Vector2(x, 190), new Vector2(320, 110));
        button.Object.GetInChildren<LocalizedTextLabel>()!.SetNonLocalizedText(caption);
    }

    public void OnPlayVFXClick()
    {
        // Removes the banner of an earlier press, which _pack could no longer reach once it is
        // overwritten.
        OnUnloadClick();
        _pack = Engine.Assets.LoadNow<Template>("PackBanners/BasicProductPackBanner").Result?.Instantiate(_sheet);
    }

    public void OnUnloadClick()
    {
        _pack?.Destroy();
        // Forgotten at once, so that a second press doesn't destroy the same object again.
        _pack = null;
    }

    protected override void Update()
    {
        _animations.UpdateSkeletalAnims();
        if (Host.Input.WasPressed(Key.Space)) OnRestartClick();
    }

    public void OnRestartClick() => _animations.DisplayLevelTriggerSkeletalAnim(Signs, "", "Wave", new AnimationParams
    {
        DisplayDuration = 5,
        AttachedTexts =
        [
            new() { BoneId = "WavesIncoming", SlotId = "Waves", LocalizedKey = LocalizationEntries.ANIM_WAVES, FontSizeMin = 30, FontSizeMax = 100,
                RectSize = new Vector2(550, 160) },
            new() { BoneId = "WavesIncoming", SlotId = "Incoming", LocalizedKey = LocalizationEntries.EMPTY },
            new() { BoneId = "Wave", SlotId = "Wave", LocalizedKey = LocalizationEntries.ANIM_WAVE, FontSizeMin = 30, FontSizeMax = 100,
                RectSize = new Vector2(550, 160) },
        ],
    });
}
