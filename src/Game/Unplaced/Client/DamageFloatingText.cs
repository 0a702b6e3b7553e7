/*
 * Animates a single floating number or text, with its colours and curves taken from an
 * IngameUiAnimationSetup. Setup must come before Display, which picks colour, animation, place and
 * time and leaves the label hidden. Update counts _displayTimer down, lets Move evaluate the
 * curves once any delay is over, and deactivates the object at the end. The overload for text also
 * activates the object and has no delay.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// One number that jumps up and goes. It stands alone: battles show theirs through the floating texts of the interface.
public sealed class DamageFloatingText : Component
{
    private const float Above = 60, JitterStep = 5;      // logical units
    private const int JitterSteps = 5;
    private const float LongestDelay = 0.35f;            // seconds

    private static readonly FloatingTextAnim _def = new();

    /// <summary>
    /// The fallback stands in for single curves that the current animation has not enabled; both
    /// start as the shared plain animation.
    /// </summary>
    private FloatingTextAnim _currentAnim = _def, _fallbackAnim = _def;
    private float _displayTimer, _speed = 1;
    private Vector3 _position;
    private Color _color;
    private IngameUiAnimationSetup _setup = null!;
    private UiRect? _rectTransform;
    private Label? _textLabel;

    public UiRect RectTransformCache => _rectTransform ??= Rect;
    public Label TextLabel => _textLabel ??= Get<Label>()!;

    public void Setup(IngameUiAnimationSetup setup) => _setup = setup;

    public void Display(Vector2 position, int value, CharacterGo.UiOwnerAttitude uiOwnerAttitude, CharacterGo.DamageTextType dtt)
    {
        (_color, _currentAnim, _fallbackAnim) = dtt switch
        {
            CharacterGo.DamageTextType.Damage =>
                (uiOwnerAttitude == CharacterGo.UiOwnerAttitude.Hostile ? _setup.EnemyDamageColor : _setup.HeroDamageColor, _setup.NormalAnim, _def),
            CharacterGo.DamageTextType.Healing => (_setup.HealingColor, _setup.NormalAnim, _def),
            CharacterGo.DamageTextType.CritDamage => (_setup.CriticalDamageColor, _setup.SpecialAnim, _setup.NormalAnim),
            CharacterGo.DamageTextType.CritHeal => (_setup.CriticalHealColor, _setup.SpecialAnim, _setup.NormalAnim),
            CharacterGo.DamageTextType.PassiveBonusHealing => (_setup.PassiveBonusHealingColor, _setup.SpecialAnim, _setup.NormalAnim),
            _ => throw new ArgumentOutOfRangeException(nameof(dtt), dtt, "No number has such a reason."),
        };
        // Scatters numbers over a coarse grid so that they overlap less. A chance of 2.5 is
        // floored to 2 and moves the number by 10 units; -2.5 is floored to -3 and moves it by
        // -15.
        var chance = Rng.InsideUnitCircle * JitterSteps;
        _position = new Vector3(position.X + MathF.Floor(chance.X) * JitterStep, position.Y + Above + MathF.Floor(chance.Y) * JitterStep, 0);
        // The random extra time is a delay at the start: with a duration of 1 and 0.2 extra, the
        // label stays hidden until the timer has fallen from 1.2 to 1.
        _displayTimer = _currentAnim.Duration + Rng.Range(0, LongestDelay);
        // Only the resting place during the delay; Move later sets the position from _position,
        // which includes the height and scatter.
        RectTransformCache.LocalPosition = position;
        // Critical damage gets an exclamation mark, as in "120!"; critical healing does not.
        Show(dtt == CharacterGo.DamageTextType.CritDamage ? $"{value}!" : StringTools.IntegerToNewString(value));
    }

    public void Display(Vector3 position, string text, bool special)
    {
        (_color, _currentAnim, _fallbackAnim) =
            special ? (_setup.CriticalDamageColor, _setup.SpecialAnim, _def) : (_setup.EnemyDamageColor, _setup.NormalAnim, _def);
        // The position is set in world space and then read back as a local one, because Move works
        // in local space.
        RectTransformCache.Position = position;
        (_position, _displayTimer) = (RectTransformCache.LocalPosition, _currentAnim.Duration);
        Show(text);
        Object.ActiveSelf = true;
    }

    private void Show(string text)
    {
        (TextLabel.Color, TextLabel.Text, TextLabel.Enabled) = (_color, text, false);
        // Changes the pace of both delay and movement: an animation of 1 second takes from about
        // 0.83 to 1.11 seconds.
        _speed = Rng.Range(0.9f, 1.2f);
    }

    protected override void Update()
    {
        // The timer runs backwards, so the share is turned round: with a duration of 1, a timer of
        // 0.25 gives t = 0.75. While the timer exceeds the duration, the label stays hidden.
        if (_displayTimer <= _currentAnim.Duration) Move((_currentAnim.Duration - _displayTimer) / _currentAnim.Duration);
        _displayTimer -= Clock.Delta * _speed;
        if (_displayTimer <= 0) Object.ActiveSelf = false;
    }

    private void Move(float t)
    {
        TextLabel.Enabled = true;
        RectTransformCache.LocalPosition = _position + new Vector3(EvalPosX(t), EvalPosY(t), 0);
        RectTransformCache.LocalAngles = new Vector3(0, EvalRotY(t), 0);
        // ColorLerp blends from the chosen colour at 0 to white at 1 and is clamped; alpha comes
        // from its own curve.
        TextLabel.Color = Color.Lerp(_color, Color.White, Maths.Clamp01(EvalColor(t))).WithAlpha(EvalAlpha(t));
        RectTransformCache.LocalScale = Vector3.One * EvalScale(t);
    }

    /// <summary>
    /// Chosen for each curve by itself, so a critical hit can have its own scale and still take its
    /// path from NormalAnim. The fallback is evaluated whether it is enabled or not.
    /// </summary>
    private static float Eval(AnimationCurveEx current, AnimationCurveEx fallback, float t) => (current.Enabled ? current : fallback).Evaluate(t);

    public float EvalPosX(float t) => Eval(_currentAnim.PositionX, _fallbackAnim.PositionX, t);
    public float EvalPosY(float t) => Eval(_currentAnim.PositionY, _fallbackAnim.PositionY, t);
    public float EvalRotY(float t) => Eval(_currentAnim.RotationY, _fallbackAnim.RotationY, t);
    public float EvalColor(float t) => Eval(_currentAnim.ColorLerp, _fallbackAnim.ColorLerp, t);
    public float EvalAlpha(float t) => Eval(_currentAnim.AlphaAnim, _fallbackAnim.AlphaAnim, t);
    public float EvalScale(float t) => Eval(_currentAnim.ScaleAnim, _fallbackAnim.ScaleAnim, t);
}

/// The movement of a damage number, over the share of its duration.
[Authored]
public sealed class FloatingTextAnim
{
    public float Duration = 1;      // seconds
    public AnimationCurveEx ScaleAnim = new(), AlphaAnim = new(), PositionX = new(), PositionY = new(), RotationY = new(), ColorLerp = new();
}

/// The colours and movements of damage numbers.
public sealed class IngameUiAnimationSetup : Component
{
    public Color EnemyDamageColor, HeroDamageColor, HealingColor, CriticalDamageColor, CriticalHealColor, PassiveBonusHealingColor;
    public FloatingTextAnim NormalAnim = new(), SpecialAnim = new();
}
