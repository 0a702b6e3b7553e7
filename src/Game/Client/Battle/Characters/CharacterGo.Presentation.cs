/*
 * Holds the presentation that characters share, with hooks for the bars that a client's class
 * fills in. Update runs the bars and the current act even in a pause, and the fight, size and
 * sounds only outside one. Visibility is kept as separate wishes, such as _showHealthBar, so that
 * hiding a character and showing it again restores just what was wanted. Snore runs on both sides:
 * the server sends, a client plays.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// What a player sees around a character: bars, markers and effects.
public abstract partial class CharacterGo
{
    private const float AppearMargin = 100;         // world units around what the camera sees

    /// <summary>
    /// One list for all characters, refilled by each call of EffectsBelow. Use the result at once
    /// and don't keep it.
    /// </summary>
    private static readonly List<RootVfx> _effectsBelow = [];

    private protected EffectPool? Effects => ClientLevelScene?.Effects;

    protected override void Update()
    {
        if (IsClient) UpdateBars();
        _currentAct?.Update();
        // A missing level also ends the update here, since null differs from NotPaused.
        if (LevelGo?.CurrentPauseMode != LevelGo.PauseMode.NotPaused) return;
        StagedFight?.Update();
        if (!IsClient) return;
        SizeComponent.Update();
        SoundsComponent?.Update();
    }

    private protected virtual void UpdateBars() { }
    private protected virtual void UpdateHealthBar() { }

    /// What spawns fades in by itself.
    private void PrepareArrivalPresentation(Blackboard.ArrivalBehaviourType arrivalBehaviour)
    {
        if (!IsClient) return;
        if (_def.DeathSound.IsSet) GlobalAudioHandler.GetOrCreate().CheckEnemySoundbankFromSoundDefPath(_def.DeathSound.Path!);
        // Starts invisible, so the figure doesn't flash up before its fade.
        if (arrivalBehaviour == Blackboard.ArrivalBehaviourType.Spawning && _charRender is not null) _charRender.Alpha = 0;
    }

    public virtual void SetupHealthBar() => throw new NotImplementedException("Only a client's copy has a health bar.");

    /// The room's bar shows its health, so its own one stays away.
    public bool HasRoomBar { get; set; }

    public void ShowHealthAndLevelBar(bool show)
    {
        // Stored and not just applied, because SetVisible and the wait for the figure consult it
        // later. With a room bar it stays false even if show is true.
        _showHealthBar = show && !_def.DisableHealthBar && !HasRoomBar;
        if (_healthbar.Exists()) _healthbar.SetVisible(_showHealthBar);
    }

    public void ShowChargeIndicator(bool show) => _hideChargeIndicator = !show;

    public void SetVisible(bool visible)
    {
        if (_charRender is not null) _charRender.Visible = visible;
        foreach (var effect in EffectsBelow()) effect.SetEnabled(visible);
        // A character that becomes visible gets its bar back only if the bar was wanted.
        if (_healthbar.Exists()) _healthbar.SetVisible(visible && _showHealthBar);
    }

    /// The server tells its clients that somebody still sleeps.
    public void Snore()
    {
        if (IsServer)
        {
            BuildCommand(CmdSnore).Send();
            return;
        }
        _charRender?.Sleep(1.25f * BrainSleeping.Breath);
        Effects?.TriggerEffect(BrainSleeping.Snore, this, Vector3.Zero, SizeComponent.GetCharacterAreaRadius(), EffectPool.TrackingCategory.None);
    }

    public void TriggerAppearAffect()
    {
        AssertIsClient();
        float size = SizeComponent.GetCharacterAreaRadius();
        var place = Transform.Position;
        // A character's own effect plays wherever it stands; the general one only if the body
        // comes within 100 units of the view.
        if (GetAppearEffectPath() is { Length: > 0 } path) Effects?.TriggerEffect(path, place, size, EffectPool.TrackingCategory.None);
        else if (CameraVisibilityTools.CharacterIsInCameraView(ClientLevelScene?.Camera, this, AppearMargin))
            Effects?.TriggerEffect(GlobalEffectId.CharacterAppear, place, size, EffectPool.TrackingCategory.None);
    }

    public string GetAppearEffectPath()
    {
        // The override comes first, then the visual tweak, then the definition; an empty result
        // leads to the general effect.
        if (_appearEffectOverride.Length > 0) return _appearEffectOverride;
        return (VisualTweaks?.TweakVfx(_def.AppearEffect) ?? _def.AppearEffect).Path ?? "";
    }

    /// Marks the character that a special ability is aimed at.
    public void SetTargetVfx()
    {
        ShowReticule(true);
        if (!_specialAttachTargetedVfx.Exists()) return;
        _specialAttachTargetedVfx.Transform.SetParent(Transform, false);
        _specialAttachTargetedVfx.Play(Vector3.Zero);
    }

    public void ClearTargetVfx()
    {
        ShowReticule(false);
        if (_specialAttachTargetedVfx.Exists()) _specialAttachTargetedVfx.Stop();
        _specialAttachTargetedVfx = null;
    }

    private const float ReticuleRadius = 28;      // of the body that the template is made for

    private void ShowReticule(bool show)
    {
        // Loaded when first needed, then kept and only switched on and off.
        if (show && !_targetedReticule.Exists() && Engine.Assets.LoadNow<Template>("Battle/Reticule").Result is { } reticule)
        {
            _targetedReticule = reticule.Instantiate(Transform).GetInChildren<SpriteRenderer>();
            // The scale goes on the sprite's parent, the template's own object: a radius of 42
            // gives 42 / 28 = 1.5.
            _targetedReticule!.Transform.Parent!.LocalScale = Vector3.One * (SizeComponent.GetCharacterAreaRadius() / ReticuleRadius);
        }
        // With DarkenNonTargets set the sprite is left as it is; without a save game it is
        // switched as usual.
        if (_targetedReticule.Exists() && Rozaru.SaveGame.Get()?.Load().Dev?.DarkenNonTargets != true) _targetedReticule.Enabled = show;
    }

    public void SetNotTargeted() { }
    public void ClearNotTargeted() { }

    public void TriggerDeathFlash()
    {
        AssertIsClient();
        // Only the death of the local player's own character flashes the screen.
        if (GetOwningPlayer() is { IsLocalPlayer: true }) ClientLevelScene?.FlashDeathOverlay();
    }

    /// Effects outlive the character that they were played on.
    public void RemoveEffectInstances()
    {
        // The list is filled before the loop, so moving effects to another parent doesn't disturb
        // it.
        foreach (var effect in EffectsBelow())
        {
            // Moved away before stopping, so an effect can fade out after the character's object
            // is gone.
            if (ClientLevelScene is { } scene) effect.Transform.SetParent(scene.EffectParent);
            effect.Stop();
        }
    }

    private List<RootVfx> EffectsBelow()
    {
        _effectsBelow.Clear();
        Object.GetAllInChildren(_effectsBelow, true);
        return _effectsBelow;
    }
}
