using Engine.Ui;
using static Game.Client.LevelSkeletalAnimations;

namespace Game.DevTools;

/// The banner that announces waves, one with each press of the button or the space bar.
public sealed class SkeletalAnimPlaygroundScene : SceneRoot
{
    private const string Signs = "Signposting";

    private LevelSkeletalAnimations _animations = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        var sheet = Canvas.Create("Banners", scene: Scene).Transform;
        var words = GameKit.Text(sheet, 60);
        words.Object.ActiveSelf = false;
        _animations = new LevelSkeletalAnimations(sheet.AddRect("Banner").Fill(), new EffectPool(Transform), [words]);
        _animations.PrepareSkeletalAnim(Signs, "UI/InGame/Signposting");
        _animations.Preload();
        GameKit.Button(sheet, "go", LocalizationEntries.UI_SHOW_ME, OnRestartClick).Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 40), new Vector2(340, 130));
    }

    protected override void Update()
    {
        _animations.UpdateSkeletalAnims();
        if (Host.Input.WasPressed(Key.Space)) OnRestartClick();
    }

    public void OnRestartClick() => _animations.DisplayLevelTriggerSkeletalAnim(Signs, "", "Wave", new AnimationParams
    {
        DisplayDuration = 5,
        AttachedTexts = [new() { BoneId = "Wave", SlotId = "Wave", LocalizedKey = LocalizationEntries.ANIM_WAVE, FontSizeMin = 30, FontSizeMax = 100, RectSize = new Vector2(550, 160) }],
    });
}
