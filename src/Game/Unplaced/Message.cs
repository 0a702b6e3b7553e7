namespace Game.Backend.Sdk;

public partial record Message
{
    public MessageSchedule? Schedule { get; init; }
}

/// When a message is shown; a missing end is open.
public sealed record MessageSchedule(DateTimeOffset? StartTime, DateTimeOffset? EndTime);
