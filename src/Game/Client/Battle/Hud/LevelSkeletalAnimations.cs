/*
 * Defines what a caller can say about a banner and the texts attached to it. AnimationParams may
 * carry a list of AttachedTextParams, and both are plain data that the caller fills in. The label
 * list from the constructor is kept by reference, so it stays shared with whoever passed it.
 */
namespace Game.Client;

/// Banners over the battle whose parts move.
public sealed partial class LevelSkeletalAnimations(UiRect? animsRect, EffectPool effectPool, List<LocalizedTextLabel> localizedTextsPool)
{
    private readonly UiRect? _animsRect = animsRect;
    private readonly EffectPool _effectPool = effectPool;
    private readonly List<LocalizedTextLabel> _localizedTextsPool = localizedTextsPool;

    public void Preload() { }
    public void UpdateSkeletalAnims() { }

    /// What a caller asks of a banner.
    public sealed class AnimationParams
    {
        public Dictionary<string, string>? Slots;      // to attachments
        public float DisplayDuration;      // seconds
        /// <summary>
        /// Null means that the caller did not say, which can be told apart from false.
        /// </summary>
        public bool? PersistAfterPlaying;
        public bool ResetAnimationStateAfterPlaying;
        public List<AttachedTextParams>? AttachedTexts;
        public Action? OnAnimationEndFn;
        public Vector3 WorldPosition, Offset;
    }

    public sealed class AttachedTextParams
    {
        /// <summary>
        /// Empty rather than null until the caller names them.
        /// </summary>
        public string BoneId = "", SlotId = "";
        public LocalizedKey? LocalizedKey;
        /// <summary>
        /// Sizes, colour, rectangle and offset start at their zero values, so a caller has to set
        /// those it needs.
        /// </summary>
        public float FontSizeMin, FontSizeMax;
        public Color FontColor;
        public Vector2 RectSize;
        /// <summary>
        /// On unless the caller turns it off, unlike the flags of the banner itself.
        /// </summary>
        public bool ApplySlotOffset = true;
        public Vector3 Offset;
    }

    public void DisplayLevelTriggerSkeletalAnim(string skeletalName, string id, string animPrefix, AnimationParams param) { }
    public void UpdateLevelTriggerSkeletalAnim(string id, string animationName, AnimationParams p) { }
    public void StopLevelTriggerSkeletalAnim(string id) { }
    public void StopAll() { }
}
