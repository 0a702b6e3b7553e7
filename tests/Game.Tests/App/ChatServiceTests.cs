using Game.Backend;
using Game.Backend.Sdk;

public class ChatServiceTests
{
    private static readonly DateTimeOffset Marker = new(2031, 5, 14, 14, 30, 0, TimeSpan.Zero);

    private static Chat.Message[] Messages(int count, DateTimeOffset first) =>
        [.. Enumerable.Range(0, count).Select(i => new Chat.Message { CreatedAt = first.AddMinutes(i) })];

    [Theory]
    [InlineData(50, 10, 60)]
    [InlineData(95, 10, 95)]
    [InlineData(5, 99, 99)]
    public void A_channel_lets_go_of_as_many_old_messages_as_came(int held, int received, int kept)
    {
        var channel = new ChatService.ChannelData();
        channel.Messages.AddRange(Messages(held, Marker));
        ChatService.Take(channel, Messages(received, Marker.AddDays(1)), Marker);
        Assert.Equal((kept, received), (channel.Messages.Count, channel.UnreadCount));
    }

    [Fact]
    public void Messages_are_unread_from_the_morning_of_the_last_visit_on()
    {
        var channel = new ChatService.ChannelData();
        ChatService.Take(channel, [.. Messages(1, Marker.AddHours(-5)), .. Messages(1, Marker.AddDays(-1))], Marker);
        Assert.Equal(1, channel.UnreadCount);
        Assert.True(channel.Messages[0].CreatedAt < channel.Messages[1].CreatedAt, "the oldest comes first");
    }
}
