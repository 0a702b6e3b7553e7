/*
 * Holds the largest of the requested values, found by a pass over all requesters in Reevaluate, so
 * that reading Value costs no search.
 */
namespace Core;

/// The highest value that anybody asks for; nothing (0) while nobody does.
public class HighValueGate<TOperator, TValue>(TValue defaultValue) : ValueGate<TOperator, TValue>(defaultValue) where TOperator : notnull
{
    private TValue _highestValue = default!;

    public override TValue Value => _highestValue;

    protected override void Reevaluate()
    {
        _highestValue = default!;
        bool isFirst = true;
        foreach (var (_, value) in _requesters)
        {
            // The first value is taken without comparing. Otherwise requests of -5 and -3 would
            // both lose to the starting 0, where -3 is the answer.
            if (isFirst || Comparer<TValue>.Default.Compare(value, _highestValue) > 0) _highestValue = value;
            isFirst = false;
        }
    }
}
