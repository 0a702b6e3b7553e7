namespace Core;

public sealed partial class ChannelCollection
{
    public bool IsValid => _groups is not null;

    /// Channels that were made before go on writing.
    public void Destroy() => (_loggerHooks, _groups) = (null, null);
}
