/*
 * Draws projectile units as sprites, with flight effects where the definition has them.
 * StartShowing settles start, angle and sprite and borrows the effects, PositionProjectile then
 * places everything by the fraction of the way flown, and StopShowing lets the effects go and
 * hides the sprite. Hits and impacts go through TriggerVfx, which files them under the tracking
 * category that StopEffects stops. The attacker's visual tweaks are applied before an effect is
 * looked up.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// What a player sees of projectiles: a sprite each, which flies in an arc, and the effects that go along.
public sealed partial class Projectiles
{
    private const float MIN_CURVING_DISTANCE = 200, MAX_CURVING_DISTANCE = 1000;

    private ClientLevelScene ClientScene => (ClientLevelScene)_levelGo.LevelScene;

    private SceneObject CreateProjectileSprite() => CreateProjectileSprite(ClientScene.GetProjectileParent());

    public static SceneObject CreateProjectileSprite(Transform parent)
    {
        // Made inactive, so it stays unseen until somebody turns it on, as StartShowing does once
        // sprite, scale and rotation are set.
        var made = new SceneObject("Projectile", parent, active: false);
        made.Add<SpriteRenderer>(static sprite => (sprite.SortingLayer, sprite.TestsDepth) = (SortingLayers.Projectiles, true));
        return made;
    }

    private void StartShowing(ProjectileUnit unit)
    {
        if (unit.def is null) Log.Combat?.Error($"Unable to find projectile '{unit.projectileId}'");
        // A projectile without a definition is logged and still flies, with the default values.
        var def = unit.def ?? _unknown;

        if (unit.startGo.Exists() && unit.startGo.Renderer is { } source && def.StartAttachmentPoint.Length > 0)
        {
            unit.spawnOffset = source.GetSpriteAttachmentPointOffset(def.StartAttachmentPoint);
            // Moves the start to the attachment point on the shooter's sprite. This has to come
            // first, since pos, renderedPos and the angle below are all taken from start.
            unit.start = unit.startGo.SceneNodePosition + unit.spawnOffset;
        }
        unit.pos = unit.start;
        unit.renderedPos = unit.start;
        unit.angleInDeg = SignedAngle(unit.predictedTargetPos - unit.start) + def.AngleOffsetDeg;

        var sprite = unit.go!;
        sprite.Get<SpriteRenderer>()!.Sprite = NewCharacterAssets.Instance?.GetProjectileSprite(def.SpriteName);
        sprite.Transform.LocalScale = Vector3.One * def.Scale;
        sprite.Transform.SetLocalRotation(unit.angleInDeg);
        sprite.ActiveSelf = true;
        PositionProjectile(unit);
        StartFlightEffects(unit, def);
    }

    private static readonly ProjectileDef _unknown = new();

    private void StartFlightEffects(ProjectileUnit unit, ProjectileDef def)
    {
        var effect = Tweaked(unit, def.Effect);
        if (!effect.IsSet || DebugGlobals.RecordingModeHideProjectileVfx || ClientScene.Effects is not { } effects || !effects.HasEffect(effect)) return;

        // PositionProjectile makes the same test, and the two must agree: waving effects are moved
        // there one by one, while the others hang on the sprite and go along with it.
        bool waves = def.Frequency != 0 && def.Magnitude != 0;
        for (int i = 0; i < def.NumOfProjectiles; i++)
        {
            // If the pool has none to lend, the projectile flies with fewer effects.
            if (effects.BorrowEffect(effect) is not { } vfx) continue;

            var flying = new ProjectileUnit.Vfx { vfx = vfx };
            if (waves)
            {
                // Each effect gets its own wave, between half and the full value: a Frequency of
                // 10 gives something from 5 to 10. Even indices swing to one side and odd ones to
                // the other, so that they don't fly on top of each other.
                flying.curveFrequency = Rng.Range(def.Frequency / 2, def.Frequency);
                flying.curveMagnitude = Rng.Range(def.Magnitude / 2, def.Magnitude);
                flying.leftDirection = i % 2 == 0;
                vfx.Play(unit.start);
            }
            else
            {
                // The local transform is reset after the change of parent, so the effect sits
                // exactly on the sprite whatever it had before.
                vfx.Transform.SetParent(unit.go!.Transform, keepWorld: false);
                (vfx.Transform.LocalPosition, vfx.Transform.LocalRotation, vfx.Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
                vfx.Play(new Vector3(0, -1, 0));
            }
            unit.vfxList.Add(flying);
        }
    }

    /// <summary>
    /// Height goes towards negative z. Even at altitude 0 the projectile keeps 50 units in front of
    /// the ground plane.
    /// </summary>
    public static Vector3 CalculateEffectivePositionAtAltitude(Vector2 worldPos, float altitude) =>
        new(worldPos.X, worldPos.Y, -(altitude * AltitudeLevel + 50));

    /// <summary>
    /// Place and altitude are worked out anew from the start at each call, so a target that moves
    /// shifts the whole line rather than the rest of it. With altitudes 0 and 2, a fraction of 0.25
    /// gives 0.5.
    /// </summary>
    public void PositionProjectile(ProjectileUnit unit)
    {
        var def = unit.def ?? _unknown;
        float t = FractionOf(unit);
        var way = unit.lastTargetPos - unit.start;
        var place = CalculateEffectivePositionAtAltitude(unit.start + way * t, unit.startAltitude + t * (unit.lastTargetAltitude - unit.startAltitude));

        if (def.Frequency != 0 && def.Magnitude != 0)
        {
            // The shift is at right angles to the way: flying along x, (1, 0), it becomes (0,
            // -wave). The sine is 0 at the start, so the effects set out from one point.
            var side = way.Normalized;
            foreach (var flying in unit.vfxList)
            {
                if (flying.vfx.Playing is not { } effect) continue;
                float wave = flying.curveMagnitude * MathF.Sin(t * flying.curveFrequency);
                var shift = new Vector3(side.Y * wave, -side.X * wave, 0);
                effect.SetPos(flying.leftDirection ? place + shift : place - shift);
            }
        }

        // The sine is 0 at both ends and 1 halfway, so the arc leaves start and target where they
        // are. Its height grows with the original distance: nothing up to 200, half of CurveAmount
        // at 600, all of it at 1000.
        if (def.CurveAmount > 0 && unit.originalDistance > MIN_CURVING_DISTANCE)
            place.Y += MathF.Sin(t * MathF.PI) * def.CurveAmount * MathTools.Remap(unit.originalDistance, MIN_CURVING_DISTANCE, MAX_CURVING_DISTANCE, 0, 1);

        var old = unit.renderedPos;
        // Remembered even when the sprite is gone; the next call measures its step from here.
        unit.renderedPos = place;
        if (!unit.go.Exists()) return;
        bool isAhead = Vector2.Dot(place - old, way) > 0;      // not while its target is pushed towards it
        if (def.RotationSpeed == 0 && isAhead) unit.angleInDeg = SignedAngle(old - place) + def.AngleOffsetDeg;
        unit.go.Transform.SetLocalRotation(unit.angleInDeg);
        unit.go.Transform.LocalPosition = place;
    }

    /// Degrees clockwise from the x axis, as sprites are turned.
    private static float SignedAngle(Vector2 v) => Vector2.SignedAngle(v, Vector2.Right);

    private bool ShowsHitsOnItsWay(ProjectileUnit unit) => unit.def is { InFlightHitEffect.IsSet: true } def && Tweaked(unit, def.InFlightHitEffect).IsSet;

    /// <summary>
    /// Only for units that passed ShowsHitsOnItsWay, as the definition is taken for granted here.
    /// </summary>
    private void ShowHitOnItsWay(ProjectileUnit unit, CharacterGo character) =>
        TriggerVfx(unit.def!.InFlightHitEffect, unit, character.Position)?.SetEmitterMeshes(character.Renderer?.Surface);

    /// <summary>
    /// Sound and effect both come from the definition, so a unit without one ends silently. The
    /// effect appears at the target's last known position, and emits from its surface only if the
    /// target still exists.
    /// </summary>
    private void ShowImpact(ProjectileUnit unit)
    {
        if (unit.def is not { } def) return;
        AudioEventHandler.Instance?.PostAudioEvent(ref def.ImpactSound, "p.def.ImpactSound", unit.go);
        var effect = TriggerVfx(def.HitEffect, unit, unit.lastTargetPos);
        if (unit.targetGo.Exists()) effect?.SetEmitterMeshes(unit.targetGo.Renderer?.Surface);
    }

    public RootVfx? TriggerVfx(VfxRefDef effect, ProjectileUnit unit, Vector2 pos)
    {
        // Tweaked before the test, so it is the skin's version that decides whether there is
        // anything to show. Callers must expect null.
        effect = Tweaked(unit, effect);
        if (!effect.IsSet || DebugGlobals.RecordingModeHideProjectileImpactVfx) return null;
        return ClientScene.Effects?.TriggerEffect(effect, new Vector3(pos.X, pos.Y - 1, 0), -1, EffectPool.TrackingCategory.Projectiles);
    }

    /// As the attacker's skin wants it.
    private static VfxRefDef Tweaked(ProjectileUnit unit, VfxRefDef effect) =>
        unit.attackerGo.Exists() && unit.attackerGo.VisualTweaks is { } tweaks ? tweaks.TweakVfx(effect) : effect;

    private void StopShowing(ProjectileUnit unit)
    {
        foreach (var flying in unit.vfxList)
        {
            if (flying.vfx.Playing is not { } effect) continue;
            // Taken off the sprite before that is deactivated, or the effects would vanish with it
            // instead of running out. With EffectStaysAfterHit they are let go but not told to
            // end.
            effect.Transform.SetParent(ClientScene.EffectParent);
            if (unit.def is not { EffectStaysAfterHit: true }) effect.RunToEnd();
        }
        unit.vfxList.Clear();
        if (unit.go.Exists()) unit.go.ActiveSelf = false;
    }

    private void StopEffects() => ClientScene.Effects?.StopTrackedEffects(EffectPool.TrackingCategory.Projectiles);
}
