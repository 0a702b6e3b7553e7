namespace Core;

/// The lowest value that anybody asks for; nothing (0) while nobody does.
public class LowValueGate<TOperator, TValue>(TValue defaultValue) : ValueGate<TOperator, TValue>(defaultValue) where TOperator : notnull
{
    private TValue _lowestValue = default!;

    public override TValue Value => _lowestValue;

    protected override void Reevaluate() => _lowestValue = _requesters.Count == 0 ? default! : _requesters.Values.Min()!;
}
