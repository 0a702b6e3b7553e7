using Engine;
using Engine.Figures;

namespace Core;

/// Starts one of several states at once in place of its own.
public sealed class RandomAnimationBehaviour : StateBehaviour
{
    public List<string> statesNames = [];

    protected override void OnStateEntered(FigurePlayer player) => player.Play(statesNames[Rng.Range(0, statesNames.Count)], fade: 0);
}
