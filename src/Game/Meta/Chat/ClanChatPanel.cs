/*
 * Shows the clan's chat as a stacked, scrolling list of boxes. Update polls the chat service:
 * TakeMessages picks the messages not yet shown, SetupNewMessages turns them into boxes from the
 * factory, and AddMessage places them. Changes to heights or order only set flags, which Update
 * works off on a later pass. Setup chooses the clan and CleanUp ends the polling by emptying its
 * key. Names and pictures seen in messages are remembered, so that a change reaches older boxes
 * too.
 */
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.OrrishChat;
using Chat = Game.Backend.Sdk.Chat;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;
using Player = Game.Backend.Player;

namespace Game.Meta;

/// What the members of the clan say to each other.
public sealed partial class ClanChatPanel : MainMenuPanelBase
{
    /// <summary>
    /// MessageCount limits both how far back the channel is read and how many boxes are kept.
    /// </summary>
    public const int MessageCount = 50, MessageCharacterLimit = 200;
    private const float _bottomSpacingY = 110;

    private readonly List<ChatMessage> _messageBubbles = [];
    /// <summary>
    /// The first map keeps what was first seen of a player, the second the latest that differed.
    /// LogPlayerInfo compares with both.
    /// </summary>
    private readonly Dictionary<string, ChatPlayerInfo> _playerInfos = [], _newPlayerInfos = [];
    private readonly HashSet<string> _shownMessages = [];      // by id
    private string _clanDbKey = "";
    private (string Name, ulong Icon, ulong Frame) _own;       // as the lines show it
    private int _receivedCount, _takenBack;      // of the channel, when it was last looked at
    private bool _resizeMessagesRect, _repositionMessages;
    /// <summary>
    /// Where the next box goes, counted from the top: it starts at minus the top spacing and falls
    /// with each box.
    /// </summary>
    private float _messageBoxNextY;
    private long _nextShareAllowedAt;      // server time; 0: at once

    public event Action? OnMessageReceivedEvent;

    private static Player Player => ClanScreens.Player;
    /// <summary>
    /// The larger value makes room for the 70 high notice.
    /// </summary>
    private float _topSpacingY => _clanDailyMessageBox.Object.ActiveSelf ? 80 : 50;

    protected override void OnCreated()
    {
        // The look must be built before _topSpacingY is read, because that asks the notice box
        // whether it is shown.
        base.OnCreated();
        BuildLook();
        _messageBoxNextY = -_topSpacingY;
    }

    protected override void OnFirstFrame()
    {
        if (!Player.IsClanChatEnabled)
        {
            _chatDisabledText.Object.ActiveSelf = true;
            _scrollRect.Object.ActiveSelf = _chatInputField.Object.ActiveSelf = _shareButton.Object.ActiveSelf = false;
        }
        _chatInputField.Finished += text =>
        {
            if (Host.Input.WasPressed(Key.Enter)) OnChatInput(text);      // whoever leaves the field may come back to it
        };
        _lookForMatchButton.OnClick.AddListener(() => FriendlyMatchListModal.Open().Setup(MatchType.ClanFriendly));
        _shareButton.OnClick.AddListener(Share);
    }

    public void Setup(PlayerClanInfo playerClanInfo)
    {
        // The notice is renewed even when the clan stays the same. Only a new key clears the list,
        // and the next Update fills it again.
        OnClanInfoChanged(playerClanInfo);
        if (playerClanInfo.ClanInfo?.ClanDbKey is not { } key || key == _clanDbKey) return;
        if (_messageBubbles.Count > 0) ClearMessages();
        _clanDbKey = key;
    }

    public void OnClanInfoChanged(PlayerClanInfo? playerClanInfo)
    {
        if (playerClanInfo is null) return;
        string message = playerClanInfo.ClanMessageInfo?.Message ?? "";
        bool wasShown = _clanDailyMessageBox.Object.ActiveSelf, isShown = message.Length > 0;
        _clanDailyMessageBox.Object.ActiveSelf = isShown;
        if (isShown) _clanDailyMessageBox.SetMessage(message);
        // The top spacing depends on whether the notice is shown, not on its text, so another text
        // alone moves nothing.
        if (wasShown != isShown) OnHeightChanged();
    }

    public void CleanUp()
    {
        _clanDbKey = "";
        if (_messageBubbles.Count > 0) ClearMessages();
    }

    /// <summary>
    /// Positions come before the height of the content. Messages are taken last: AddMessage places
    /// them at once, and the content grows in the next Update.
    /// </summary>
    protected override void Update()
    {
        if (_clanDbKey.Length > 0 && _own != Own) FollowOwnName();
        if (_repositionMessages) RepositionMessages();
        if (_resizeMessagesRect) ResizeMessagesRect();
        if (_clanDbKey.Length > 0 && Player.ClanInfo is { } clan && Rozaru.Chat.Get() is { } chat) TakeMessages(chat, clan.ClanDbKey);
    }

    /// Whatever the chat holds is shown, also what has been read before.
    private void TakeMessages(ChatService chat, string clan)
    {
        var channel = chat.GetClanChannel(clan);
        // Clearing also sets _receivedCount to 0, so the messages the channel still holds are
        // shown afresh below.
        if (channel.TakenBack != _takenBack)
        {
            ClearMessages();
            _takenBack = channel.TakenBack;
        }
        if (channel.UnreadCount > 0) chat.GetClanUnreadMessagesAndMark(clan);
        if (channel.ReceivedCount == _receivedCount) return;
        _receivedCount = channel.ReceivedCount;
        // Add both tests and records the id. If 10 messages are shown and the channel now has 12,
        // only the 2 new ids pass. Ids of boxes that were dropped stay recorded, so those messages
        // don't come back.
        SetupNewMessages([.. channel.Messages.TakeLast(MessageCount).Where(message => _shownMessages.Add(message.Id))]);
    }

    public void SetupNewMessages(List<Chat.Message> messages)
    {
        foreach (var message in messages)
        {
            var data = new ChatUserMessageData { PlayerIconIdV2 = Picture(message, "icon", InventoryExtension.PlayerIconEnumIdCorvan),
                PlayerIconFrameIdV2 = Picture(message, "frame", InventoryExtension.PlayerIconFrameEnumBraidedPattern) };
            // Logged before the box is filled: the patch is for older boxes, while the new one
            // gets the same data from its Setup.
            LogPlayerInfo(message.AuthorPlayerId, message.AuthorNickname ?? "", data);
            ChatMessage box = ChatPlaybackMessage.MatchIn(message) is { } match
                ? _chatMessageBoxFactory.GetMessageBox<ChatPlaybackMessage>()!.Setup(match, message.AuthorPlayerId ?? "", message.AuthorNickname ?? "")
                : _chatMessageBoxFactory.GetMessageBox<ChatSpeechBubble>()!.Setup(WithHeroes(message), data);
            AddMessage(box.SetTimestamp(message.CreatedAt.UtcTicks));
        }
        // Own messages carry the name they were sent with, so the present one is applied over
        // them.
        FollowOwnName();
    }

    /// The sender's own, as far as the message tells.
    private static ulong Picture(Chat.Message message, string property, ulong otherwise) =>
        ulong.TryParse(message.Properties.GetValueOrDefault(property), out ulong id) && id != 0 ? id : otherwise;

    /// Messages name heroes by their ids: each player reads them in the own language.
    private static Chat.Message WithHeroes(Chat.Message message)
    {
        // The property is a list of ids with commas. Ids that aren't numbers or have no asset give
        // null and are dropped, and the remaining names are joined in place of the marker. The
        // text goes into a copy, so the channel's message keeps its marker.
        if (message.Properties.GetValueOrDefault("heroes") is not { Length: > 0 } heroes) return message;
        var names = heroes.Split(',').Select(NameOf).OfType<string>();
        return message with { Text = message.Text.Replace("{hero}", string.Join(", ", names), StringComparison.Ordinal) };

        static string? NameOf(string id) => int.TryParse(id, out int hero)
            ? NewCharacterAssets.Instance?.GetCharacterAsset((CharacterTypeId)hero, false)?.LocalizedName.GetLocalizedString() : null;
    }

    public void LogPlayerInfo(string? id, string displayName, ChatUserMessageData data)
    {
        // Messages of the game have no author id and are not tracked.
        if (string.IsNullOrEmpty(id)) return;
        // Say a player is first seen as Ann and then as Bea: this differs from the first entry, so
        // Bea is stored as newer and patched in. If Ann comes back, she equals the first entry but
        // not the newer one, so the boxes are patched again.
        if (!_playerInfos.TryGetValue(id, out var first)) _playerInfos[id] = new(id, displayName, data);
        else if (first.AnythingChanged(displayName, data) || _newPlayerInfos.TryGetValue(id, out var newer) && newer.AnythingChanged(displayName, data))
            PatchPlayerInfo(_newPlayerInfos[id] = new(id, displayName, data));
    }

    public void PatchPlayerInfo(ChatPlayerInfo playerInfo)
    {
        // Each box decides for itself whether it describes this player.
        foreach (var box in _messageBubbles) box.PatchPlayer(playerInfo);
    }

    private static (string Name, ulong Icon, ulong Frame) Own =>
        (Player.DisplayName, Player.Inventory.Player.CurrentIconV2, Player.Inventory.Player.CurrentIconFrameV2);

    /// Whoever has just taken another name sees it at once, also behind the dialog that asked for it.
    private void FollowOwnName()
    {
        // Stored first, so the comparison in Update is settled until something changes again.
        _own = Own;
        LogPlayerInfo(ClanScreens.OwnKey, _own.Name, new() { PlayerIconIdV2 = _own.Icon, PlayerIconFrameIdV2 = _own.Frame });
    }

    public void AddMessage(ChatMessage chatMessage)
    {
        _messageBubbles.Add(chatMessage);
        // Free takes this handler off again. Without that, a box used twice would call it twice.
        chatMessage.HeightChangedEvent += OnHeightChanged;
        chatMessage.Transform.SetParent(_messagesRoot, keepWorld: false);
        OnMessageReceivedEvent?.Invoke();
        // The first box in the list makes way, and the others move up with the next repositioning.
        if (_messageBubbles.Count > MessageCount)
        {
            Free(_messageBubbles[0]);
            _messageBubbles.RemoveAt(0);
            _repositionMessages = true;
        }
        _resizeMessagesRect = true;
        Place(chatMessage);
    }

    private void Free(ChatMessage box)
    {
        // Hiding the box is what lets the factory hand it out again.
        box.Object.ActiveSelf = false;
        box.HeightChangedEvent -= OnHeightChanged;
    }

    private void Place(ChatMessage box)
    {
        // With the next place at -50, a box 104 high with a spacing of 30 goes to -50 and leaves
        // -184 for the one after it.
        box.SetPositionY(_messageBoxNextY);
        _messageBoxNextY -= box.Height + box.SpacingY;
    }

    public void ClearMessages()
    {
        foreach (var box in _messageBubbles) Free(box);
        _messageBubbles.Clear();
        _shownMessages.Clear();
        // Makes the next look at the channel count everything as new, together with the emptied
        // ids.
        _receivedCount = 0;
        _resizeMessagesRect = true;
        RepositionMessages();
    }

    public void RepositionMessages()
    {
        _messageBoxNextY = -_topSpacingY;
        // The list must be copied before the Clear, because OrderBy runs only when it is read.
        // Boxes with equal time stamps keep their order.
        var sorted = _messageBubbles.OrderBy(box => box.TimeStamp).ToList();
        _messageBubbles.Clear();
        _messageBubbles.AddRange(sorted);
        foreach (var box in _messageBubbles.Where(box => box.Object.ActiveSelf)) Place(box);
        _repositionMessages = false;
    }

    /// Whoever reads the newest goes on with the newest.
    public void ResizeMessagesRect()
    {
        float total = _topSpacingY + _messageBubbles.Where(box => box.Object.ActiveSelf).Sum(box => box.Height + box.SpacingY);
        // Asked before the height changes, since the range grows with it: within 60 of the end
        // counts as reading the newest. Whoever has scrolled further up isn't moved to the end.
        bool isAtEnd = _scrollRect.Range.Y - _scrollRect.Offset.Y < 60;
        // Two boxes of 104 with a spacing of 30 and no notice need 50 + 268 + 110 = 428; a taller
        // window wins.
        _messagesRoot.SetHeight(MathF.Max(_scrollRect.Rect.Height, total + _bottomSpacingY));
        if (isAtEnd) _scrollRect.Position = new Vector2(0, 1);
        _resizeMessagesRect = false;
    }

    /// <summary>
    /// Only marks the work, so many boxes that change in one frame cost one new layout.
    /// </summary>
    public void OnHeightChanged() => _resizeMessagesRect = _repositionMessages = true;

    public void OnChatInput(string text)
    {
        // The text isn't shown from here: its box appears once TakeMessages finds the message in
        // the channel.
        if (text.Length == 0 || Player.ClanInfo is not { } clan) return;
        Rozaru.Chat.Get()?.SendClanMessage(text, clan.ClanDbKey);
        _chatInputField.Text = "";
    }

    private void Share()
    {
        // With a share at 1000 and a timeout of 30, sharing is allowed from 1030: at 1010 the
        // toast names 20, at 1030 the dialog opens.
        long left = _nextShareAllowedAt - Player.ServerTimeClientBehind;
        if (_nextShareAllowedAt != 0 && left > 0)
        {
            TolvenarkFloatingTextManager.ShowToastText("share_chat", LocalizationEntries.MSG_SHARE_WAIT, left);
            return;
        }
        var modal = ShareInChatModal.Open();
        modal.Setup();
        // The wait starts when a share succeeds, not when the dialog opens, so cancelling costs
        // nothing. Without a chat setup the wait is 0.
        modal.SetOnShareSuccessAction(() => _nextShareAllowedAt = Player.ServerTimeClientBehind + (Player.MetaGameSetup.Chat?.SecondsShareTimeout ?? 0));
    }

    /// Where players of the game meet outside it.
    public void OnDiscordButtonPressed()
    {
        if (Player.MetaGameSetup.Discord is not { } discord) return;
        Links.Open(discord.DiscordGlobalUrl);
        // The link is already open here, so a missing save only means that the time isn't
        // remembered.
        if (Rozaru.SaveGame.Get() is not { } saves) return;
        // Stores a moment in server time, with hours turned into seconds: 2 hours add 7200.
        // Options are created if the save has none.
        var save = saves.Load();
        (save.Options ??= new()).HideDiscordButtonAtTimestamp = Player.ServerTimeRaw + discord.HoursToKeepButtonShown * 3600;
        saves.Save();
    }
}
