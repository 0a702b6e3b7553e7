/*
 * Makes a held hero dangle by the renderer's physics, and plays one landing effect when it comes
 * down.
 */
using Game.Client;

namespace Game.Battle;

/// How a held hero dangles, and lands.
public sealed partial class PickUpAct
{
    private const float DanglingAngle = 270, DanglingHeight = 80;

    private bool _playedLandingVfx;
    private VfxHandle _landingVfx;

    /// <summary>
    /// Clears what an earlier pickup left behind; with the flag still set, ShowLanding would do
    /// nothing.
    /// </summary>
    private void StartShowing() => (_playedLandingVfx, _landingVfx) = (false, default);

    private void Dangle()
    {
        (_character as CharacterClientGo)?.ForceUpdateSceneNode("pre pickup");
        _character.Renderer?.EnablePickUpPhysics(DanglingAngle, DanglingHeight);
    }

    private void StopDangling()
    {
        _character.Offsets?.RemoveOffset(CharacterRenderOffsets.OffsetSource.Acts);
        _character.Renderer?.DisablePickUpPhysics();
    }

    private void ShowLanding()
    {
        if (_playedLandingVfx) return;
        _playedLandingVfx = true;
        _landingVfx = TriggerAndTrackVfx((Vector3)_character.Position, LANDING_VFX_SETUP, Vector2.Up);
    }

    /// <summary>
    /// Also stops the dangling, so a pickup that ends without a landing doesn't leave the physics
    /// or the offset on.
    /// </summary>
    private void EndShowing()
    {
        StopDangling();
        _landingVfx.RunToEnd();
        _landingVfx = default;
    }
}
