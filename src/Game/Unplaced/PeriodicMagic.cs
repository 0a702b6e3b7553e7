/*
 * Reports progress as a fraction in which phases weigh the same, whatever their durations.
 */
namespace Game.Battle;

public sealed partial class PeriodicMagic
{
    /// <summary>
    /// Halfway through the second of 4 phases gives (0.5 + 1) / 4 = 0.375. A phase without length
    /// counts as finished, which avoids a division by zero.
    /// </summary>
    public override float GetProgressNorm() =>
        !_hasStarted
            ? 0 : _currentPhase >= _phases.Count ? 1 : ((_phases[_currentPhase] > 0 ? _timer / _phases[_currentPhase] : 1) + _currentPhase) / _phases.Count;
}
