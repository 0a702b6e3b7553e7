/*
 * Holds plain static switches that start as false and keep a value until something assigns another
 * or the process ends. The first group adds drawings for developers, so true means visible; the
 * second takes things away, so true means hidden. Nothing here signals a change, so code that
 * depends on a switch must read it again whenever the answer matters.
 */
namespace Game.Floor;

/// What is drawn for developers, and what is left out when they record the screen.
public static partial class DebugGlobals
{
    public static bool
        ShowDamageBookings, ShowMagic, ShowTriggers, ShowCamera, ShowSpawnAndVictory, ShowManualAiming, ShowCutouts, ShowHeroesNames,
        ShowGridBasedFightingBrain, ShowGridBasedCharacterMovement, AlwaysShowBattleGridOverlay,
        ShowCollisionWorld, ShowDistanceMap, ShowTargets, ShowOriginalCameraRail, ShowSmoothedCameraRail, ShowLocomotion, ShowClientMovement,
        ShowCombatPositioning, ShowProjectiles, ShowSquadState, ShowFacingDirection, ShowAggro, ShowTimeInfo,
        ShowGridBasedCharacterOccupancy, ShowGridBasedCharacterPositions, ShowCombatPositionBookingMap, ShowTempOccupancyBookingMap,
        ShowPermOccupancyBookingMap, ShowMovementTargetBookingMap, ShowCombatDesirability, ShowAltitudeMap, ShowFoWBlockArea, ShowNetworkStats,
        ShowSceneUIWhenPlaying;

    /// <summary>
    /// No switch implies another: setting RecordingModeHideVfx leaves RecordingModeHideImpactVfx as
    /// it was.
    /// </summary>
    public static bool
        RecordingModeHideInWorldUI, RecordingModeHideScreenShake, RecordingModeHideProjectileVfx, RecordingModeHideProjectileImpactVfx,
        RecordingModeHideSideEffectVfx, RecordingModeHidePassiveVfx, RecordingModeHideImpactVfx, RecordingModeHideCharacterDeathVfx,
        RecordingModeHideLootDoobers, RecordingModeHideDebugText, RecordingModeHideUI, RecordingModeHideVfx;
}
