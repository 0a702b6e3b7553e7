/*
 * Scans the requests again at each reevaluation and stores the lowest value, which Value then only
 * reads.
 */
namespace Core;

/// The lowest value that anybody asks for; nothing (0) while nobody does.
public class LowValueGate<TOperator, TValue>(TValue defaultValue) : ValueGate<TOperator, TValue>(defaultValue) where TOperator : notnull
{
    private TValue _lowestValue = default!;

    public override TValue Value => _lowestValue;

    protected override void Reevaluate()
    {
        _lowestValue = default!;
        bool isFirst = true;
        foreach (var (_, value) in _requesters)
        {
            // The first request is taken whatever it is, or the starting 0 would beat positive
            // values.
            if (isFirst || Comparer<TValue>.Default.Compare(value, _lowestValue) < 0) _lowestValue = value;
            isFirst = false;
        }
    }
}
