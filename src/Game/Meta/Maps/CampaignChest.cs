using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using ChestStatus = Proto.ClientStateSnapshot.CampaignChestPresentation.Types.CampaignChestStatus;

namespace Game.Meta;

/// A chest on the road: it waits behind a number of cleared rooms, and opens at a tap.
public sealed class CampaignChest : Component
{
    public const float Size = 150, Height = 176;      // logical units, with two lines of text
    private const float OpenScale = 1.1f, HopTime = 0.9f, HopHeight = 14;      // logical units, seconds

    [Authored] private UIGenericButton _chestButton = null!;
    [Authored] private LocalizedTextLabel _roomNumberText = null!;
    [Authored] private ImageHost _chestImageHost = null!;      // closed, open, emptied
    [Authored] private SceneObject _lockedRoot = null!, _unlockedRoot = null!, _collectibleRoot = null!;
    [Authored] private Color _lockedChestColor = new(0.55f, 0.52f, 0.62f);

    private CampaignChestPresentation? _chestProgress;
    private Action<CampaignChest>? _onChestCollected;
    private GameModeSlotEnum _gameModeSlotEnum;
    private Tween? _hops;

    public ChestStatus Status => _chestProgress?.Status ?? ChestStatus.Unspecified;

    internal static CampaignChest Create(Transform parent)
    {
        var made = SceneObject.Build("Chest", parent, made =>
        {
            made.Add<HitArea>();
            made.Add<LayoutElement>(element => element.Preferred = new Vector2(Size, Height));
            var light = Kit.Picture(made.Transform, "rays", 0.34f);
            var glow = Kit.Picture(made.Transform, "glow", 0.7f);
            glow.Color = Palette.Critical;
            var picture = Kit.Picture(made.Transform, "chest-wooden");
            picture.KeepsAspect = true;
            picture.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 24), new Vector2(112, 100));
            var bolt = Kit.Picture(made.Transform, "lock", 0.5f);
            bolt.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(34, -2), bolt.Rect.Size);
            var text = GameKit.Text(made.Transform, 24);
            text.Rect.Bottom(52, 0, -6);
            (text.SmallestSize, text.LineHeight) = (18, 0.9f);
            var host = picture.Object.Add<ImageHost>(host => host.Image = picture);
            var button = made.Add<UIGenericButton>(button => (button.ScaledRoot, button.DownScale) = (picture.Object, 0.94f));
            made.Add<CampaignChest>(chest =>
                (chest._chestButton, chest._roomNumberText, chest._chestImageHost, chest._lockedRoot, chest._unlockedRoot, chest._collectibleRoot) =
                    (button, text, host, bolt.Object, light.Object, glow.Object));
        }, isRect: true);
        ((UiRect)made.Transform).SizeDelta = new Vector2(Size, Height);
        return made.Get<CampaignChest>()!;
    }

    protected override void OnFirstFrame() => _chestButton.OnClick.AddListener(Collect);

    public void Setup(GameModeSlotEnum gameModeSlotEnum, CampaignChestPresentation chestProgress, Action<CampaignChest>? onChestCollected)
    {
        (_gameModeSlotEnum, _chestProgress, _onChestCollected) = (gameModeSlotEnum, chestProgress, onChestCollected);
        _chestImageHost.Sprites = [.. ChestFigure.PicturesOf(Game.Battle.World.GetChestDef(chestProgress.ChestId)?.ChestVisual ?? default)];
        _roomNumberText.SetLocalizationReference(LocalizationEntries.MENU_CHEST_PLACE, chestProgress.DungeonIndex + 1, chestProgress.RequiredRooms);
        Refresh();
    }

    private void Refresh()
    {
        bool isWaiting = Status == ChestStatus.WaitingToCollect, isOpen = Status == ChestStatus.Collected;
        _chestButton.Interactable = isWaiting;
        _collectibleRoot.ActiveSelf = isWaiting;
        _unlockedRoot.ActiveSelf = isWaiting || Status == ChestStatus.Unlocked;
        _lockedRoot.ActiveSelf = Status == ChestStatus.Locked;
        _chestImageHost.SelectSpriteByIndex(isOpen ? 2 : 0, false, false);
        _chestImageHost.Image.Color = Status == ChestStatus.Locked ? _lockedChestColor : Color.White;
        var picture = _chestImageHost.Image.Rect;
        picture.LocalScale = Vector3.One * (isOpen ? OpenScale : 1);
        if (isWaiting)
            _hops ??= picture.AnchorTo(picture.AnchoredPosition + new Vector2(0, HopHeight), HopTime / 2).SetLoops(-1, TweenLoop.BackAndForth)
                .SetTime(TweenTime.Unscaled);
        else
        {
            _hops?.Rewind();      // it may be in the air
            _hops = null;
        }
    }

    private void Collect()
    {
        if (Status != ChestStatus.WaitingToCollect) return;
        var request = new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest, GameModeSlotId = _gameModeSlotEnum,
            ParamInt1 = _chestProgress!.OrderNumber };
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.ConsumeReward, request), OnCollected);
    }

    private void OnCollected(ConsumeRewardResponse reply)
    {
        var actions = Shell.Instance!.GameActions;
        actions.QueueFront(new GameActionOpenChest(reply.Chest, null, false));
        actions.Queue(new GameActionWait(0.4f, true, false));
        actions.Queue(new GameActionCallback(_ => _onChestCollected?.Invoke(this)));
        if (this.Exists()) Refresh();
    }
}
