/*
 * Offers several ways to start an effect: by pool id, by global id, or by a setup, at a place or
 * on a character. Most overloads end in Start, which sizes, turns, plays and, if asked, tracks the
 * effect. The exception is a setup that attaches to the character, which the character's renderer
 * plays. A missing effect passes through as null, so callers must expect none.
 */
using Game.Battle;

namespace Game.Client;

/// Borrows an effect, sizes, turns and plays it. All answer the effect, or none.
public sealed partial class EffectPool
{
    /// <summary>
    /// Passed as the general parameter by the overloads that take a setup, since a setup is played
    /// without a size from the caller.
    /// </summary>
    private const float TemplatesOwnSize = -1;

    public RootVfx? TriggerEffect(string? effectId, Vector3 pos, float generalParameter, TrackingCategory tracking) =>
        Start(BorrowEffect(effectId), pos, default, generalParameter, tracking);

    public RootVfx? TriggerEffect(GlobalEffectId id, Vector3 pos, float generalParameter, TrackingCategory tracking)
    {
        // An id without a line in the table is tried under its enum name as a pool id.
        if (!_mapGlobalEffectIdToPoolId.TryGetValue(id, out var address)) return TriggerEffect(id.ToString(), pos, generalParameter, TrackingCategory.None);
        // The table's address is already a pool id, so it goes straight to the pool and is bound
        // here instead of in BorrowEffect.
        var vfx = GetPooledEffect(address);
        vfx?.Bind(this);
        return Start(vfx, pos, default, generalParameter, tracking);
    }

    public RootVfx? TriggerEffect(string? effectId, Transform? parent, Vector3 pos, Vector3 fwdDir, float generalParameter, TrackingCategory tracking)
    {
        var vfx = BorrowEffect(effectId);
        if (parent is not null) vfx?.Transform.SetParent(parent, keepWorld: false);
        return Start(vfx, pos, fwdDir, generalParameter, tracking);
    }

    private RootVfx? TriggerEffectInternal(string? effectId, Vector3 position, Vector3 fwdDir, float generalParameter, TrackingCategory tracking) =>
        Start(BorrowEffect(effectId), position, fwdDir, generalParameter, tracking);

    private RootVfx? Start(RootVfx? vfx, Vector3 pos, Vector3 fwdDir, float generalParameter, TrackingCategory tracking)
    {
        if (vfx is null) return null;
        vfx.SetParameter(generalParameter);
        // A zero vector means no direction: the effect then keeps the unturned rotation that
        // GetPooledEffect gave it.
        if (fwdDir != Vector3.Zero) vfx.SetDirection(fwdDir);
        vfx.Play(pos);
        if (tracking != TrackingCategory.None) TrackEffect(vfx, tracking);
        return vfx;
    }

    public RootVfx? TriggerEffect(CharacterGo? target, VfxSetupDef? vfxSetupDef, Vector3 fwdDir, TrackingCategory tracking)
    {
        if (vfxSetupDef is null) return null;
        if (!target.Exists())
        {
            Log.EffectPool?.Log($"Unable to spawn effect {vfxSetupDef.Vfx.Path} since effect target was not set");
            return null;
        }
        // From here the renderer is in charge: this method neither plays the haptic nor tracks the
        // effect.
        if (vfxSetupDef.AttachToCharacter) return target.Renderer?.PlayEffect(vfxSetupDef, fwdDir);

        var place = target.Position3D;
        // The character's own position serves when there is no renderer or the attachment point
        // isn't found.
        if (target.Renderer?.GetAttachmentWorldTransform(vfxSetupDef.AttachPoint, out var point, out _) == true) place = point;
        PlayHaptic(vfxSetupDef.Haptic);
        var vfx = TriggerEffectInternal(vfxSetupDef.Vfx, place, fwdDir, TemplatesOwnSize, tracking);
        vfx?.SetEmitterMeshes(target.Renderer?.Surface);
        return vfx;
    }

    public RootVfx? TriggerEffect(Vector3 effectPos, VfxSetupDef? vfxSetupDef, Vector3 dir, TrackingCategory tracking)
    {
        if (vfxSetupDef is null) return null;
        // Played before borrowing, so the haptic is felt even if no effect can be lent.
        PlayHaptic(vfxSetupDef.Haptic);
        return TriggerEffectInternal(vfxSetupDef.Vfx, effectPos, dir, TemplatesOwnSize, tracking);
    }

    public RootVfx? TriggerEffect(GlobalEffectId id, CharacterGo? target, Vector3 fwdDir, float generalParameter, TrackingCategory tracking)
    {
        if (!_mapGlobalEffectIdToPoolId.TryGetValue(id, out var address))
        {
            Log.EffectPool?.Error($"Global Effect {id} not in _mapGlobalEffectIdToPoolId map");
            return null;
        }
        return TriggerEffect(address, target, fwdDir, generalParameter, tracking);
    }

    public RootVfx? TriggerEffect(string address, CharacterGo? target, Vector3 fwdDir, float generalParameter, TrackingCategory tracking)
    {
        var vfx = TriggerEffect(target, new VfxSetupDef { Vfx = new VfxRefDef(address) }, fwdDir, tracking);
        // The setup overload has already started the effect with TemplatesOwnSize, so the caller's
        // value has to be set afterwards to take hold.
        vfx?.SetParameter(generalParameter);
        return vfx;
    }

    public static void PlayHaptic(Haptic haptic)
    {
        switch (haptic)
        {
            case Haptic.None: break;
            case Haptic.Small: Haptics.Play(smallHapticPattern); break;
            case Haptic.Medium: Haptics.Play(mediumHapticPattern); break;
            case Haptic.Large: Haptics.Play(largeHapticPattern); break;
            // A new Haptic value needs its own case, or each effect that uses it throws here.
            default: throw new ArgumentOutOfRangeException(nameof(haptic), haptic, null);
        }
    }
}
