/*
 * Rescans the base class's dictionary on each `Reevaluate` and caches the winning value, so
 * reading `Value` is cheap.
 */
namespace Core;

/// The value of the requester with the greatest id, whoever came first.
public class OperatorPriorityGate<TOperator, TValue>(TValue defaultValue) : ValueGate<TOperator, TValue>(defaultValue) where TOperator : notnull
{
    private TValue _currentValue = defaultValue;

    public override TValue Value => _currentValue;

    protected override void Reevaluate()
    {
        _currentValue = _defaultValue;
        TOperator best = default!;
        // The flag admits the first id without comparing it to `default`, so negative ids can win
        // too.
        bool isFirst = true;
        foreach (var (id, value) in _requesters)
        {
            if (!isFirst && Comparer<TOperator>.Default.Compare(id, best) <= 0) continue;
            (best, _currentValue, isFirst) = (id, value, false);
        }
    }
}
