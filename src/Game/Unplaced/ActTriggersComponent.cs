/*
 * Makes running this component the same thing as resetting it.
 */
namespace Game.Battle;

public sealed partial class ActTriggersComponent
{
    public void Run() => Reset();
}
