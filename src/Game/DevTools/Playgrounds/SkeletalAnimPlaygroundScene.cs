using Engine.Ui;

namespace Game.DevTools;

/// Banners of battles, one with each press of the space bar.
public sealed class SkeletalAnimPlaygroundScene : SceneRoot
{
    private static readonly Vector2 TextSize = new(550, 160);      // logical units

    private readonly List<LocalizedTextLabel> _localizedTextPool = [];
    private LevelSkeletalAnimations _animations = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        var sheet = Canvas.Create("Banners").Transform;
        for (int i = 0; i < 3; i++) _localizedTextPool.Add(GameKit.Text(sheet));
        _animations = new LevelSkeletalAnimations(sheet.AddRect("Banner").Fill(), new EffectPool(Transform), _localizedTextPool);
    }

    protected override void Update()
    {
        if (Host.Input.WasPressed(Key.Space)) OnRestartClick();
    }

    public void OnRestartClick() => _animations.DisplayLevelTriggerSkeletalAnim("Signposting", "", "Wave", new LevelSkeletalAnimations.AnimationParams
    {
        DisplayDuration = 5,
        AttachedTexts =
        [
            new() { BoneId = "Wave", SlotId = "Wave", LocalizedKey = LocalizationEntries.UI_WAVE_NUMBER, FontColor = Color.White, FontSizeMin = 30, FontSizeMax = 100, RectSize = TextSize },
        ],
    });
}
