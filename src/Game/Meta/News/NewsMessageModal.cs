using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// One of the news. Who opens it has read it.
[Dialog("News/NewsMessageModal", TapOutsideToClose = true)]
public sealed class NewsMessageModal : Modal
{
    private const float BodySize = 32;

    private UiRect _contentRoot = null!;
    private Message _message = new();

    public static NewsMessageModal Open(Message message)
    {
        var opened = UIModalService.Open<NewsMessageModal>();
        opened._message = message;
        return opened;
    }

    /// What wants to be seen without being asked for, once.
    public static Message? NextUnreadPopupMessage() =>
        Rozaru.Orrish.Get()?.NewsMessages.LastOrDefault(message => !message.MarkedAsRead && message.Properties.ContainsKey("popup"));

    protected override void Build() => _contentRoot = NewsListModal.BuildPage(this);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Rozaru.Orrish.Get()?.MarkPlayerCommMessageAsRead(_message);
        NewsListModal.CreateTitleCard(_message, _contentRoot);
        foreach (var (key, text) in NewsListModal.GetTexts(_message, "body"))
        {
            var label = GameKit.Print(_contentRoot, BodySize);
            (label.Name, label.Anchor) = ("text:" + key, TextAnchor.Top);
            label.SetNonLocalizedText(text);
            label.GetOrAddTextLinkClickHandler().OnLinkClicked += address => Links.Open(address);
        }
    }

    public override void OnBackPressed()
    {
        base.OnBackPressed();
        Close();
    }
}
