/*
 * Books each step of time under its state and in a total, from which the fractions follow; `Reset`
 * must clear both together.
 */
namespace Core;

/// Adds up how long something was in each of its states.
public sealed class StateTimer<T> where T : notnull
{
    private readonly Dictionary<T, float> _timeInStates = [];
    private float _totalTime;

    public void Reset()
    {
        _timeInStates.Clear();
        _totalTime = 0;
    }

    public void Advance(T currentState, float deltaTime)
    {
        if (deltaTime <= 0) return;
        _timeInStates.AddOrCombine(currentState, deltaTime);
        _totalTime += deltaTime;
    }

    public float GetTimeSpentInState(T state) => _timeInStates.GetOrDefault(state);
    /// <summary>
    /// Before any time is booked the answer is 0, where the division would give NaN.
    /// </summary>
    public float GetTimeFractionSpentInState(T state) => _totalTime > 0 ? GetTimeSpentInState(state) / _totalTime : 0;
}
