using Game.Battle;
using Game.Floor;
using static Game.Client.LevelSkeletalAnimations;

namespace Game.Client;

/// Announces the rooms that are worth it: the first one, and those with a boss.
public sealed class RoomSequence : CanvasSequence
{
    private const string Banner = "Signposting";
    private const int SmallestText = 30;

    [Authored] private float _duration = 1.2f;      // seconds
    [Authored] private Vector2 _offset;

    public override void Preload(LevelSkeletalAnimations animations)
    {
        base.Preload(animations);
        animations.PrepareSkeletalAnim(Banner, "UI/InGame/Signposting");
    }

    /// It goes by itself, or when the fight begins.
    protected override void SetStateRunning(int sequence)
    {
        if (sequence > 0) _animations.Hasten();
        else if (ClientLevelScene.FindCurrentClientScene()?.GameMode is GameModePlacementRpg run) Announce(run);
    }

    private void Announce(GameModePlacementRpg run)
    {
        var boss = run.GetCurrentEnemyLayout()?.BossName;
        GlobalAudioHandler.Instance?.SetLevelType(boss is null ? GlobalAudioHandler.LevelType.st_leveltype_regular : GlobalAudioHandler.LevelType.st_leveltype_boss);
        if (boss is not null)
        {
            GlobalAudioHandler.Instance?.HandleTitleAudio("st_stinger_level_wave_boss");
            Show("BossBattle", Text("BannerText", new LocalizedKey(boss), 100), Text("Below", LocalizationEntries.ANIM_BOSS_BATTLE, 44));
        }
        else if (run.CurrentRoomIndex == 0)
        {
            GlobalAudioHandler.Instance?.HandleTitleAudio("st_stinger_level_start_prepare");
            Show("Prepare", Text("PrepareForBattle", LocalizationEntries.ANIM_PREPARE_BATTLE, 100));
        }
    }

    protected override void SetStateStopped() { }

    private void Show(string prefix, params AttachedTextParams[] texts) =>
        _animations.DisplayLevelTriggerSkeletalAnim(Banner, "", prefix, new AnimationParams { DisplayDuration = _duration, Offset = _offset, AttachedTexts = [.. texts] });

    private static AttachedTextParams Text(string place, LocalizedKey key, float size) =>
        new() { BoneId = place, SlotId = place, LocalizedKey = key, FontSizeMin = SmallestText, FontSizeMax = size, RectSize = new Vector2(500, 160) };
}
