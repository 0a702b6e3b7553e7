/*
 * Shows one hero's state on a portrait and lets the button be pressed when a press can do
 * something. SetHero binds the hero and its pictures; before that, Update does nothing. Update
 * then refreshes health and charge and hands over to ShowDead or ShowAlive, each of which has to
 * undo what the other set, such as tint, material and indicators. What a press does is decided
 * outside, through SetButtonCallback.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using static Game.Battle.CombatMaths;

namespace Game.Client;

/// One of the player's heroes in a battle in real time: its health, its special ability, and what troubles it. A press uses the ability.
public sealed partial class LevelHeroPortrait : Component
{
    /// <summary>
    /// Health below 0.25 starts the damage pulse and below 0.1 doubles its speed. The other two
    /// bound what a partly filled bar shows.
    /// </summary>
    private const float LowHealth = 0.25f, VeryLowHealth = 0.1f, LeastShown = 0.02f, MostShown = 0.98f;     // shares
    private const float FadeSpeed = 2, PulseSpeed = 1.2f, PulseSize = 0.1f;                                 // a second; share of the size
    private static readonly Color Dead = new Color32(76, 76, 76, 255), DeadPicture = new(0.5f, 0.5f, 0.5f);
    private static readonly Material Grey = new("Grey");

    [Authored] private AsyncImageLoader _portrait = null!;
    [Authored] private AsyncImageLoader? _portraitBW;      // the ability's card, which fills up
    [Authored] private Image _damageIndicator = null!, _chargeIndicator = null!, _diedIndicator = null!, _blockedIndicator = null!;
    [Authored] private Image _healthFront = null!, _healthBack = null!, _chargeFront = null!, _chargeBack = null!;
    [Authored] private Label? _resurrectTokensLeft, _specialAbilityNameText;
    [Authored] private UiRect? _resurrectTokensUi, _chargeEdgeGlow;
    [Authored] private Image? _chargeEdgeGlowImage;
    [Authored] private SceneObject _sideEffectBg = null!;
    [Authored] private Image _sideEffectIcon = null!;
    [Authored] private ButtonBase _button = null!;

    private CharacterGo? _hero;
    private float _damageIndicatorTimer, _chargeIndicatorFade;
    private readonly List<string> _sideEffectAddresses = [];
    /// <summary>
    /// The icon last asked for. It is kept when the effects end, so the same effect coming back
    /// needs no new load.
    /// </summary>
    private string _sideEffectAddress = "";

    public CharacterGo? Hero => _hero;
    /// <summary>
    /// Adds to the listeners already there; call ClearButtonCallbacks first to replace them.
    /// </summary>
    public void SetButtonCallback(Action handler) => _button.OnClick.AddListener(handler);
    public void ClearButtonCallbacks() => _button.OnClick.RemoveAllListeners();

    /// <summary>
    /// The picture stays off until SetHero has a sprite for it.
    /// </summary>
    protected override void OnCreated() => _chargeIndicator.Enabled = _diedIndicator.Enabled = _portrait.Image!.Enabled = false;

    public void SetHero(CharacterGo hero)
    {
        _hero = hero;
        var asset = NewCharacterAssets.Instance?.GetCharacterAsset(hero.TypeId, false);
        bool showsPower = Rozaru.SaveGame.Get()?.Load().Dev?.ShowOnlyHeroPowerIcon == true;
        _portrait.SetStaticSprite(showsPower ? asset?.SpecialAbilityCard : asset?.GetCharacterPortrait(hero.VisualVariant, false));
        _portraitBW?.SetStaticSprite(asset?.SpecialAbilityCard);
        _portrait.Image!.Enabled = true;
        if (_specialAbilityNameText is { } name) name.Text = asset?.LocalizedUltimatePowerName.GetLocalizedString() ?? "";
        // The token display is left alone only for a hero that can resurrect; without a game mode
        // or resurrections it is hidden.
        if (Resurrections?.CharacterCanResurrect(hero) == true) return;
        if (_resurrectTokensUi is { } tokens) tokens.Object.ActiveSelf = false;
        if (_resurrectTokensLeft is { } count) count.Object.ActiveSelf = false;
    }

    /// <summary>
    /// Null without a hero, a game mode or resurrections in that mode; callers take null to mean
    /// that nobody can be revived.
    /// </summary>
    private Resurrections? Resurrections => _hero?.LevelScene.GameMode?.Resurrections;

    /// What is nearly empty or nearly full never looks quite so.
    public static void SetProgressBar(float pct, Image front, Image back)
    {
        float width = ((UiRect)front.Transform.Parent!).Width;
        float share = pct <= 0 ? 0 : pct >= 1 ? 1 : MathTools.Remap(pct, 0, 1, LeastShown, MostShown);
        // SizeDelta.X holds the missing width as a negative number: half of a bar 200 wide gives
        // -100, a full one 0.
        front.Rect.SizeDelta = front.Rect.SizeDelta with { X = -(width - width * share) };
    }

    /// <summary>
    /// The two fills add up to 1, so back covers just what front leaves free.
    /// </summary>
    public static void SetProgressFilled(float pct, Image front, Image back) => (front.Fill, back.Fill) = (pct, 1 - pct);

    protected override void Update()
    {
        if (_hero is not { } hero || !hero.Exists()) return;
        SetProgressBar(hero.HealthNormalised, _healthFront, _healthBack);
        // With an ability card the charge is shown by the card's fill in ShowCharge, so the bar is
        // driven only without one.
        if (_portraitBW is null) SetProgressBar(hero.GetSpecialCharger().ChargeNormalized, _chargeFront, _chargeBack);
        if (hero.IsDead()) ShowDead(hero);
        else ShowAlive(hero);
    }

    private void Tint(Color color) => _portrait.Image!.Color = _healthBack.Color = _chargeFront.Color = _chargeBack.Color = color;

    private void ShowAbilityName(bool isShown)
    {
        if (_specialAbilityNameText?.Transform.Parent is { } plate) plate.Object.ActiveSelf = isShown;
    }

    private void ShowDead(CharacterGo hero)
    {
        // Portrait filled to 1 and card to 0: the ability card vanishes from a dead hero.
        if (_portraitBW?.Image is { } card) SetProgressFilled(1, _portrait.Image!, card);
        // Tint also colours the portrait, so the picture's own lighter grey has to be set after
        // it.
        Tint(Dead);
        (_portrait.Image!.Material, _portrait.Image.Color) = (Grey, DeadPicture);
        _damageIndicator.Enabled = _blockedIndicator.Enabled = _chargeIndicator.Enabled = _sideEffectBg.ActiveSelf = false;
        ShowAbilityName(false);
        if (_chargeEdgeGlow is { } glow) glow.Object.ActiveSelf = false;

        var resurrections = Resurrections;
        _diedIndicator.Enabled = true;
        _diedIndicator.Object.ActiveSelf = resurrections is not null;
        // Empties as the revival proceeds: progress 0.75 leaves a quarter. With no resurrections
        // it would be full, but its object is off.
        _diedIndicator.Fill = 1 - (resurrections?.GetResurrectProgress(hero.SyncedObjectId) ?? 0);
        // A dead hero's button stays usable where the mode has resurrections, so that a press can
        // ask for a revival.
        SetCanPress(resurrections is not null);
    }

    private void ShowAlive(CharacterGo hero)
    {
        Tint(Color.White);
        // When portrait and card show the same sprite, the portrait turns grey so that the card's
        // fill stands out against it. Otherwise null takes off the grey that ShowDead put on.
        _portrait.Image!.Material = _portraitBW?.Image is { } shown && shown.Sprite == _portrait.Image.Sprite ? Grey : null;
        _diedIndicator.Enabled = false;
        if (_portraitBW?.Image is { } card) ShowCharge(hero, card);
        ShowDamage(hero.HealthNormalised);
        _blockedIndicator.Enabled = hero.SpecialAbility is { } ability && hero.AbilityIsBlocked(ability, true);
        ShowSideEffect(hero);
        ShowReady(hero.CanTriggerSpecialAbilityNow());
    }

    private void ShowCharge(CharacterGo hero, Image card)
    {
        // The card's fill follows the countdown for heroes that have one, and the charger's visual
        // charge for the others.
        float charge = hero.IsSpecialCountdown ? hero.SpecialCountdown : hero.GetSpecialCharger().VisualCharge;
        (card.Enabled, card.Fill) = (true, charge);
        ShowAbilityName(true);
        if (_chargeEdgeGlow is not { } glow) return;
        // Both anchors get the charge as height, which keeps the glow on the upper edge of the
        // fill. It fades in over the first tenth and out over the last twentieth: 0.05 and 0.975
        // both give alpha 0.5.
        glow.Object.ActiveSelf = true;
        (glow.AnchorMin, glow.AnchorMax) = (glow.AnchorMin with { Y = charge }, glow.AnchorMax with { Y = charge });
        if (_chargeEdgeGlowImage is { } image)
            image.Alpha = MathF.Min(MathTools.RemapClamped(charge, 0, 0.1f, 0, 1), MathTools.RemapClamped(charge, 0.95f, 1, 1, 0));
    }

    /// The lower the health, the faster the pulse.
    private void ShowDamage(float health)
    {
        _damageIndicator.Enabled = health < LowHealth;
        if (health >= LowHealth) return;
        // The speed goes into the timer and not into the sine, so the pulse doesn't jump when
        // health crosses 0.1. One pulse takes a second, or half a second below that. Unscaled time
        // keeps it independent of the game's speed.
        _damageIndicatorTimer += Clock.UnscaledDelta * (health < VeryLowHealth ? 2 : 1);
        // Swings between 113 and 188 of 255, so the warning never fades out completely while it is
        // on.
        _damageIndicator.Alpha = (int)(150.5f + 37.5f * MathF.Sin(MathF.Tau * _damageIndicatorTimer)) / 255f;
    }

    private void ShowSideEffect(CharacterGo hero)
    {
        var effects = hero.SideEffectComponent.DisplayedSideEffects;
        _sideEffectAddresses.Clear();
        if (effects != SideEffectId.None && Rozaru.SaveGame.Get()?.Load().Options?.HideSideEffectIconOnHeroPortrait != true)
            Globals.GetSideEffectIcons(effects, _sideEffectAddresses, true);
        _sideEffectBg.ActiveSelf = _sideEffectAddresses.Count > 0;
        // Only the first icon is shown, and it is loaded only when its address differs from the
        // last one.
        if (_sideEffectAddresses.Count == 0 || _sideEffectAddresses[0] == _sideEffectAddress) return;
        _sideEffectAddress = _sideEffectAddresses[0];
        var load = Engine.Assets.Load<Sprite>(_sideEffectAddress);
        load.Completed += _ =>
        {
            // By the time the load ends the icon may be destroyed or another effect may have taken
            // over, so a late result is dropped. The load is released either way.
            if (_sideEffectIcon.Exists() && load.Address == _sideEffectAddress) _sideEffectIcon.Sprite = load.Result;
            load.Release();
        };
    }

    private void ShowReady(bool isReady)
    {
        // Fades fully in or out in half a second; squaring it below makes the low end softer.
        _chargeIndicatorFade = Maths.Clamp01(_chargeIndicatorFade + (isReady ? FadeSpeed : -FadeSpeed) * Clock.Delta);
        _chargeIndicator.Enabled = isReady || _chargeIndicatorFade > 0.01f;
        _chargeIndicator.Alpha = _chargeIndicatorFade * _chargeIndicatorFade;
        // The size swings between 1 and 1.1 while ready. Once no longer ready it keeps its last
        // size and only fades.
        if (isReady)
            _chargeIndicator.Transform.LocalScale = Vector3.One * (1 + PulseSize * (0.5f + 0.5f * (float)Math.Sin(MathF.Tau * PulseSpeed * Clock.UnscaledTime)));
        SetCanPress(isReady);
    }

    private void SetCanPress(bool canPress)
    {
        // Runs each frame, so the button is written to only when the value changes.
        if (_button.Interactable != canPress) _button.Interactable = canPress;
    }
}
