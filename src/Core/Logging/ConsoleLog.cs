using Engine;

namespace Core;

/// One entry of the engine's console, with the unix time it was written at.
public readonly partial record struct ConsoleLog(long TimeStamp, string Message, string StackTrace, ConsoleKind Type)
{
    public const int MaxLengthLog = 120;

    private DateTime Time => DateTimeOffset.FromUnixTimeSeconds(TimeStamp).UtcDateTime;

    public string ToStringFull() => $"{Time:G}\nType:{Type}\n\n{Message}\n\nStackTrace:\n\n{StackTrace}";

    public string ToStringShortenedWithTimeStamp() =>
        $"{Time.TimeOfDay}: {(Message.Length > MaxLengthLog ? Message[..MaxLengthLog] + "..." : Message)}";
}
