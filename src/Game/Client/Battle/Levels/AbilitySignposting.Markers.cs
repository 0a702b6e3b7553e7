/*
 * Draws the ground markers of an ability on the client and animates their alpha. ShowMarkers
 * borrows effects to fit the shape of the area and keeps them in _areaVfx; Pulse then gives them
 * all one common alpha each frame, and StopMarkers stops and forgets them.
 * OnClientHearsEndedOnServer starts a fade that Pulse counts down, and HasFaded turns true when it
 * has run out.
 */
using Game.Client;
using static Game.Client.RootVfx;

namespace Game.Battle;

/// What players see: areas on the ground that pulse, faster right before the strike, and fade when it is over.
public sealed partial class AbilitySignposting
{
    private const float MIN_ALPHA = 0.6f, MAX_ALPHA = 1;
    private const float STAGE_1_PERIOD = 0.67f, STAGE_2_PERIOD = 0.16f, STAGE_2_T_MINUS = 0.5f;      // seconds

    public sealed partial class Entry
    {
        public enum ClientState { Running, ServerEndedWaitingForFadeOut }

        private const float FADE_OUT_TIME = 0.5f;      // seconds

        /// <summary>
        /// Filled by Mark and emptied by StopMarkers. An effect may be gone before that, so check
        /// Exists before touching one.
        /// </summary>
        private readonly List<RootVfx> _areaVfx = [];
        private ClientState _clientState;
        private float _alphaOscillationAngle, _fadeOutTimer;

        /// <summary>
        /// The timer is also 0 before any fade has begun, so the state has to be tested too.
        /// </summary>
        public bool HasFaded => _clientState == ClientState.ServerEndedWaitingForFadeOut && _fadeOutTimer <= 0;

        public void OnClientHearsEndedOnServer() => (_clientState, _fadeOutTimer) = (ClientState.ServerEndedWaitingForFadeOut, FADE_OUT_TIME);

        public void ShowMarkers()
        {
            // A random start keeps areas that appear together from pulsing in step.
            _alphaOscillationAngle = Rng.Value * MathF.Tau;
            if (!_processedAim.IsValid()) return;
            var area = _processedAim.CustomCatchArea;
            switch (area.AreaShape)
            {
                case CatchArea.Shape.Circle:
                    Mark(GlobalEffectId.UiAbilitySignpostingCircle)?.SetParameter(area.CircleRadius + _sizeExtension);
                    break;
                case CatchArea.Shape.Line:
                    // The extension widens both sides but lengthens one end only: width 2, length
                    // 6 and extension 0.5 give 3 by 6.5.
                    Size(Mark(GlobalEffectId.UiAbilitySignpostingRect), area.LineWidth + 2 * _sizeExtension, area.LineLength + _sizeExtension);
                    break;
                case CatchArea.Shape.Cone:
                    // The width at the far end, from the tangent of half the angle in degrees.
                    // Length 5 and 90 degrees give 2 * 5 * 1 = 10, and an extension of 0.5 makes
                    // it 11.
                    float width = 2 * area.ConeLength * MathF.Tan(area.ConeAngle / 2 * Maths.Deg2Rad) + 2 * _sizeExtension;
                    Size(Mark(GlobalEffectId.UiAbilitySignpostingCone), width, area.ConeLength + _sizeExtension);
                    break;
                case CatchArea.Shape.Path:
                    MarkPath(area.SourcePath!, area);
                    break;
                case CatchArea.Shape.MultiplePaths:
                    foreach (var path in area.SourcePathList ?? []) MarkPath(path, area);
                    break;
            }
        }

        private RootVfx? Mark(GlobalEffectId id) => Mark(id, _processedAim.Position3D, _processedAim.Direction3D);

        private RootVfx? Mark(GlobalEffectId id, Vector3 at, Vector3 direction)
        {
            // Null when there is no client scene, no effects or nothing to borrow; callers then
            // skip the sizing.
            if ((_level.LevelScene as ClientLevelScene)?.Effects?.BorrowEffect(id) is not { } marker) return null;
            if (direction != Vector3.Zero) marker.SetDirection(direction);
            marker.Play(at);
            _areaVfx.Add(marker);
            return marker;
        }

        private static void Size(RootVfx? marker, float width, float length)
        {
            marker?.SetParameter(Parameter.Width, width);
            marker?.SetParameter(Parameter.Length, length);
        }

        /// A capsule for each step, as the path runs from the aim.
        private void MarkPath(PathDef path, in CatchArea area)
        {
            Vector2 ahead = _processedAim.Direction, at = _processedAim.Position;
            foreach (var point in path.PathPoints ?? [])
            {
                // Each point is a step from the one before, first sideways, then ahead, and always
                // relative to the aim's direction. With ahead (0, 1), scale 2 and point (1, 3) the
                // step is (2, 6).
                var step = area.PathScale * (point.Coordinate![0] * new Vector2(ahead.Y, -ahead.X) + point.Coordinate[1] * ahead);
                // The capsule starts where the last step ended, so it must be placed before the
                // position moves on.
                Size(Mark(GlobalEffectId.UiAbilitySignpostingCapsule, at, step.Normalized), area.PathWidth + 2 * _sizeExtension, step.Length);
                at += step;
            }
        }

        /// Once a frame.
        public void Pulse()
        {
            // Taking off the round trip makes the fast pulse start earlier on a slow connection:
            // with 0.55 s left and a trip of 0.1 s it is already on.
            float period = _timer - _roundTripTime <= STAGE_2_T_MINUS ? STAGE_2_PERIOD : STAGE_1_PERIOD;
            // The angle is added up, not worked out from the time, so a change of period causes no
            // jump.
            _alphaOscillationAngle += MathF.Tau * Clock.Delta / period;
            // The sine is moved from -1..1 to 0..1 and then to the alpha range, so a sine of 0
            // gives 0.8.
            float alpha = MIN_ALPHA + (MAX_ALPHA - MIN_ALPHA) * Maths.Clamp01((MathF.Sin(_alphaOscillationAngle) + 1) / 2);
            if (_clientState == ClientState.ServerEndedWaitingForFadeOut)
            {
                // With 0.25 s of the fade left the alpha is halved. The clamp holds it at 0 once
                // the timer is below zero.
                alpha *= Maths.Clamp01(_fadeOutTimer / FADE_OUT_TIME);
                _fadeOutTimer -= Clock.Delta;
            }
            foreach (var marker in _areaVfx)
                if (marker.Exists()) marker.SetParameter(Parameter.Alpha, alpha);
        }

        public void StopMarkers()
        {
            foreach (var marker in _areaVfx)
                if (marker.Exists()) marker.Stop();
            _areaVfx.Clear();
        }
    }
}
