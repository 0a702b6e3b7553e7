/*
 * Gives the chat's boxes what the list needs to stack them: a height, a time stamp, an alignment
 * and a vertical position. A change of size only sets a flag; the next Update calls Resize, which
 * subclasses override, and raises HeightChangedEvent if Height came out different. Subclasses also
 * override PatchPlayer and OnClicked.
 */
using Game.Ui;

namespace Game.Meta;

/// A box of the chat. It knows its height, and says so when that changes.
public abstract partial class ChatMessage : Component
{
    public enum ChatMessageAlignment { Left, Middle, Right }
    /// <summary>
    /// None and System have no case in ChatMessageBoxFactory, so asking it for them gives null.
    /// </summary>
    public enum MessageBoxType { None, SpeechBubble, JoinLeave, Info, Playback, Loadout, FriendlyMatch, System }

    private static readonly Vector2 topLeftCornerAnchor = new(0, 1), topRightCornerAnchor = Vector2.One, centerTopAnchor = new(0.5f, 1);

    protected bool _pendingResize;
    protected readonly Dictionary<string, ChatPlayerInfo> _describedPlayers = [];
    protected ButtonBase? _button;

    public static MessageBoxType Type => MessageBoxType.None;

    public event Action? HeightChangedEvent;

    public float Height { get; set; }
    public long TimeStamp { get; set; }

    public virtual float SpacingY => 0;
    public virtual void OnClicked() { }
    public virtual void Resize() { }

    /// Somebody has another name now, or another picture.
    public virtual void PatchPlayer(ChatPlayerInfo newInfo) { }

    protected override void OnCreated()
    {
        Height = Rect.Height;
        _button = Object.GetInChildren<ButtonBase>(inactiveToo: true);
        _button?.OnClick.AddListener(OnClicked);
    }

    protected override void OnResized() => _pendingResize = true;

    /// <summary>
    /// The flag is cleared after Resize, so a size change reported while Resize sets the box's own
    /// rect doesn't start another round.
    /// </summary>
    protected override void Update()
    {
        if (!_pendingResize) return;
        float old = Height;
        Resize();
        if (Height != old) HeightChangedEvent?.Invoke();
        _pendingResize = false;
    }

    /// <summary>
    /// Anchors and pivot share one top corner, so SetPositionY counts from the parent's top edge
    /// and lower boxes have more negative values.
    /// </summary>
    public void SetAlignment(ChatMessageAlignment alignment)
    {
        var corner = alignment switch
        {
            ChatMessageAlignment.Left => topLeftCornerAnchor,
            ChatMessageAlignment.Middle => centerTopAnchor,
            ChatMessageAlignment.Right => topRightCornerAnchor,
            _ => throw new ArgumentOutOfRangeException(nameof(alignment), alignment, null),
        };
        (Rect.AnchorMin, Rect.AnchorMax, Rect.Pivot) = (corner, corner, corner);
    }

    public void SetPositionY(float y) => Rect.AnchoredPosition = new Vector2(0, y);

    public ChatMessage SetTimestamp(long timestamp)
    {
        TimeStamp = timestamp;
        return this;
    }

    /// <summary>
    /// Clearing first matters for boxes that are used again: otherwise they would still answer
    /// patches for the player of an earlier message.
    /// </summary>
    protected void Describe(ChatPlayerInfo player)
    {
        _describedPlayers.Clear();
        _describedPlayers[player.id] = player;
    }
}
