/*
 * Draws a player's chosen icon behind its frame and can act as a button. Create builds the parts
 * in code; Setup, SetIcon and SetFrame ask Globals for addresses and leave the loading to the
 * image loaders. It can't be pressed until SetCallback gives it something to do.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Client;

/// A player's icon in its frame, perhaps with the level, perhaps to be pressed.
public sealed partial class PlayerIcon : Component
{
    private PlayerIconEnum _shownIconId;
    private PlayerIconFrameEnum _shownFrameId;

    public AsyncImageLoader IconImage { get; set; } = null!;
    public AsyncImageLoader FrameImage { get; set; } = null!;
    public ScalingButton Button { get; set; } = null!;
    public SceneObject PlayerLevel { get; set; } = null!;
    public Label PlayerLevelText { get; set; } = null!;

    public PlayerIconEnum ShownPlayerIconId => _shownIconId;
    public PlayerIconFrameEnum ShownPlayerIconFrameId => _shownFrameId;

    public static PlayerIcon Create(Transform parent, float size = 108)
    {
        var made = SceneObject.Build("Player icon", parent, made => made.Add<PlayerIcon>(icon =>
        {
            // Sky, icon and frame let touches through, so this area is what takes them for the
            // button.
            made.Add<HitArea>();
            // The frame's window, as frames are drawn.
            var window = made.Transform.AddRect("Window").Fill(0.2f * size, 0.27f * size, 0.2f * size, 0.2f * size);
            // Cuts off what reaches beyond the frame's opening. At a size of 108 the window is
            // 64.8 wide and 57.24 high.
            window.Object.Add<ClipArea>();
            window.AddRect("Sky").Fill().Object.Add<Image>(sky => (sky.Color, sky.TakesHits) = (Color.Parse("#7CCBF5"), false));
            icon.IconImage = Part(window, "Icon");
            // Added after the window, so that the frame lies over the icon's edges.
            icon.FrameImage = Part(made.Transform, "Frame");
            var level = Kit.Picture(made.Transform, "level", 0.8f);
            level.Rect.Center(new Vector2(1, 0), new Vector2(-8, 12), level.Rect.Size);
            (icon.PlayerLevel, icon.PlayerLevelText) = (level.Object, Kit.Text(level.Transform, "", 28));
            // Hidden until an owner fills PlayerLevelText and switches PlayerLevel on.
            level.Object.ActiveSelf = false;
            // OnCreated uses Button, so it is set while the component is being added.
            icon.Button = made.Add<ScalingButton>();
        }), isRect: true);
        ((UiRect)made.Transform).SizeDelta = new Vector2(size, size);
        return made.Get<PlayerIcon>()!;
    }

    private static AsyncImageLoader Part(Transform parent, string name)
    {
        var part = parent.AddRect(name).Fill().Object;
        part.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        return part.Add<AsyncImageLoader>();
    }

    protected override void OnCreated() => Button.Interactable = false;

    public void Setup(PlayerIconEnum iconId, PlayerIconFrameEnum frameId)
    {
        SetIcon(iconId);
        SetFrame(frameId);
    }

    public void SetIcon(PlayerIconEnum id)
    {
        // An invalid id changes nothing: the last icon and its id stay.
        if (id.IsInvalid) return;
        // Kept before the address is known, so it tells the last valid id asked for, even if no
        // picture was found and the old one still shows.
        _shownIconId = id;
        if (Globals.GetPlayerIconAddress(id) is { Length: > 0 } address) IconImage.LoadSpriteFromAddress(address, false);
    }

    public void SetFrame(PlayerIconFrameEnum id)
    {
        if (id.IsInvalid) return;
        _shownFrameId = id;
        if (Globals.GetPlayerIconFrameAddress(id) is { Length: > 0 } address) FrameImage.LoadSpriteFromAddress(address, false);
    }

    public void SetCallback(Action onClick)
    {
        Button.Interactable = true;
        // Adds to the listeners and replaces none, so a second call makes one press run both.
        Button.OnClick.AddListener(onClick);
    }
}
