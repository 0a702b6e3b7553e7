/*
 * Gives each channel the same console writer and files it under a group name when one is given.
 * Log walks GetAllGroups and then GetAllChannels to change levels in bulk. A channel made without
 * a group goes back to the caller but is not kept here, so such a walk does not reach it.
 */
namespace Core;

/// Makes channels on one writer and keeps them in named groups, so that their levels can be changed together.
public sealed partial class ChannelCollection
{
    private ConsoleLogWriter? _loggerHooks = new();
    private OrderedDictionary<string, ChannelGroup>? _groups = new(10);

    public StdChannel CreateChannel(string name, string? group = null)
    {
        var channel = new StdChannel(name, _loggerHooks!);
        if (!string.IsNullOrEmpty(group)) AddChannelToGroup(channel, group);
        return channel;
    }

    public DebugChannel CreateDebugChannel(string name, string? group = null)
    {
        var channel = new DebugChannel(name, _loggerHooks!);
        if (!string.IsNullOrEmpty(group)) AddChannelToGroup(channel, group);
        return channel;
    }

    /// <summary>
    /// The group is made when its name first comes up; adding a channel twice would list it twice.
    /// </summary>
    public void AddChannelToGroup(Channel channel, string groupName) =>
        _groups!.GetOrAdd(groupName, () => new ChannelGroup(groupName)).Add(channel);

    /// In the order of their creation.
    public IEnumerable<ChannelGroup> GetAllGroups()
    {
        foreach (var group in _groups!.Values) yield return group;
    }
}

public sealed class ChannelGroup(string name)
{
    private readonly List<Channel> _channels = new(10);

    public string Name { get; } = name;

    public void Add(Channel channel) => _channels.Add(channel);

    public IEnumerable<Channel> GetAllChannels()
    {
        foreach (var channel in _channels) yield return channel;
    }
}
