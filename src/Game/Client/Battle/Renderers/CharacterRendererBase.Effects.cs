/*
 * Starts, tracks and ends the effects that hang on a character. StartAttachedVfx borrows one from
 * the pool, after haptics and visual tweaks, while the public Attach takes one already borrowed;
 * both end in the private Attach, which turns it, plays it and enters it in _runningVfx.
 * StopEffect only asks an effect to run out. Its entry stays until RemoveStoppedAttachedVfx finds
 * that it no longer plays.
 */
using Game.Battle;

namespace Game.Client;

/// Effects that go along with the character.
public abstract partial class CharacterRendererBase
{
    protected sealed class RunningAttachedVfx(string apName, RootVfx vfx, VfxSetupDef source, bool fromAnimDef)
    {
        public readonly string ApName = apName;
        public readonly VfxHandle Vfx = vfx;
        public readonly VfxSetupDef Source = source;
        public readonly bool FromAnimDef = fromAnimDef;
        /// <summary>
        /// Set once the effect was told to run out. It may still play for a while, and StopEffect
        /// passes over it from then on.
        /// </summary>
        public bool Stopping;
    }

    private static readonly VfxSetupDef _asItIs = new();

    /// Where particles come off the character. None until it is seen.
    public virtual IParticleSurface? Surface => null;

    public RootVfx? PlayEffect(VfxSetupDef? defEffect, Vector3 fwdDir) => StartAttachedVfx(defEffect, fwdDir, false);

    public void StopEffect(VfxSetupDef defEffect)
    {
        foreach (var running in _runningVfx)
        {
            // Matched by attach point and path, not by instance, so several running effects with
            // the same pair are all ended.
            if (running.Stopping || running.Source.AttachPoint != defEffect.AttachPoint || running.Source.Vfx.Path != defEffect.Vfx.Path) continue;
            running.Vfx.RunToEnd();
            running.Stopping = true;
        }
    }

    public void PlayEffects(IEnumerable<VfxSetupDef> defEffects)
    {
        // No direction is given, so an effect that rotates freely keeps the rotation it has.
        foreach (var effect in defEffects) StartAttachedVfx(effect, default, false);
    }

    public void StopEffects(IEnumerable<VfxSetupDef> defEffects)
    {
        foreach (var effect in defEffects) StopEffect(effect);
    }

    protected RootVfx? StartAttachedVfx(VfxSetupDef? attachedEffect, Vector3 fwdDir, bool playFromAnimDef)
    {
        if (attachedEffect is null) return null;
        // Comes before tweaks and borrowing, so the haptic of the given definition plays even when
        // the pool has no effect to lend.
        EffectPool.PlayHaptic(attachedEffect.Haptic);
        attachedEffect = _character.VisualTweaks?.TweakVfx(attachedEffect) ?? attachedEffect;
        if (_effectPool?.BorrowEffect(attachedEffect.Vfx) is not { } effect)
        {
            Log.EffectPool?.Warning($"Unable to borrow VFX {attachedEffect.Vfx}");
            return null;
        }
        Attach(effect, attachedEffect, fwdDir, playFromAnimDef);
        return effect;
    }

    /// Plays an effect that was borrowed, and takes it along.
    public void Attach(RootVfx effect) => Attach(effect, _asItIs, default, false);

    private void Attach(RootVfx effect, VfxSetupDef source, Vector3 fwdDir, bool playFromAnimDef)
    {
        effect.Transform.SetParent(_effectParent, keepWorld: false);
        switch (effect.RotationMode)
        {
            case RootVfx.RotationModeType.FreelyRotate:
                if (fwdDir != Vector3.Zero) effect.SetDirection(fwdDir);
                break;
            case RootVfx.RotationModeType.MatchCharacterRotationAtStart or RootVfx.RotationModeType.FollowCharacterRotationWhenAttached:
                // The angle becomes a direction in the battle plane: 0 degrees gives (1, 0, 0) and
                // 90 gives (0, 1, 0).
                var (sin, cos) = MathF.SinCos(Angle * Maths.Deg2Rad);
                effect.SetDirection(new Vector3(cos, sin, 0));
                break;
            default: throw new ArgumentOutOfRangeException(nameof(effect), effect.RotationMode, "No direction belongs to it.");
        }
        effect.ShowBelowCharacters(source.DisplayUnder);
        effect.Play(Vector3.Zero);
        effect.SetEmitterMeshes(Surface);
        // Reckoned from the initial scale, not the current one, so the flip of an earlier use
        // can't turn this one round again.
        var scale = effect.InitialLocalScale;
        effect.Transform.LocalScale = new Vector3(source.FlipX ? -scale.X : scale.X, source.FlipY ? -scale.Y : scale.Y, scale.Z);
        // The attach point of the definition goes before the effect's own.
        _runningVfx.Add(new RunningAttachedVfx(source.AttachPoint.Length > 0 ? source.AttachPoint : effect.AttachPoint, effect, source, playFromAnimDef));
    }

    public virtual void UpdateAttachedVfx() { }

    protected void RemoveStoppedAttachedVfx()
    {
        for (int i = _runningVfx.Count - 1; i >= 0; i--)
        {
            if (_runningVfx[i].Vfx.Playing is not null) continue;
            // The last entry fills the gap, which spares moving the rest but doesn't keep the
            // order. Going backwards makes this right: with four entries, removing index 1 brings
            // in index 3, which was already looked at.
            _runningVfx[i] = _runningVfx[^1];
            _runningVfx.RemoveAt(_runningVfx.Count - 1);
        }
    }
}
