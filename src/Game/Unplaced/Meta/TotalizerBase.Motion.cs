/*
 * Moves the totalizer: the counted object's picture blinks while points arrive, and the collect
 * button hops while a chest waits. SetProgress starts the blinking, and ShowReward switches the
 * hopping through CollectChestEnable. The button's loop and the flash across it are kept in _seq
 * and _shine, so that they start and stop together.
 */
using Engine.Ui;
using Game.Client;
using Game.Ui;

namespace Game.Meta;

public abstract partial class TotalizerBase
{
    private const float ChestAnimDuration = 0.8f;      // seconds
    [Authored] private protected AsyncImageLoader _objectiveImage = null!;
    [Authored] private protected Image _progressBar = null!;
    [Authored] private protected Label _progressBarText = null!, _indexText = null!;
    [Authored] private protected ScalingButton? _collectRewardButton;
    [Authored] private protected CardSpriteSettings? _cardSettings;
    [Authored] private protected CardBasic? _rewardCard;
    [Authored] private protected Label? _tapToCollectText;
    [Authored] private protected Curve? _collectChestPositionCurve, _collectChestScaleCurve;
    [Authored] private protected UiRect? _flashTransform;
    [Authored] private protected Transform _flyingObjectsTarget = null!;
    private Material? _material;
    private Sequence? _seq, _shine;
    /// <summary>
    /// Rises from 0 to 1 at half time and falls back to 0, so a tween eased by it ends where it
    /// began.
    /// </summary>
    private static readonly Curve Hop = new(new Keyframe(0, 0, 0, 4), new Keyframe(0.5f, 1, 0, 0), new Keyframe(1, 0, -4, 0));

    /// <summary>
    /// The alpha is the strength of the white. Without a material nothing happens.
    /// </summary>
    private void SetWhite(float share) => _material?.Set("color", Color.White.WithAlpha(share));

    /// Once for each point that may arrive meanwhile.
    private void ObjectiveImageBlinking(float duration)
    {
        var picture = _objectiveImage.Transform;
        // Points may arrive during a blink. The old one is stopped and the size reset, or the new
        // one would start from a picture half grown.
        Tweens.Kill(picture);
        picture.LocalScale = Vector3.One;
        var cycle = Tweens.Sequence();
        cycle.Append(picture.ScaleTo(1.2f, 0.05f));
        // Starts before the growing ends, so that white and size peak almost together.
        cycle.Insert(0.03f, Tweens.Value(0, 0.7f, 0.04f, SetWhite));
        cycle.AppendPause(0.05f);
        cycle.Append(picture.ScaleTo(1, 0.05f));
        cycle.Insert(cycle.Seconds - 0.03f, Tweens.Value(0.7f, 0, 0.04f, SetWhite));
        cycle.AppendPause(0.05f);
        // Rounded up to whole cycles, so that it lasts at least the duration and ends at normal
        // size without white. With cycles of 0.25 seconds, 0.7 seconds would take 3. The target is
        // what the Kill above finds it by.
        cycle.SetLoops((int)MathF.Ceiling(duration / cycle.Seconds)).SetTarget(picture);
    }

    private void CollectChestEnable(bool isEnabled, bool isAnimated)
    {
        EnableCollectButton(isEnabled);
        _indexText.Object.ActiveSelf = false;
        if (!isEnabled || !isAnimated || _collectRewardButton is not { } button)
        {
            // Rewinding puts the button back to where the loop began, instead of leaving it in
            // mid-hop.
            _seq?.Rewind();
            _shine?.Kill();
            (_seq, _shine) = (null, null);
            _flashTransform?.Object.ActiveSelf = false;
            return;
        }
        // Refreshes come often, and a loop that runs is left alone. A second one would take the
        // lifted position as its base.
        if (_seq is { IsDone: false }) return;

        _seq = Tweens.Sequence();
        _seq.Append((button.ScaledRoot?.Transform ?? button.Transform).ShakeTurn(new Vector3(0, 0, 5.2359877f), 0.25f, rate: 150, randomness: 1.5f));
        _seq.Append(Eased(button.Transform.ScaleTo(new Vector3(button.Transform.LocalScale.X, 1.35f, 1), ChestAnimDuration), _collectChestScaleCurve));
        // The shake takes 0.25 seconds, so this lift begins together with the stretch, and both
        // end at 1.05.
        _seq.Insert(0.25f, Eased(button.Transform.MoveLocalTo(button.Transform.LocalPosition + new Vector3(0, 65, 0), ChestAnimDuration),
            _collectChestPositionCurve));
        // Drawn once for each sequence, so its loops all pause equally long.
        _seq.AppendPause(Rng.Range(1.9f, 2.4f));
        _seq.SetLoops(-1).SetTarget(button);
        Shine();
    }

    /// Out and back, unless the curve was authored otherwise.
    private static Tween Eased(Tween tween, Curve? curve) => curve is null ? tween.SetEase(Hop) : tween.SetEase(curve);

    private void Shine()
    {
        if (_flashTransform is not { } shine) return;
        shine.LocalPosition = new Vector3(-200, 0, 0);
        shine.Object.ActiveSelf = true;
        _shine = Tweens.Sequence();
        _shine.Append(shine.MoveLocalTo(new Vector3(1400, 0, 0), 2).SetEase(Ease.Linear));
        // Fades from 0.65 to 1.25 seconds, so the flash is gone before its run of 2 seconds is
        // over.
        if (shine.Object.Get<Image>() is { } image) _shine.Insert(0.65f, image.FadeTo(0, 0.6f));
        _shine.AppendPause(Rng.Range(0.2f, 0.4f));
        _shine.SetLoops(-1).SetTarget(shine);
    }
}
