/*
 * Shows one text message as a bubble with name, time, icon and a report button. Setup finds out
 * who speaks, applies the matching preset and fills in the texts; if the message text changed, it
 * asks for a resize, which ChatMessage.Update carries out through Resize. PatchPlayer later renews
 * name and icon without touching the text. OnReport opens a dialog whose button sends the report
 * through Report.
 */
using System.Globalization;
using System.Text;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.OrrishChat;
using Chat = Game.Backend.Sdk.Chat;

namespace Game.Meta;

/// What somebody says: the player at the right, others at the left, the game in the middle.
public sealed partial class ChatSpeechBubble : ChatMessage
{
    public enum SpeechBubbleType { You, Them, System }
    public record struct SpeechBubblePreset(Color NickNameColor, Color MessageColor, Color BubbleColor, ChatMessageAlignment Alignment, bool ShowIconAndFrame);

    private const float MinHeight = 70, Width = 614, IconSize = 88;
    private const string TimeFormat = "MM/dd/yyyy HH:mm:ss";

    private readonly Dictionary<SpeechBubbleType, SpeechBubblePreset> _bubblePresets = new()
    {
        [SpeechBubbleType.You] = new(Color.Parse("#365F96"), Color.Parse("#2097E4"), Color.Parse("#C5EBFF"), ChatMessageAlignment.Right, true),
        [SpeechBubbleType.Them] = new(Color.Parse("#2097E4"), Color.Black, Color.White, ChatMessageAlignment.Left, true),
        [SpeechBubbleType.System] = new(Color.Parse("#E46873"), Color.Black, Color.Parse("#FFC6CB"), ChatMessageAlignment.Middle, false),
    };

    private PlayerIcon _playerIcon = null!;
    private LocalizedTextLabel _nickNameText = null!, _messageText = null!, _timestampText = null!;
    private Image _bubbleBg = null!, _themArrow = null!, _youArrow = null!;
    private ScalingButton _reportButton = null!;
    private Chat.Message? _message;
    private SpeechBubbleType _bubbleType;

    public override float SpacingY => 30;

    public static ChatSpeechBubble Create(Transform parent)
    {
        var box = parent.AddRect("Speech bubble").Place(new Vector2(0, 1), Vector2.Zero, new Vector2(Width, 120));
        var bubble = box.Object.Add<ChatSpeechBubble>();
        bubble._bubbleBg = Kit.Frame(box, "chat-bubble");
        bubble._themArrow = Arrow(bubble._bubbleBg.Rect, "chat-arrow-other", 0);
        bubble._youArrow = Arrow(bubble._bubbleBg.Rect, "chat-arrow-mine", 1);
        bubble._nickNameText = ClanScreens.Written(bubble._bubbleBg.Transform, 26);
        bubble._nickNameText.Rect.Place(new Vector2(0, 1), new Vector2(34, -14), new Vector2(236, 34));
        bubble._timestampText = ClanScreens.Written(bubble._bubbleBg.Transform, 20, isSecond: true);
        bubble._timestampText.Rect.Place(Vector2.One, new Vector2(-32, -15), new Vector2(200, 34));
        bubble._timestampText.Align = TextAlign.Right;
        bubble._messageText = GameKit.Print(bubble._bubbleBg.Transform, 28);
        // The insets take 20 below and 48 above the text, 68 in all, which MinHeight of 70 covers.
        bubble._messageText.Rect.Fill(34, 20, 32, 48);
        (bubble._messageText.Align, bubble._messageText.EmojiSupport) = (TextAlign.Left, true);
        bubble._playerIcon = PlayerIcon.Create(box, IconSize);
        bubble._reportButton = GameKit.Round<ScalingButton>(box, "report", bubble.OnReport);
        // Drawn at half scale, so its 96 units show as 48, in the 92 wide strip that a
        // left-aligned bubble leaves free.
        bubble._reportButton.Rect.Place(new Vector2(0, 1), new Vector2(14, -78), new Vector2(96, 96));
        bubble._reportButton.Rect.LocalScale = new Vector3(0.5f, 0.5f, 1);
        return bubble;
    }

    private static Image Arrow(UiRect bubble, string piece, float side) =>
        bubble.AddRect("Arrow").Place(new Vector2(side, 1), Vector2.Zero, new Vector2(56, 64))
            .Object.Add<Image>(image => (image.Sprite, image.TakesHits) = (Kit.Piece(piece), false));

    public ChatSpeechBubble Setup(Chat.Message message, ChatUserMessageData? userInfo)
    {
        _message = message;
        Describe(new ChatPlayerInfo(message.AuthorPlayerId ?? "", message.AuthorNickname ?? "", userInfo));
        // No author id means the game speaks, the player's own key means You, and any other id
        // means Them. The preset, the arrows and the report button follow from this, so it comes
        // first.
        _bubbleType = string.IsNullOrEmpty(message.AuthorPlayerId)
            ? SpeechBubbleType.System : message.AuthorPlayerId == ClanScreens.OwnKey ? SpeechBubbleType.You : SpeechBubbleType.Them;
        _reportButton.Object.ActiveSelf = _themArrow.Object.ActiveSelf = _bubbleType == SpeechBubbleType.Them;
        _youArrow.Object.ActiveSelf = _bubbleType == SpeechBubbleType.You;
        ApplyBubblePreset(_bubblePresets[_bubbleType]);
        if (userInfo is not null) _playerIcon.Setup((PlayerIconEnum)userInfo.PlayerIconIdV2, (PlayerIconFrameEnum)userInfo.PlayerIconFrameIdV2);
        _nickNameText.SetNonLocalizedText(_bubbleType == SpeechBubbleType.System ? "SYSTEM" : message.AuthorNickname ?? "");
        // The invariant culture keeps the slashes and colons of the format; another culture could
        // put its own separators there.
        _timestampText.SetNonLocalizedText(message.CreatedAt.ToLocalTime().ToString(TimeFormat, CultureInfo.InvariantCulture));
        // Halves of signs and signs that nobody can draw become grey question marks, and emoji pictures. The rest stays as it was typed, tags as well.
        _messageText.IsRich = true;
        string before = _messageText.Text;
        _messageText.SetNonLocalizedText(Readable(message.Text.Trim()));
        // Measuring waits for the next Update, so until then Height is still the old one. The or
        // keeps a resize that was already pending when the text is the same as before.
        _pendingResize |= before != _messageText.Text;
        return this;
    }

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        // Boxes of other players and patches that bring nothing new end here.
        if (!_describedPlayers.TryGetValue(newInfo.id, out var known) || !known.AnythingChanged(newInfo)) return;
        _describedPlayers[newInfo.id] = newInfo;
        _nickNameText.SetNonLocalizedText(newInfo.displayName);
        // The icon is redrawn only when both ids are valid, so a patch that has just a name keeps
        // the picture.
        if (!newInfo.iconId.IsInvalid && !newInfo.frameId.IsInvalid) _playerIcon.Setup(newInfo.iconId, newInfo.frameId);
    }

    private static string Readable(string text)
    {
        var readable = new StringBuilder(text.Length);
        // The label reads tags, which the grey question marks need. A typed less-than sign is
        // therefore wrapped in noparse, so that tags somebody types appear as text. A lone half of
        // a surrogate pair comes out of EnumerateRunes as the replacement character and is tested
        // like any other sign.
        foreach (var rune in text.EnumerateRunes())
            readable.Append(!ClanScreens.CanDraw(rune) && !EmojiSearchEngine.HasPicture(rune)
                ? TextTools.Color("?", new Color(0.5f, 0.5f, 0.5f)) : rune.Value == '<' ? "<noparse><</noparse>" : rune.ToString());
        return readable.ToString();
    }

    public void ApplyBubblePreset(SpeechBubblePreset preset)
    {
        (_nickNameText.Color, _messageText.Color) = (preset.NickNameColor, preset.MessageColor);
        _bubbleBg.Color = _themArrow.Color = preset.BubbleColor;
        SetAlignment(preset.Alignment);
        _playerIcon.Object.ActiveSelf = preset.ShowIconAndFrame;
        // Each pair adds up to 102, so the bubble is 614 - 102 = 512 wide at every alignment and a
        // text wraps the same way in each. The 92 makes room for the 88 wide icon.
        var (left, right) = preset.Alignment switch
        {
            ChatMessageAlignment.Left => (92, 10), ChatMessageAlignment.Right => (10, 92), _ => (51, 51),
        };
        _bubbleBg.Rect.Fill(left, 0, right, 0);
        _playerIcon.Rect.Place(new Vector2(preset.Alignment == ChatMessageAlignment.Right ? 1 : 0, 1), Vector2.Zero, new Vector2(IconSize, IconSize));
    }

    /// <summary>
    /// The height follows the text at its present width: a text measured at 34 gives 34 + 70 = 104,
    /// and an empty one or a negative measure gives 70. HeightChangedEvent is left to
    /// ChatMessage.Update, which compares Height before and after.
    /// </summary>
    public override void Resize()
    {
        float height = _messageText.MeasureFor(_messageText.Rect.Width).Y;
        Height = (height > 0 ? height : 0) + MinHeight;
        Rect.SetHeight(Height);
    }

    public void OnReport()
    {
        // The message is held in a local that the dialog's button captures, so the report still
        // concerns this message if the box shows another one by then.
        if (_message is not { } message || _bubbleType != SpeechBubbleType.Them) return;
        var modal = GenericPromptModal.Open().SetContentBorder(new(20, 20, 20, 20)).SetPromptsPadding(40);
        modal.AddText(LocalizationEntries.UI_REPORT_PLAYER, 32, GenericPromptModal.ElementLayout.FillTopPrompt);
        modal.AddText(LocalizationEntries.UI_CHAT_REPORT_DROPDOWN_TITLE, 18, GenericPromptModal.ElementLayout.Left);
        // The order counts: positions 0 to 2 are cast straight to ReportReason, so the first three
        // entries must stay in line with that enum. Position 3, or any other value, becomes Other.
        var reason = modal.AddDropdown([LocalizationEntries.UI_CHAT_REPORT_HARASSMENT, LocalizationEntries.UI_CHAT_REPORT_PROFANITY,
            LocalizationEntries.UI_CHAT_REPORT_NICKNAME, LocalizationEntries.UI_CHAT_REPORT_OTHER], GenericPromptModal.ElementLayout.Left);
        modal.AddSpace(40);
        var comment = modal.AddTextField(150, GenericPromptModal.ElementLayout.FillWidth);
        modal.AddButton(modal.Close, LocalizationEntries.UI_CANCEL, GenericPromptModal.ElementLayout.LeftBottomPrompt);
        modal.AddButton(() =>
        {
            // The report isn't awaited, so the dialog closes at once and the answer comes later in
            // a box of its own.
            _ = Report(message, reason.Value is >= 0 and <= 2 ? (Chat.ReportReason)reason.Value : Chat.ReportReason.Other, comment.Text);
            modal.Close();
        }, LocalizationEntries.UI_REPORT_PLAYER, GenericPromptModal.ElementLayout.RightBottomPrompt, Color.Red);
    }

    private static async Task Report(Chat.Message message, Chat.ReportReason reason, string comment)
    {
        // Without a chat service nothing is sent and no answer appears.
        if (Rozaru.Chat.Get() is not { } chat) return;
        GenericPromptModal.OpenSmallMessageBox(LocalizationEntries.UI_REPORT_PLAYER, await chat.ReportMessage(message, reason, comment)
            ? LocalizationEntries.UI_REPORT_PLAYER_RESPONSE : LocalizationEntries.MSG_CONNECTION_ERROR);
    }
}
