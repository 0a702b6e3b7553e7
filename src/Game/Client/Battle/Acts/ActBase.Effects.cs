/*
 * Gives acts one way to start effects and sounds, so that they can be ended together. A request
 * first goes through the character's visual tweaks, then to the level's EffectPool, and what comes
 * back is recorded in _startedEffects by Track. EndStartedVfx later ends all that was recorded
 * there. Effects borrowed from the pool directly don't pass through Track and need their own
 * ending.
 */
using Game.Client;
using static Game.Client.EffectPool;

namespace Game.Battle;

/// Effects and sounds of an act. A server's copy starts none. What an act started, it also ends.
public abstract partial class ActBase
{
    /// The parameter of effects that have none.
    protected const float NoParameter = -1;

    /// <summary>
    /// Null when the character has no client scene. The methods below then return null instead of
    /// an effect, so callers have to expect that.
    /// </summary>
    protected EffectPool? Effects => _character.ClientLevelScene?.Effects;

    protected VfxSetupDef? Tweaked(VfxSetupDef? setup) =>
        setup is not null && _character.VisualTweaks is { } tweaks ? tweaks.TweakVfx(setup) : setup;

    protected VfxRefDef Tweaked(VfxRefDef effect) => _character.VisualTweaks is { } tweaks ? tweaks.TweakVfx(effect) : effect;

    /// <summary>
    /// IsSet is asked of the tweaked setup, not the authored one, so a tweak has its say before an
    /// unset effect is dropped.
    /// </summary>
    protected RootVfx? TriggerAndTrackVfx(CharacterGo character, VfxSetupDef? vfxSetup, Vector3 direction) =>
        Effects is { } effects && Tweaked(vfxSetup) is { IsSet: true } setup
            ? Track(effects.TriggerEffect(character, setup, direction, TrackingCategory.None)) : null;

    protected RootVfx? TriggerAndTrackVfx(Vector3 position, VfxSetupDef? vfxSetup, Vector3 direction) =>
        Effects is { } effects && Tweaked(vfxSetup) is { IsSet: true } setup
            ? Track(effects.TriggerEffect(position, setup, direction, TrackingCategory.None)) : null;

    public RootVfx? TriggerAndTrackVfx(VfxSetupDef? vfxSetup, Vector3 direction) => TriggerAndTrackVfx(_character, vfxSetup, direction);

    protected void TriggerAndTrackVfx(VfxSetupDef[]? vfxSetup, Vector3 direction, float generalParameter) =>
        TriggerAndTrackVfx(vfxSetup, direction, null, generalParameter);

    public void TriggerAndTrackVfx(VfxSetupDef[]? vfxSetup, Vector3 direction, List<VfxHandle>? results, float generalParameter)
    {
        // Cleared ahead of the early return, so the caller's list never keeps handles from an
        // earlier call, even when nothing is started.
        results?.Clear();
        if (vfxSetup is null || IsServer) return;
        foreach (var setup in vfxSetup)
            if (TriggerAndTrackVfx(_character, setup, direction) is { } effect)
            {
                // Only exactly -1 leaves the parameter alone; 0 is a real value and gets set.
                if (generalParameter != NoParameter) effect.SetParameter(generalParameter);
                results?.Add(effect);
            }
    }

    protected void TriggerAndTrackVfx(Vector2 position, VfxSetupDef[]? vfxSetup, Vector2 direction)
    {
        if (vfxSetup is null || IsServer) return;
        foreach (var setup in vfxSetup) TriggerAndTrackVfx((Vector3)position, setup, direction);
    }

    protected RootVfx? StartEffect(string? effectName, Transform? parent, Vector3 position, Vector3 direction, float generalParameter) =>
        Effects is { } effects && !string.IsNullOrEmpty(effectName)
            ? Track(effects.TriggerEffect(effectName, parent, position, direction, generalParameter, TrackingCategory.None)) : null;

    /// The full id is that of the character's own effects.
    protected RootVfx? StartVfx(VfxRefDef effect, Transform? parent, Vector3 position, Vector3 direction, float generalParameter, bool generateFullEffectId)
    {
        if (IsServer || Tweaked(effect) is not { IsSet: true } tweaked) return null;
        // The id is made from the tweaked effect, so a replaced effect gets an id of its own.
        return StartEffect(generateFullEffectId ? _character.GenerateEffectId(tweaked) : tweaked, parent, position, direction, generalParameter);
    }

    protected void EndStartedVfx(bool killNow)
    {
        _character.AssertIsClient();
        if (_startedEffects is null) return;
        foreach (var effect in _startedEffects) effect.End(killNow);
        // The list itself stays for reuse, and emptying it keeps a second call from ending the
        // same effects again.
        _startedEffects.Clear();
    }

    protected void PostSound(ref SoundDef sound, string label)
    {
        // Passed on by ref because the handler stores the loaded event in the sound; with a copy
        // it would be looked up at each post.
        if (IsClient && sound.IsSet) AudioEventHandler.Instance?.PostAudioEvent(ref sound, label, _character.Object);
    }

    private RootVfx? Track(RootVfx? effect)
    {
        // The list is created with the first effect, so an act that starts none has null here.
        if (effect is not null) (_startedEffects ??= []).Add(effect);
        return effect;
    }
}
