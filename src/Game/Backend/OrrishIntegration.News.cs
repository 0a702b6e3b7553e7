using Game.Backend.Sdk;

namespace Game.Backend;

/// News and push messages. The news of this device come with the game; nobody pushes anything to it.
public partial class OrrishIntegration
{
    public const string newsFeedName = "news";

    private FeedMessage[]? _newsMessages;
    private DateTime _newsDay;

    public FeedMessage[] NewsMessages
    {
        get
        {
            if (_newsMessages is null || _newsDay != DateTime.Today) (_newsMessages, _newsDay) = (LocalNews.Read(DateTime.Today), DateTime.Today);
            return _newsMessages;
        }
    }

    public int UnreadNewsMessages
    {
        get
        {
            int count = 0;
            foreach (var message in NewsMessages)
                if (!message.MarkedAsRead) count++;
            return count;
        }
    }

    public string GetPlayerCommAssetPath(AssetContentElement element) => element.FilePath;

    public void MarkPlayerCommMessageAsRead(Message message)
    {
        if (message is not FeedMessage { MarkedAsRead: false }) return;
        LocalNews.MarkAsRead(message.Id);
        _newsMessages = null;
    }

    public void InitPush() { }
    public void InitPush(string deviceToken) { }
}
