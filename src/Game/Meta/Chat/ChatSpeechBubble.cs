using System.Text;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.OrrishChat;
using Chat = Game.Backend.Sdk.Chat;

namespace Game.Meta;

/// What somebody says: the player at the right, others at the left, the game in the middle.
public sealed class ChatSpeechBubble : ChatMessage
{
    public enum SpeechBubbleType { You, Them, System }
    public record struct SpeechBubblePreset(Color NickNameColor, Color MessageColor, Color BubbleColor, ChatMessageAlignment Alignment, bool ShowIconAndFrame);

    private const float MinHeight = 70, LineMargin = 12, Width = 614, IconSize = 88;      // the game says its lines without a bubble

    private readonly Dictionary<SpeechBubbleType, SpeechBubblePreset> _bubblePresets = new()
    {
        [SpeechBubbleType.You] = new(Color.Parse("#365F96"), Palette.Ink, Color.White, ChatMessageAlignment.Right, true),
        [SpeechBubbleType.Them] = new(Color.Parse("#2375BB"), Palette.Ink, Color.White, ChatMessageAlignment.Left, true),
        [SpeechBubbleType.System] = new(Color.Clear, Palette.Gain, Color.Clear, ChatMessageAlignment.Middle, false),
    };

    private PlayerIcon _playerIcon = null!;
    private LocalizedTextLabel _nickNameText = null!, _messageText = null!, _timestampText = null!;
    private Image _bubbleBg = null!;
    private ScalingButton _reportButton = null!;
    private Chat.Message? _message;
    private SpeechBubbleType _bubbleType;
    private long _minutes;

    public override float SpacingY => 30;

    public static ChatSpeechBubble Create(Transform parent)
    {
        var box = parent.AddRect("Speech bubble").Place(new Vector2(0, 1), Vector2.Zero, new Vector2(Width, 120));
        var bubble = box.Object.Add<ChatSpeechBubble>();
        bubble._bubbleBg = Kit.Frame(box, "chat-other");
        bubble._nickNameText = ClanScreens.Written(bubble._bubbleBg.Transform, 26);
        bubble._nickNameText.Rect.Place(new Vector2(0, 1), new Vector2(26, -14), new Vector2(230, 34));
        bubble._timestampText = ClanScreens.Written(bubble._bubbleBg.Transform, 24, isSecond: true);
        bubble._messageText = GameKit.Print(bubble._bubbleBg.Transform, 28);
        bubble._messageText.IsRich = false;
        bubble._playerIcon = PlayerIcon.Create(box, IconSize);
        bubble._reportButton = GameKit.Round<ScalingButton>(box, "info", bubble.OnReport);
        bubble._reportButton.Rect.Place(new Vector2(0, 1), new Vector2(14, -78), new Vector2(96, 96));
        bubble._reportButton.Rect.LocalScale = new Vector3(0.5f, 0.5f, 1);
        return bubble;
    }

    public ChatSpeechBubble Setup(Chat.Message message, ChatUserMessageData? userInfo)
    {
        _message = message;
        Describe(new ChatPlayerInfo(message.AuthorPlayerId ?? "", message.AuthorNickname ?? "", userInfo));
        _bubbleType = string.IsNullOrEmpty(message.AuthorPlayerId)
            ? SpeechBubbleType.System : message.AuthorPlayerId == ClanScreens.OwnKey ? SpeechBubbleType.You : SpeechBubbleType.Them;
        _reportButton.Object.ActiveSelf = _bubbleType == SpeechBubbleType.Them;
        ApplyBubblePreset(_bubblePresets[_bubbleType]);
        if (userInfo is not null) _playerIcon.Setup((PlayerIconEnum)userInfo.PlayerIconIdV2, (PlayerIconFrameEnum)userInfo.PlayerIconFrameIdV2);
        ShowName(_bubbleType == SpeechBubbleType.System ? "" : message.AuthorNickname ?? "");
        string text = Readable(message.Text).Trim();
        if (text == _messageText.Text) return this;
        _messageText.SetNonLocalizedText(text);
        _pendingResize = true;
        return this;
    }

    /// With its time right behind it.
    private void ShowName(string name)
    {
        _nickNameText.SetNonLocalizedText(name);
        float width = MathF.Min(_nickNameText.MeasureFor(float.PositiveInfinity).X, _nickNameText.Rect.Width);
        _timestampText.Rect.Place(new Vector2(0, 1), new Vector2(26 + width + 14, -15), new Vector2(200, 34));
        ShowTime();
    }

    private long Minutes => _message is { } message ? Math.Max(0, ClanScreens.Player.ServerTimeRaw - message.CreatedAt.ToUnixTimeSeconds()) / 60 : 0;

    private void ShowTime()
    {
        _minutes = Minutes;
        _timestampText.SetNonLocalizedText(_bubbleType == SpeechBubbleType.System ? "" : ClanScreens.TimeSince(_minutes * 60));
    }

    protected override void Update()
    {
        base.Update();
        if (Minutes != _minutes) ShowTime();
    }

    /// Halves of signs and signs that nobody can draw become question marks. The rest stays as it was typed.
    private static string Readable(string text)
    {
        var readable = new StringBuilder(text.Length);
        foreach (var rune in text.EnumerateRunes())
            readable.Append(ClanScreens.CanDraw(rune) ? rune.ToString() : "?");
        return readable.ToString();
    }

    public void ApplyBubblePreset(SpeechBubblePreset preset)
    {
        bool isRight = preset.Alignment == ChatMessageAlignment.Right, isMiddle = preset.Alignment == ChatMessageAlignment.Middle;
        (_nickNameText.Color, _messageText.Color) = (preset.NickNameColor, preset.MessageColor);
        _bubbleBg.Color = preset.BubbleColor;
        SetAlignment(preset.Alignment);
        _playerIcon.Object.ActiveSelf = preset.ShowIconAndFrame;
        _bubbleBg.Sprite = Kit.Piece(isRight ? "chat-mine" : "chat-other");
        _bubbleBg.Rect.Fill(isMiddle ? 51 : isRight ? 10 : 92, 0, isMiddle ? 51 : isRight ? 92 : 10, 0);
        _messageText.Align = isMiddle ? TextAlign.Center : TextAlign.Left;
        if (isMiddle) _messageText.Rect.Fill(0, LineMargin / 2, 0, LineMargin / 2);
        else _messageText.Rect.Fill(26, 20, 20, 48);
        var side = new Vector2(isRight ? 1 : 0, 1);
        _playerIcon.Rect.Place(side, Vector2.Zero, new Vector2(IconSize, IconSize));
    }

    public override void Resize()
    {
        float height = _messageText.MeasureFor(_messageText.Rect.Width).Y;
        Height = (height > 0 ? height : 0) + (_bubbleType == SpeechBubbleType.System ? LineMargin : MinHeight);
        Rect.SetHeight(Height);
    }

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        if (!_describedPlayers.TryGetValue(newInfo.id, out var known) || !known.AnythingChanged(newInfo)) return;
        _describedPlayers[newInfo.id] = newInfo;
        ShowName(newInfo.displayName);
        if (!newInfo.iconId.IsInvalid && !newInfo.frameId.IsInvalid) _playerIcon.Setup(newInfo.iconId, newInfo.frameId);
    }

    public void OnReport()
    {
        if (_message is not { } message || _bubbleType != SpeechBubbleType.Them) return;
        var modal = GenericPromptModal.Open().SetContentBorder(new(20, 20, 20, 20)).SetPromptsPadding(40);
        modal.AddText(LocalizationEntries.UI_REPORT_PLAYER, 32, GenericPromptModal.ElementLayout.FillTopPrompt);
        modal.AddText(LocalizationEntries.UI_CHAT_REPORT_DROPDOWN_TITLE, 18, GenericPromptModal.ElementLayout.Left);
        var reason = modal.AddDropdown([LocalizationEntries.UI_CHAT_REPORT_HARASSMENT, LocalizationEntries.UI_CHAT_REPORT_PROFANITY,
            LocalizationEntries.UI_CHAT_REPORT_NICKNAME, LocalizationEntries.UI_CHAT_REPORT_OTHER], GenericPromptModal.ElementLayout.Left);
        modal.AddSpace(40);
        var comment = modal.AddTextField(150, GenericPromptModal.ElementLayout.FillWidth);
        modal.AddButton(modal.Close, LocalizationEntries.UI_CANCEL, GenericPromptModal.ElementLayout.LeftBottomPrompt);
        modal.AddButton(() =>
        {
            Rozaru.Chat.Get()?.ReportMessage(message, reason.Value is >= 0 and <= 2 ? (Chat.ReportReason)reason.Value : Chat.ReportReason.Other, comment.Text);
            modal.Close();
        }, LocalizationEntries.UI_REPORT_PLAYER, GenericPromptModal.ElementLayout.RightBottomPrompt, Color.Red);
    }
}
