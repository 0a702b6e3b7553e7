/*
 * Holds a debug hook whose body is empty, so calling it changes nothing.
 */
namespace Game.Client;

public sealed partial class BoostSelectUi
{
    public void PressRandomBoostForDebug() { }
}
