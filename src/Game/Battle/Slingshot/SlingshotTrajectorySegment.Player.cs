/*
 * Moves one hero along a segment, step by step: an optional delay, the flight, an optional second
 * delay, then the end. Advance drives the states, and the getters turn the present state into a
 * progress from 0 to 1 and ask the segment for the values there. The segment is held by reference
 * and its distances and delays are read at each step, so changing a segment in play changes the
 * flight too.
 */
namespace Game.Battle;

public sealed partial class SlingshotTrajectorySegment
{
    /// One hero's way along a segment.
    public sealed class Player
    {
        private enum State { InitialDelay, Playing, FinalDelay, AtEnd }

        private const float SlowestSpeed = 1;       // world units a second

        private readonly SlingshotTrajectorySegment _segment;
        private State _state;
        private float _distanceTravelled, _timer;

        public Player(SlingshotTrajectorySegment segment, float distanceTravelled)
        {
            _segment = segment;
            _distanceTravelled = Within(distanceTravelled);
            _state = segment._initialTimeDelay > 0 ? State.InitialDelay : State.Playing;
        }

        public SlingshotTrajectorySegment Segment => _segment;
        public float DistanceTravelled => _distanceTravelled;
        public bool IsDone => _state == State.AtEnd;
        public bool IsPlayingSegment => _state == State.Playing;

        /// <summary>
        /// During the first delay progress is 0 whatever distance the player was given, and after
        /// the flight it is 1. GetSpeed therefore asks for the speed at an end point while the hero
        /// waits; IsPlayingSegment tells whether he is flying.
        /// </summary>
        private float Progress => _state switch
        {
            State.InitialDelay => 0,
            State.Playing => _segment.GetProgressForDistanceTravelled(_distanceTravelled),
            _ => 1,
        };

        public float GetSpeed() => _segment.GetSpeed(Progress);
        public Vector2 GetPosition() => _segment.GetPosition(Progress);
        public Vector2 GetPosition3D() => _segment.GetPosition3D(Progress);
        public float GetAltitude() => _segment.GetAltitude(Progress);
        public Vector2 GetDirection() => _segment.GetDirection(Progress);
        public Vector3 GetDirection3D() => _segment.GetDirection3D(Progress);
        public float GetElevationAngle() => _segment.GetElevationAngle(Progress);
        public float GetAngle() => MathTools.AngleTowardsX(GetDirection()) * Maths.Rad2Deg;
        public Vector2 GetVelocity() => GetDirection() * GetSpeed();

        /// <summary>
        /// One call handles one state, and time left over at a change is dropped. With an initial
        /// delay of 0.5 and steps of 0.2, the third call reaches 0.6 and enters Playing, and the
        /// fourth is the first to move the hero.
        /// </summary>
        public void Advance(float dt)
        {
            switch (_state)
            {
                case State.InitialDelay:
                    if ((_timer += dt) >= _segment._initialTimeDelay) Enter(State.Playing);
                    break;
                case State.Playing:
                    Fly(dt);
                    if (_distanceTravelled >= _segment._endDistance) Enter(_segment._finalTimeDelay > 0 ? State.FinalDelay : State.AtEnd);
                    break;
                case State.FinalDelay:
                    if ((_timer += dt) >= _segment._finalTimeDelay) Enter(State.AtEnd);
                    break;
            }
        }

        /// A hero that can't get on would hang in the air for good, also one that slows down to 0 and never quite arrives.
        private void Fly(float dt)
        {
            // Holds for a segment without length or a player that began at the end; Advance then
            // leaves Playing in the same call, without a warning.
            if (_distanceTravelled >= _segment._endDistance) return;

            float speed = GetSpeed();
            // Asked this way round, a speed that is NaN fails the test as well and ends the flight
            // instead of spoiling the distance.
            if (speed >= SlowestSpeed)
            {
                _distanceTravelled = Within(_distanceTravelled + speed * dt);
                return;
            }
            Log.Slingshot?.Warning($"A slingshot flight stopped with a speed of {speed} at {_distanceTravelled} of {_segment._endDistance}. It ends here.");
            _distanceTravelled = _segment._endDistance;
        }

        /// <summary>
        /// The lower bound is applied last, so the start distance wins if the end lies before it.
        /// </summary>
        private float Within(float distance) => Math.Max(_segment._startDistance, Math.Min(distance, _segment._endDistance));

        private void Enter(State state) => (_state, _timer) = (state, 0);
    }
}
