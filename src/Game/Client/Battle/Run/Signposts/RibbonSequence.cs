/*
 * Lays a ribbon over the level. At step 0 it looks up the current run and its boss, and the
 * subclass's Announce picks animation and texts and hands them to Show. Later steps only hasten
 * what is playing.
 */
using Game.Battle;
using Game.Floor;
using static Game.Client.LevelSkeletalAnimations;

namespace Game.Client;

/// A ribbon whose words depend on the room.
public abstract class RibbonSequence : CanvasSequence
{
    private const string Banner = "Signposting";
    private const int SmallestText = 30;

    [Authored] private float _duration;      // seconds; 0: it stays
    [Authored] private Vector2 _offset;

    public override void Preload(LevelSkeletalAnimations animations)
    {
        base.Preload(animations);
        animations.PrepareSkeletalAnim(Banner, "UI/InGame/Signposting");
    }

    protected override void SetStateRunning(int sequence)
    {
        // In a scene without a placement RPG run nothing is announced. A layout without a boss
        // name, or no layout, passes null.
        if (sequence > 0) _animations.Hasten();
        else if (ClientLevelScene.FindCurrentClientScene()?.GameMode is GameModePlacementRpg run)
            Announce(run, run.GetCurrentEnemyLayout()?.BossName is { } boss ? new LocalizedKey(boss) : null);
    }

    protected abstract void Announce(GameModePlacementRpg run, LocalizedKey? boss);

    /// <summary>
    /// Stop leaves the ribbon to its duration or to Hasten.
    /// </summary>
    protected override void SetStateStopped() { }

    protected void Show(string prefix, params AttachedTextParams[] texts) =>
        _animations.DisplayLevelTriggerSkeletalAnim(Banner, "", prefix,
            new AnimationParams { DisplayDuration = _duration, Offset = _offset, AttachedTexts = [.. texts] });

    /// <summary>
    /// The place names both bone and slot, so the two must be called the same in the skeleton.
    /// </summary>
    protected static AttachedTextParams Text(string place, LocalizedKey key, float size) =>
        new() { BoneId = place, SlotId = place, LocalizedKey = key, FontSizeMin = SmallestText, FontSizeMax = size, RectSize = new Vector2(500, 160) };
}
