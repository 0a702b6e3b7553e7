namespace Core;

/// The highest value that anybody asks for; nothing (0) while nobody does.
public class HighValueGate<TOperator, TValue>(TValue defaultValue) : ValueGate<TOperator, TValue>(defaultValue) where TOperator : notnull
{
    private TValue _highestValue = default!;

    public override TValue Value => _highestValue;

    protected override void Reevaluate() => _highestValue = _requesters.Count == 0 ? default! : _requesters.Values.Max()!;
}
