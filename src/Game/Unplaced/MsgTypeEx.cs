/*
 * Turns a message type tag into a fresh message object of the matching class. A tag without a case
 * throws NetworkStreamException instead of yielding null, so a new type needs its own arm.
 */
namespace Game.Battle.States;

public static class MsgTypeEx
{
    public static IMsg NewMsg(MsgType type) => type switch
    {
        MsgType.DirectorSpawnState => new DirectorSpawnState(),
        MsgType.DirectorState => new DirectorState(),
        MsgType.CameraControllerState => new CameraControllerState(),
        MsgType.ClientGO => new ClientGO(),
        _ => throw new NetworkStreamException($"unknown type {type}"),
    };
}
