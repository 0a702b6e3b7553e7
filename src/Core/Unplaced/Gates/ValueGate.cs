/*
 * Both sequences read _requesters lazily, so they show the requests at the time of the loop, not a
 * copy.
 */
namespace Core;

public abstract partial class ValueGate<TOperator, TValue>
{
    public IEnumerable<string> GetOperatorNames()
    {
        foreach (var id in _requesters.Keys) yield return id.ToString() ?? "";
    }

    public IEnumerable<KeyValuePair<TOperator, TValue>> GetOperatorsAndValues()
    {
        foreach (var request in _requesters) yield return request;
    }
}
