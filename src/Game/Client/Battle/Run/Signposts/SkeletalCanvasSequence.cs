/*
 * Plays a skeletal animation whose name, offset, duration and texts are authored. OnCreated makes
 * the id that preparing, showing and stopping share, so it must have run before Preload. The first
 * signal after Play ends the banner.
 */
using Game.Floor;
using static Game.Client.LevelSkeletalAnimations;

namespace Game.Client;

/// A banner with texts of its author's choice.
public sealed class SkeletalCanvasSequence : CanvasSequence
{
    [Authored]
    public sealed class TextElement
    {
        public string BoneId = "", SlotId = "";
        public LocalizedKey Text = LocalizedKey.Empty;
        public int FontSizeMin = 30, FontSizeMax = 160;
        public Color Color = Color.White;
        public Vector2Int RectSize = new(550, 160);
    }

    /// <summary>
    /// The bound is exclusive: endings run from 0 to 999,998, which makes a clash between two
    /// banners unlikely, not impossible.
    /// </summary>
    private const int ManyIds = 999_999;

    [Authored] private string _poolId = "", _animationNamePrefix = "";
    [Authored] private bool _setDuration;
    /// <summary>
    /// Counts only with _setDuration; otherwise 0 is passed on.
    /// </summary>
    [Authored] private float _duration;      // seconds
    [Authored] private Vector2 _offset;
    [Authored] private TextElement[] _customText = [];

    private AnimationParams? _animParams;
    private string _animNameId = "";

    /// Several banners of one template get on with each other.
    protected override void OnCreated() => _animNameId = Object.Name + Random.Shared.Next(ManyIds);

    public override void Preload(LevelSkeletalAnimations animations)
    {
        base.Preload(animations);
        // Prepared under the banner's own id and not under _poolId, because showing asks for it by
        // that id.
        animations.PrepareSkeletalAnim(_animNameId, _poolId);
    }

    protected override void SetStateRunning(int sequence)
    {
        if (sequence > 0)
        {
            SetStateStopped();
            return;
        }
        // Built at the first start and kept, so later changes to the authored fields don't reach
        // it.
        _animParams ??= new AnimationParams
        {
            DisplayDuration = _setDuration ? _duration : 0, Offset = _offset,
            AttachedTexts =
            [
                .. _customText.Select(text => new AttachedTextParams
                {
                    BoneId = text.BoneId, SlotId = text.SlotId, LocalizedKey = text.Text, FontSizeMin = text.FontSizeMin, FontSizeMax = text.FontSizeMax,
                    FontColor = text.Color, RectSize = new Vector2(text.RectSize.X, text.RectSize.Y),
                }),
            ],
        };
        // The id stands here twice: as the skeleton that was prepared, and as the name by which
        // SetStateStopped ends it.
        _animations.DisplayLevelTriggerSkeletalAnim(_animNameId, _animNameId, _animationNamePrefix, _animParams);
    }

    protected override void SetStateStopped() => _animations.StopLevelTriggerSkeletalAnim(_animNameId);
}
