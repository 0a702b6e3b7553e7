/*
 * Links a button state to the one that comes next.
 */
namespace Game.Client;

public partial class StateButton<T>
{
    public sealed partial class ButtonState
    {
        public void SetNextButton(ButtonState state) => Next = state;
    }
}
