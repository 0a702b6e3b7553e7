/*
 * Takes a scaffold apart in two stages. While it is being hit, LosePieces knocks off a random
 * share of the removable joints; at death BreakUp loosens the pieces and gives each a time in
 * _breakAt. Both throw the pieces with AddRigidBody, using the blast that GetExplosion works out
 * from the last impact, so the impact fields must be set first. Each frame ScalePieces then brings
 * pieces to their final size, and ClearPieces lets those whose time has come drift off and vanish.
 */
using Engine.Figures;

namespace Game.Client;

/// The pieces of a scaffold: knocked off, flying, lying about, and gone.
public sealed partial class ScaffoldRenderer
{
    private const float ExplosionDistance = 150;      // world units, from where the blow came
    private const float PieceScaleTime = 2;           // seconds
    private const float DriftSpeed = 200;             // world units a second
    private const float MostSpin = 9;                 // radians a second

    /// When a piece has lain there long enough, in seconds since the scene was loaded.
    private readonly record struct BreakAt(LoosePart Obj, double Time, VfxHandle Effect = default);
    private readonly record struct Scaling(LoosePart Piece, double StartTime, float EndScale);

    /// Half of the pieces hold until the end.
    private void LosePieces(ScaffoldModel model, float normalizedHealth)
    {
        model.SetDamageTextures(normalizedHealth);
        _lastNormalizedHealth = normalizedHealth;
        model.RenderCombinedMesh = false;
        if (_collidersLeft is null)
        {
            // Shuffled once and then taken from the end, so the order is random but stays the same
            // for later hits. The count is kept too, because the share below is of the full
            // number.
            _collidersLeft = [.. model.AllowEarlyRemoval];
            MathTools.Shuffle(_collidersLeft);
            _colliderCount = _collidersLeft.Count;
        }
        var (force, center, radius) = GetExplosion(model);
        // Of 10 pieces, health 0.5 keeps (int)(0.75 * 10) = 7, so 3 come off; health 0 still keeps
        // 5.
        int keep = (int)((normalizedHealth * 0.5f + 0.5f) * _colliderCount);
        while (_collidersLeft.Count > keep)
        {
            AddRigidBody(model, _collidersLeft[^1], force, center, radius);
            _collidersLeft.RemoveAt(_collidersLeft.Count - 1);
        }
    }

    private void BreakUp(ScaffoldModel model)
    {
        model.RenderCombinedMesh = false;
        model.Figure.HasShadow = false;
        var (force, center, radius) = GetExplosion(model);
        foreach (var piece in model.Pieces)
            if (AddRigidBody(model, piece, force, center, radius) is { } part)
                _breakAt.Add(new BreakAt(part, Clock.SinceSceneLoad + model.BrokenPieceLifetime.Random()));
    }

    private (float Force, Vector3 Center, float Radius) GetExplosion(ScaffoldModel model)
    {
        var (center, magnitude) = (model.Transform.Position, _lastImpactStrength);
        if (model.OverrideBreakForce) (center, magnitude) = (center + model.OverriddenBreakForceCenterOffset, model.OverriddenBreakForceMagnitude);
        else
        {
            // Without a known direction a random one is chosen and stored, so later blasts reuse
            // it until a hit brings its own.
            if (_lastImpactAngle == Vector3.Zero) _lastImpactAngle = Rng.OnUnitSphere;
            // The angle points from the attacker to the scaffold, so subtracting it puts the
            // center on the attacker's side.
            center -= _lastImpactAngle * ExplosionDistance;
        }
        return (_tweaks.scaffoldExplosionForce * magnitude * model.BreakForceMultiplier, center, _tweaks.scaffoldExplosionRadius);
    }

    /// Away from the blow, the nearer the faster.
    private LoosePart? AddRigidBody(ScaffoldModel model, string piece, float force, Vector3 center, float radius)
    {
        if (model.Figure.Loosen(piece) is not { } part) return null;
        var toWorld = model.Figure.RoomToWorld;
        var way = toWorld.MultiplyPoint3x4(part.Position) - center;
        // Falls off evenly to nothing at the radius: with radius 300, a piece 150 away gets half
        // the force.
        float speed = force * MathF.Max(0, 1 - way.Length / radius);
        // The direction is found in world space, but a part moves in the figure's own space, hence
        // the inverse. It adds to any speed the part already has.
        part.Velocity += toWorld.Inverse.MultiplyVector(way.Normalized * speed);
        part.Spin += Rng.OnUnitSphere * (MostSpin * Rng.Value);
        if (MathF.Abs(model.BrokenPieceScale - 1) > 0.001f) _scaling.Add(new Scaling(part, Clock.SinceSceneLoad, model.BrokenPieceScale));
        return part;
    }

    private void ScalePieces()
    {
        for (int i = _scaling.Count - 1; i >= 0; i--)
        {
            var (piece, start, end) = _scaling[i];
            float progress = Maths.Clamp01((float)(Clock.SinceSceneLoad - start) / PieceScaleTime);
            // Towards a final size of 0.5, a piece is at 0.75 after one of the two seconds.
            piece.Size = Maths.Lerp(1, end, progress);
            if (progress < 1) continue;
            // The last entry fills the gap. Going backwards, that entry has already been handled
            // this frame, so none is skipped.
            _scaling[i] = _scaling[^1];
            _scaling.RemoveAt(_scaling.Count - 1);
        }
    }

    /// What has lain there long enough drifts away from the player, and its effect with it.
    private void ClearPieces(FigureView figure)
    {
        for (int i = 0; i < _breakAt.Count; i++)
        {
            var (piece, time, effect) = _breakAt[i];
            // Size 0 marks a piece as gone; its entry stays in the list, which also keeps the sway
            // off in Update.
            if (piece.Size == 0 || time > Clock.SinceSceneLoad) continue;
            // Falls also tells that the drift has not begun, so direction and effect are chosen
            // once per piece.
            if (piece.Falls)
            {
                piece.Falls = false;
                var away = _character.ClientLevelScene?.Camera is { } camera ? camera.Transform.Forward : Vector3.Forward;
                (piece.Velocity, piece.Spin) = (figure.RoomToWorld.Inverse.MultiplyVector(away).Normalized * DriftSpeed, Vector3.Zero);
                if (_scaffoldRoot!.BreakEffects is { Count: > 0 } effects && _effectPool?.BorrowEffect(effects[Rng.Range(0, effects.Count)]) is { } begun)
                {
                    begun.SetEmitterMeshes(figure);
                    begun.Play();
                    // BreakAt is a value, so the changed copy must be written back. The local is
                    // set as well, so the effect is placed in this same frame.
                    _breakAt[i] = _breakAt[i] with { Effect = effect = begun };
                }
            }
            effect.Playing?.SetPos(figure.RoomToWorld.MultiplyPoint3x4(piece.Position));
            // With time 40 and a duration of 2, the piece drifts from second 40 and vanishes at
            // 42.
            if (Clock.SinceSceneLoad >= time + _tweaks.scaffoldFadeOutDuration) piece.Size = 0;
        }
    }
}
