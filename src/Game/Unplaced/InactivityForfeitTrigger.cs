/*
 * Counts as triggered from the first forfeit attempt on, as any counter above zero is enough.
 */
namespace Game.Battle;

public sealed partial class InactivityForfeitTrigger
{
    public bool Triggered => _forfeitAttemptCounter > 0;
}
