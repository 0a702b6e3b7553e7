using Game.Backend.Sdk;

namespace Game.Backend;

/// News and push messages: this device has no feed.
public partial class OrrishIntegration
{
    public const string newsFeedName = "news";

    public FeedMessage[] NewsMessages => [];
    public int UnreadNewsMessages => 0;
    public string GetPlayerCommAssetPath(AssetContentElement element) => element.FilePath;
    public void MarkPlayerCommMessageAsRead(Message message) { }
    public void InitPush() { }
    public void InitPush(string deviceToken) { }
}
