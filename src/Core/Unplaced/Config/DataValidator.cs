namespace Core;

/// Collects a readable line for every authored value that is out of bounds or repeated.
public sealed class DataValidator
{
    private readonly List<string> _errors = new(10);

    /// Null when all is well.
    public List<string>? GetErrors() => _errors.Count == 0 ? null : _errors;

    public void Gt(string varName, int a, int b) => Check(a > b, varName, a, "<=", b);
    public void GtEq(string varName, int a, int b) => Check(a >= b, varName, a, "<", b);
    public void Lt(string varName, int a, int b) => Check(a < b, varName, a, ">=", b);
    public void LtEq(string varName, int a, int b) => Check(a <= b, varName, a, ">", b);

    /// `elementChecker` returns what is wrong with an element, or nothing.
    public void Array<T>(string varName, IReadOnlyList<T> list, int minCount, int maxCount, Func<T, string?>? elementChecker = null)
    {
        GtEq(varName + " count", list.Count, minCount);
        LtEq(varName + " count", list.Count, maxCount);
        if (elementChecker is null) return;

        for (int i = 0; i < list.Count; i++)
            if (elementChecker(list[i]) is { Length: > 0 } answer) _errors.Add($"{varName}[{i}] failed: {answer}");
    }

    public void ArrayUnique<T, K>(string varName, IReadOnlyList<T> list, Func<T, K> elementExtractor)
    {
        var seen = new HashSet<K>();
        for (int i = 0; i < list.Count; i++)
        {
            var key = elementExtractor(list[i]);
            if (!seen.Add(key)) _errors.Add($"{varName}[{i}] contained duplicate element '{key}'");
        }
    }

    private void Check(bool passes, string varName, int a, string relation, int b)
    {
        if (!passes) _errors.Add($"{varName}, {a} {relation} {b}");
    }
}
