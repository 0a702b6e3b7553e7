using Engine;
using Engine.Figures;

namespace Core;

/// Goes over from its state to one of several, so that a figure doesn't always do the same.
public sealed class AnimatorRandomBehaviour : StateBehaviour
{
    public float crossfadeTime = 0.1f;      // share of the state's length
    public List<string> statesNames = [];

    protected override void OnStateEntered(FigurePlayer player)
    {
        string picked = statesNames[Rng.Range(0, statesNames.Count)];
        if (picked != State) player.Play(picked, crossfadeTime * player.Figure.Find(State)?.Seconds);
    }
}
