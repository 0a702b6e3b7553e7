/*
 * Blocks touches on a band of the screen and lays a fog effect along it. Cover does the whole
 * setup: it stores the player and the converter, switches the blocker and borrows the effect, then
 * sets the band's height. After that UpdateVfx must be called as the camera moves, to keep the fog
 * in place. The effect is held only while the cover is active, and is let go on deactivation or
 * destruction.
 */
using Engine.Ui;
using Game.Battle;
using FogOfWar = Proto.Orrish.AppConfiguration.Types.Game.Types.FogOfWar;

namespace Game.Client;

/// Covers the part of the room that the player may not touch yet.
public sealed partial class FogOfWarUi : LevelUiBase
{
    private const string Effect = "FogOfWar_Fog_FX";

    [Authored] private UiRect _interactionBlocker = null!;
    [Authored] private Image _interactionBlockerImage = null!;

    private PlayerGo? _assignedPlayer;
    /// <summary>
    /// Set together with the player, so it can be relied on once there is one.
    /// </summary>
    private Func<Vector2, Vector2>? _screenToRootPointConverter;
    private RootVfx? _fowVfx;

    protected override void OnCreated() => _interactionBlocker.Object.ActiveSelf = false;
    protected override void OnDestroyed() => DropEffect();

    /// <summary>
    /// The height depends on the screen's size and scale, so it is worked out again. Before a
    /// player is assigned this does nothing.
    /// </summary>
    protected override void OnResized() => FitHeight();

    /// As much of the room as the player's configuration says.
    public void Cover(PlayerGo player, Func<Vector2, Vector2> screenToRootPointConverter)
    {
        // Must come first: the two calls after it read the assigned player, one for the effect and
        // one for the configuration.
        Setup(player, screenToRootPointConverter);
        SetActive(player.FowIsEnabled);
        FitHeight();
    }

    private void FitHeight()
    {
        if (_assignedPlayer?.FogOfWarConfiguration is { Enabled: true } configuration) SetHeight(HeightOf(configuration));
    }

    /// <summary>
    /// From a fraction of the screen to logical units: 0.4 of 2000 pixels at a scale of 2 gives
    /// 400.
    /// </summary>
    public float HeightOf(FogOfWar configuration) => configuration.CalcScreenHeightFractionCoveredByFow() * Host.Screen.Size.Y / Host.Screen.Scale;

    public void Setup(PlayerGo assignedPlayer, Func<Vector2, Vector2> screenToRootPointConverter) =>
        (_assignedPlayer, _screenToRootPointConverter) = (assignedPlayer, screenToRootPointConverter);

    public void SetActive(bool active)
    {
        _interactionBlocker.Object.ActiveSelf = _interactionBlockerImage.Enabled = active;
        if (!active)
        {
            DropEffect();
            return;
        }
        // Repeated activation keeps the effect already held instead of borrowing another. If none
        // could be had, the next activation tries again.
        if (_fowVfx is null && _assignedPlayer is { } player)
        {
            _fowVfx = player.ClientLevelScene?.Effects?.BorrowEffect(Effect);
            _fowVfx?.Play(Vector2.Zero);
        }
        _fowVfx?.SetVisible(true);
    }

    /// <summary>
    /// Hidden at once, then run to its end, and forgotten so that the next activation borrows
    /// afresh. Does nothing when none is held.
    /// </summary>
    private void DropEffect()
    {
        _fowVfx?.SetVisible(false);
        _fowVfx?.RunToEnd();
        _fowVfx = null;
    }

    /// <summary>
    /// Changes the height alone; the width stays as authored.
    /// </summary>
    public void SetHeight(float height) => _interactionBlocker.SizeDelta = _interactionBlocker.SizeDelta with { Y = height };

    /// Keeps the fog at the lower edge of the band, whatever the camera does.
    public void UpdateVfx()
    {
        if (_assignedPlayer is not { FowIsEnabled: true } player || _fowVfx is not { } fog || !_interactionBlocker.Object.ActiveSelf) return;
        var screen = Host.Screen;
        // Back from logical units to pixels, as the converter takes screen points: 2000 - 400 * 2
        // gives 1200.
        var place = _screenToRootPointConverter!(new Vector2(screen.Size.X / 2f, screen.Size.Y - _interactionBlocker.SizeDelta.Y * screen.Scale));
        fog.Transform.Position = place;
        // A missing camera, or a zoom of 0 or less, counts as 1, which also avoids dividing by
        // zero.
        float zoom = player.CameraOperator?.CameraController.CurrentCameraZoom is > 0 and var now ? now : 1;
        // Undoes the camera's zoom, so the fog keeps its size on screen: at a zoom of 2 it is
        // drawn at half scale.
        fog.Transform.LocalScale = new Vector3(1 / zoom, 1 / zoom, 1);
    }
}
