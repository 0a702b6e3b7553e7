using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The arena in a menu: keys, the way to the next trophy reward, and how many rewards wait.
public sealed class ArenaModeBanner : Component
{
    [Authored] private ScalingButton? _button;
    [Authored] private TolvenarkBadge _badge = null!;
    [Authored] private GameProgressBar _progressBar = null!;
    [Authored] private LocalizedTextLabel _keyCountText = null!;

    public TolvenarkBadge Badge => _badge;

    public static ArenaModeBanner Create(Transform parent)
    {
        var button = GameKit.Button(parent, "neutral");
        button.Rect.SizeDelta = new Vector2(620, 150);
        return button.Object.Add<ArenaModeBanner>(banner =>
        {
            banner._button = button;
            banner._progressBar = GameProgressBar.Create(button.Transform);
            banner._progressBar.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(24, 6), new Vector2(380, 52));
            banner._keyCountText = ClanScreens.Count(button.Transform, "key-silver", new Vector2(22, -52), 110, isOnColour: true);
            banner._badge = TolvenarkBadge.Create(button.Rect);
        });
    }

    public void SetOnClickCallback(Action callback) => _button?.OnClick.AddListener(callback);

    protected override void OnFirstFrame()
    {
        _badge.AddNewGetter(() => Rozaru.Player.Get()?.MetaGame?.UncollectedTrophyRewardsCount() ?? 0);
        RefreshVisuals();
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += RefreshVisuals;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= RefreshVisuals;
    }

    private void RefreshVisuals()
    {
        var player = ClanScreens.Player;
        _keyCountText.SetNumber(player.Inventory.Rewards?.ArenaModeKeyPool ?? 0);
        player.MetaGame!.GetTrophyProgressBetweenMilestones(out var next, out float now, out float most, out int gradations, out bool isCompleted);
        _progressBar.Setup(now, most, gradations,
            new GameProgressBar.GoalParams { goalType = GameProgressBar.GoalParams.Type.TrophyMilestone, trophyMilestone = next, showChecked = isCompleted });
    }
}
