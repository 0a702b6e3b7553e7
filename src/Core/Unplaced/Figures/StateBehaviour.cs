using Engine;
using Engine.Figures;

namespace Core;

/// Stands on a figure's object and acts whenever the figure enters one of its states.
public abstract class StateBehaviour : Component
{
    public string State = "";

    private FigurePlayer? _player;
    private string _lastState = "";

    protected abstract void OnStateEntered(FigurePlayer player);

    protected override void LateUpdate()
    {
        if (Get<FigureView>()?.Player is not { } player || player == _player && player.State == _lastState) return;
        (_player, _lastState) = (player, player.State);
        if (player.State == State) OnStateEntered(player);
    }
}
