/*
 * Tells PostEvent whether to start, hold or stop an event.
 */
namespace Game.Floor;

public enum EventAction { Play, Pause, Stop }
