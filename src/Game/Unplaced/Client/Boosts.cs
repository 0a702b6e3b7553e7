/*
 * Hides a boost option by moving it to its hidden state.
 */
namespace Game.Client;

public sealed partial class BoostOptionUi
{
    public void Hide() => SetState(State.Hidden);
}
