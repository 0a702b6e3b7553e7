/*
 * Shows health, armour and special charge over a character. CreateFor makes the bar where pictures
 * can be decoded, and Setup must follow, as updates are ignored until then. UpdateProgress works
 * out from the numbers which bars are seen and hands the values on, while Update pulses the ready
 * glow. Visibility is passed on before values, because a hidden bar stores a value without drawing
 * it.
 */
using Game.Battle;

namespace Game.Client;

/// Hit points, armour and charge over a character's head, and what ails it.
public sealed partial class HealthBar : Component
{
    /// <summary>
    /// Short and Long change only the width, Large the whole bar. Setup looks the kind up here and
    /// throws on one that has no entry.
    /// </summary>
    private static readonly Dictionary<CharacterDef.HealthBarKind, Vector3> _healthBarScaleMap = new()
    {
        [CharacterDef.HealthBarKind.Short] = new(0.7f, 1, 1), [CharacterDef.HealthBarKind.Normal] = Vector3.One,
        [CharacterDef.HealthBarKind.Long] = new(1.4f, 1, 1), [CharacterDef.HealthBarKind.Large] = new(3, 3, 3),
    };

    [Authored] private HealthProgressFlashBar _healthProgress = null!, _armorProgress = null!;
    [Authored] private HealthProgressBar _specialProgress = null!;      // the special ability's charge, or the wind-up of an attack
    [Authored] private SpriteRenderer? _specialReadyGlow, _bossCrownRenderer;
    [Authored] private Transform _scaledObjectsParent = null!;

    // Side effects
    [Authored] private SceneObject? _sideEffectsParent;
    [Authored] private List<SpriteRenderer> _sideEffectIcons = [];
    private readonly List<string> _sideEffectAddresses = [];
    private CombatMaths.SideEffectId _shownSideEffects;

    private HealthBarConfig _config = new();
    private bool _hasBeenSetup;
    private TimelineAnim? _specialReadyGlowAnim;

    // Who wants what to be seen
    private bool _globalVisibleFlag = true, _healthProgressVisibleFlag = true, _armorProgressVisibleFlag = true, _readyGlowVisibleFlag;

    // Place over the character
    private Vector3 _prefabOffset, _baseOffset, _currentSizeBasedOffset, _currentOffset, _offsetAddition;
    private float _offsetMultiplier = 1;

    /// None where nothing is drawn.
    public static HealthBar? CreateFor(Transform character) =>
        character.Object.Host.TryPart<IPictureDecoder>(out _)
            ? Engine.Assets.LoadNow<Template>("Battle/HealthBar").Result?.Instantiate<HealthBar>(character) : null;

    /// <summary>
    /// Taken before Setup first moves the bar, so each later Setup starts from the template's place
    /// and not from the last offset.
    /// </summary>
    protected override void OnCreated() => _prefabOffset = Transform.LocalPosition;

    public void Setup(HealthBarConfig config)
    {
        _config = config;
        _healthProgressVisibleFlag = config.healthProgressStartsEnabled;
        _healthProgress.Setup(config.healthBar, config);
        _specialProgress.Setup(config.specialBar, config);
        _armorProgress.Setup(config.armorBar, config);
        if (config.enableReadyGlow)
        {
            // Made once and only restarted afterwards, since a revival runs Setup again.
            _specialReadyGlowAnim ??= CreateReadyGlowAnim();
            _specialReadyGlowAnim.Start();
        }
        _scaledObjectsParent.LocalScale = _healthBarScaleMap[config.size];
        // The scale applies to the template's place too: a height of 50, offsetY 10 and scale 2
        // give 120.
        _baseOffset = (_prefabOffset + new Vector3(0, config.offsetY, 0)) * config.positionScale;
        SetOffsetMultiplierAndAddition(1, Vector3.Zero);
        // Must be set before SetAttackProgressBar, which otherwise returns at once. The visibility
        // goes between them, so that the empty charge is really drawn.
        _hasBeenSetup = true;
        PropagateVisibility();
        SetAttackProgressBar(0);
    }

    private static TimelineAnim CreateReadyGlowAnim()
    {
        var pulse = new TimelineAnim(loop: true);
        // Update reads channel 0 as width and channel 1 as height. Both are back at 1 on the last
        // key, so the loop closes without a jump.
        foreach (var (channel, widest) in new[] { (0, 1.08f), (1, 1.4f) })
        {
            pulse.AddKey(channel, 0, 1, Easing.CubicEaseInOut);
            pulse.AddKey(channel, 0.8f, widest, Easing.CubicEaseInOut);
            pulse.AddKey(channel, 1.6f, 1, Easing.CubicEaseInOut);
        }
        return pulse;
    }

    /// The character lives again.
    public void ResetRevive()
    {
        // Death lowers this flag and UpdateProgress cannot raise it, so it is raised here before
        // Setup passes it on.
        _globalVisibleFlag = true;
        Setup(_config);
    }

    public void UpdateProgress(float currentHitpoints, float maxHitpoints, float currentArmor, float maxArmor)
    {
        if (!_hasBeenSetup) return;
        // Health once shown stays shown: a bar that starts hidden is hidden at 100 of 100, appears
        // at 99, and remains after healing back to 100. Armour shows it as well. `isAlive` can
        // only turn the global flag off, so a bar hidden by SetVisible stays hidden.
        bool hasArmor = maxArmor > 0, showsHealth = _healthProgressVisibleFlag || currentHitpoints < maxHitpoints || hasArmor,
            isAlive = _globalVisibleFlag && currentHitpoints > 0;
        if (showsHealth != _healthProgressVisibleFlag || hasArmor != _armorProgressVisibleFlag || isAlive != _globalVisibleFlag)
        {
            (_healthProgressVisibleFlag, _armorProgressVisibleFlag, _globalVisibleFlag) = (showsHealth, hasArmor, isAlive);
            PropagateVisibility();
        }
        _healthProgress.UpdateProgress(currentHitpoints, maxHitpoints);
        // Without armour the stored values are cleared, so armour gained later is compared with a
        // full bar and not with an old value.
        if (hasArmor) _armorProgress.UpdateProgress(currentArmor, maxArmor);
        else _armorProgress.ResetProgress();
    }

    /// From 0 to 1.
    public void SetAttackProgressBar(float progress)
    {
        if (_hasBeenSetup) _specialProgress.UpdateProgress(progress, 1);
    }

    protected override void Update()
    {
        if (!_hasBeenSetup || _specialReadyGlowAnim is not { } pulse || _specialReadyGlow is not { } glow || !glow.Object.ActiveSelf) return;
        pulse.Update();
        glow.Transform.LocalScale = new Vector3(pulse.GetValue(0), pulse.GetValue(1), 1);
    }
}
