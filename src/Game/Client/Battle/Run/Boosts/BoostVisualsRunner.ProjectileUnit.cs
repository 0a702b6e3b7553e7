/*
 * Moves one borrowed effect from a start point to its target within the flight time of its
 * definition. The owner calls Tick once per fixed step until IsDone, then Stop, which lets the
 * effect run to its end. Without a client scene there is no effect, but the flight is still timed.
 */
using Game.Battle;

namespace Game.Client;

public sealed partial class BoostVisualsRunner
{
    /// Something that flies in an arc, and follows whom it is for.
    private sealed class ProjectileUnit
    {
        private readonly BoostProjectileDef _def;
        private readonly AimResult _target;
        private readonly RootVfx? _vfx;
        private readonly Vector2 _start;
        private readonly float _timeToFly;
        private Vector2 _position, _direction;
        private float _timer;

        public ProjectileUnit(BoostProjectileDef def, AimResult target, LevelGo level, Vector2 from)
        {
            (_def, _target, _timeToFly, _start, _position) = (def, target, def.FlightTime, from, from);
            // The effect needs a heading before the first tick.
            _direction = (target.Position - from).Normalized;
            _vfx = level.ClientLevelScene?.Effects?.BorrowEffect(def.Effect.Path);
            _vfx?.Play(_position);
            Place();
        }

        public BoostProjectileDef Def => _def;
        public AimResult Target => _target;
        public SceneObject? EffectObject => _vfx?.Object;
        public bool IsDone => _timer >= _timeToFly;

        public void Tick()
        {
            _timer += Dt.Fixed;
            // A flight time of zero counts as arrived, which also avoids dividing by it.
            float progress = _timeToFly > 0 ? Maths.Clamp01(_timer / _timeToFly) : 1;
            // The aim point stands in once the character is gone.
            var target = _target.Character.Exists() ? _target.Character.Position : _target.Position;
            _position = _start + (target - _start) * progress;
            // The sine is 0 at both ends and 1 halfway, so the arc is highest at progress 0.5 and
            // still ends on the target.
            if (_def.CurveAmount > 0) _position.Y += MathF.Sin(progress * MathF.PI) * _def.CurveAmount;
            _direction = (target - _position).Normalized;
            Place();
        }

        private void Place()
        {
            _vfx?.SetPos(_position);
            _vfx?.SetDirection(_direction);
        }

        public void Stop() => _vfx?.RunToEnd();
    }
}
