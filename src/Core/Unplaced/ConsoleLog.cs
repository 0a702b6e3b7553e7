namespace Core;

public partial record struct ConsoleLog
{
    public string ToStringWithTimeStamp() => $"{Time:G}: {Message}";
}
