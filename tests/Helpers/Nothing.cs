/// Says in full what is wrong, where `Assert.Equal` and `Assert.Empty` cut it off after some letters.
public static class Nothing
{
    public static void IsWrong(IEnumerable<string> faults) => IsWrong(string.Join('\n', faults));

    public static void IsWrong(string faults)
    {
        if (faults.Length > 0) throw new InvalidOperationException(faults);
    }
}
