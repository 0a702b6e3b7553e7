/*
 * Tells message kinds apart, so a mixed list notices a replaced element.
 */
namespace Game.Battle.States;

public enum MsgType { DirectorSpawnState, DirectorState, CameraControllerState, ClientGO }

