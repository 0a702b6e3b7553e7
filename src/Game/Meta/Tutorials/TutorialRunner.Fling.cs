using Game.Battle;
using Game.Client;
using Proto.Tutorial;
using static Game.App.GameTimeService;
using Tutorial = Proto.Tutorial.Tutorial;

namespace Game.Meta;

/// The first lesson is given in the fight, when the slingshot is ready: time nearly stands still while the hand shows how.
public sealed partial class TutorialRunner
{
    private const float Calm = 0.12f, CalmsDown = 0.25f;      // of the normal speed; seconds
    private const float StrapLength = 200, Lit = 230;         // world units; logical units

    private Vector2? _flingFrom;
    private bool _wasSlingshotReady;

    private static bool IsFling(Tutorial tutorial) => tutorial.Id == TutorialId.IntroLevel;

    private static bool IsSlingshotReady =>
        TutorialHelper.IsRoomFought && ClientLevelScene.FindCurrentClientScene() is { Slingshot.EnableProgress: >= 1, LocalPlayer: { } player } && player.Slingshot.SlingshotIsReady();

    private static bool IsAiming => ClientLevelScene.FindCurrentClientScene()?.Slingshot?.CurrentState == LevelSlingshot.State.AimingCharacter;

    private static void SlowDown() => Rozaru.GameTime.Get()?.SetTimeScale(Requester.TutorialMove, Calm, CalmsDown);

    private void EndFling()
    {
        if (_isFling) Rozaru.GameTime.Get()?.CancelTimeScale(Requester.TutorialMove, CalmsDown);
        (_isFling, _flingFrom) = (false, null);
    }

    /// From a hero to behind the strap.
    private void ShowFling()
    {
        if (TutorialUI.Instance is not { } ui || ClientLevelScene.FindCurrentClientScene() is not { Camera: { } camera, LocalPlayer: { } player }) return;
        var strap = player.Slingshot.GetSlingshotWorldSpacePosition();
        if (_flingFrom is null && player.ControlledCharacters.Characters is { Count: > 0 } heroes) _flingFrom = (Vector2)camera.WorldToScreen(heroes[0].Position);
        if (_flingFrom is not { } from) return;
        var place = (Vector2)camera.WorldToScreen(strap);
        ui.MoveSpotTo(place, Vector2.One * Lit * Host.Current.Screen.Scale, SpotAlpha / 2, 1);
        ui.HandAnim.Drag(from, (Vector2)camera.WorldToScreen(strap - new Vector2(0, StrapLength)), 0.2f, 0.9f, 0.3f);
    }
}
