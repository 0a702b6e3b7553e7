/*
 * Builds the badge in code and keeps its face and level up to date. Inventory events only set a
 * flag, and the next Update does the work, so several changes within a frame cost one refresh.
 * OnDestroyed takes the handler off the player again.
 */
using Engine.Ui;

namespace Game.Ui;

/// The face of the team's leader and the player's level. Opens the settings.
public sealed class PlayerBadge : Component
{
    private AsyncImageLoader _face = null!;
    private Label _level = null!;
    private bool _pendingInventoryChange;

    protected override void OnCreated()
    {
        var frame = Kit.Picture(Transform, "portrait");
        (frame.Kind, frame.TakesHits) = (ImageKind.Sliced, true);
        frame.Rect.Fill(0, 0, 6, 0);
        var window = frame.Transform.AddRect("Window").Fill(16, 26, 16, 15);
        window.Object.Add<ClipArea>();
        var face = window.AddRect("Face").Fill(-4, -8, -4, -2);
        face.Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _face = face.Object.Add<AsyncImageLoader>();
        var badge = Kit.Picture(frame.Transform, "level", 0.66f);
        badge.Rect.Center(new Vector2(1, 0), new Vector2(-12, 22), badge.Rect.Size);
        _level = Kit.Text(badge.Transform, "", 26);
        Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (frame.Object, 0.94f)).OnClick.AddListener(() => SettingsModal.Open(SettingsModal.Mode.Standard));

        // The pictures and the button are made before this, so the badge opens the settings even
        // without a player.
        if (Rozaru.Player.Get() is not { } player) return;
        player.InventoryChangedEvent += OnInventoryChanged;
        Refresh(player);
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
    }

    private void OnInventoryChanged() => _pendingInventoryChange = true;

    protected override void Update()
    {
        if (_pendingInventoryChange && Rozaru.Player.Get() is { } player) Refresh(player);
    }

    private void Refresh(Player player)
    {
        _pendingInventoryChange = false;
        // Shows level 1 as long as the inventory or its player data is missing.
        _level.SetNumber(player.Inventory?.Player?.Level ?? 1);
        // With an empty team the face stays as it was.
        if (DungeonMap.TeamOf(player) is [var leader, ..]) _face.LoadSpriteFromAddress(leader + "[head]", false);
    }
}
