using Engine.Ui;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The news, each as its picture with a headline.
[Dialog("News/NewsListModal", TapOutsideToClose = true)]
public sealed partial class NewsListModal : Modal, IInMenu
{
    private const float PageHeight = 900, Top = 182;

    private UiRect _contentRoot = null!;

    public static MenuRow MenuRow => new(MenuPlace.More, "bell", LocalizationEntries.MENU_NEWS, Open, () => Rozaru.Orrish.Get()?.UnreadNewsMessages ?? 0);
    public static NewsListModal Open() => UIModalService.Open<NewsListModal>();

    protected override void Build() => _contentRoot = BuildPage(this);

    internal static UiRect BuildPage(Modal modal)
    {
        var frame = DialogFrame.Build(modal, hasCloseButton: true, width: 716);
        frame.Title.SetLocalizationReference(LocalizationEntries.MENU_NEWS);
        frame.Body.Padding = new Vector4(48, 64, 48, 96);
        frame.Buttons.Object.ActiveSelf = false;
        frame.HangFromTop(Top, PageHeight + 220);      // its title lies over that of the list behind
        var room = frame.AddRoom("Page", PageHeight);
        var content = Kit.Scroll(room, 22).Content!;
        content.Object.Get<Column>()!.Padding = new Vector4(0, 16, 0, 0);
        room.Object.Add<FitsItsContent>(fits => (fits.Content, fits.Tallest) = (content, PageHeight));
        return content;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        foreach (var message in Rozaru.Orrish.Get()?.NewsMessages ?? []) AddEntry(message);
    }

    private void AddEntry(Message message)
    {
        var entry = _contentRoot.AddRect(message.Name);
        entry.Object.Add<Column>();
        entry.Object.Add<HitArea>();
        if (CreateTitleCard(message, entry) is not { } card)
        {
            entry.Object.Destroy();
            return;
        }
        entry.Object.Add<UIGenericButton>(button => (button.ScaledRoot, button.DownScale) = (card.Object, 0.97f))
            .OnClick.AddListener(() => NewsMessageModal.Open(message));
    }

    public override void OnBackPressed()
    {
        base.OnBackPressed();
        Close();
    }
}
