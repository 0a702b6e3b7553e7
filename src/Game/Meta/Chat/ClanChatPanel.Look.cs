/*
 * Builds the parts of the clan chat: a scrolling window of messages above a foot with buttons and
 * the text field, and a notice box at the top. OnCreated calls BuildLook before anything else here
 * uses these fields. Most buttons get their listeners in OnFirstFrame.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ClanChatPanel
{
    private const float FootHeight = 112, NoticeHeight = 70;

    private TextField _chatInputField = null!;
    private UiRect _messagesRoot = null!;
    private ScrollView _scrollRect = null!;
    private LocalizedTextLabel _chatDisabledText = null!;
    private ChatMessageBoxFactory _chatMessageBoxFactory = null!;
    private ScalingButton _lookForMatchButton = null!, _shareButton = null!;
    private ScalingButton? _joinDiscordButton;
    private ClanDailyMessageBox _clanDailyMessageBox = null!;

    private void BuildLook()
    {
        // The window ends where the foot begins, so messages scroll and are clipped above the
        // buttons.
        var window = Rect.AddRect("Window").Fill(0, FootHeight, 0, 0);
        window.Object.Add<HitArea>();
        window.Object.Add<ClipArea>();
        // The height starts at 0 and is set by ResizeMessagesRect.
        _messagesRoot = window.AddRect("Messages").Top(0, 0, 4);
        _scrollRect = window.Object.Add<ScrollView>(view => view.Content = _messagesRoot);
        // The factory sits on the scrolled content because it creates boxes as children of its own
        // transform.
        _chatMessageBoxFactory = _messagesRoot.Object.Add<ChatMessageBoxFactory>();
        _chatDisabledText = GameKit.Print(Rect, 32, LocalizationEntries.MENU_CLAN_CHAT_OFF, isSecond: true);
        _chatDisabledText.Object.ActiveSelf = false;
        _clanDailyMessageBox = ClanDailyMessageBox.Create(Rect);
        _clanDailyMessageBox.Rect.Top(NoticeHeight, -4);
        // Hidden until OnClanInfoChanged brings a text, which also keeps the panel's top spacing
        // at the smaller value.
        _clanDailyMessageBox.Object.ActiveSelf = false;

        var foot = Rect.AddRect("Foot").Bottom(FootHeight);
        _shareButton = GameKit.Round<ScalingButton>(foot, "share");
        _shareButton.Rect.Place(new Vector2(0, 0.5f), new Vector2(4, 4), _shareButton.Rect.Size);
        TutorialUiElement.Mark(_shareButton.Object, Proto.UIElementId.ElementMainmenuClanpanelChatShare);
        // The next free place from the left. With the Discord button it moves from 110 to 216, and
        // the text field starts there, so it fills whatever the buttons leave.
        float left = 110;
        // Without an address the button isn't made and its field stays null.
        if (Player.MetaGameSetup?.Discord is { DiscordGlobalUrl.Length: > 0 })
        {
            _joinDiscordButton = GameKit.Round<ScalingButton>(foot, "globe", OnDiscordButtonPressed);
            _joinDiscordButton.Rect.Place(new Vector2(0, 0.5f), new Vector2(left, 4), _joinDiscordButton.Rect.Size);
            TutorialUiElement.Mark(_joinDiscordButton.Object, Proto.UIElementId.ElementMainmenuClanpanelDiscord);
            left += 106;
        }
        _lookForMatchButton = GameKit.Round<ScalingButton>(foot, "page-battle");
        _lookForMatchButton.Rect.Place(new Vector2(1, 0.5f), new Vector2(-4, 4), _lookForMatchButton.Rect.Size);
        _chatInputField = Kit.Field(foot, "", LocalizationEntries.UI_ENTER_TEXT.GetLocalizedString());
        TutorialUiElement.Mark(_chatInputField.Object, Proto.UIElementId.ElementMainmenuClanpanelChatArea);
        // The 110 at the right keeps the field clear of the match button.
        _chatInputField.Rect.Fill(left, 12, 110, 8);
        (_chatInputField.Name, _chatInputField.MostCharacters, _chatInputField.IsForTalk) = ("Chat", MessageCharacterLimit, true);
    }
}
