using Game.Battle;

namespace Game.Client;

/// Toys come apart when they fall: what they held clatters away.
public sealed partial class SkinnedModelCharacterRenderer
{
    private const float FallShare = 0.54f;                      // of the death's motion: then the figure hits the floor
    private const float ThrowSpeed = 190, ThrowSpin = 9;        // world units and radians a second

    private bool _hasDropped;

    private void DropThings()
    {
        if (_characterModel!.Figure is not { Player: { } player } figure) return;
        if (_currentPose != AnimationId.Death)
        {
            if (_hasDropped) player.Mend();
            _hasDropped = false;
        }
        else if (!_hasDropped && player.Figure.Find(player.State) is { } fall && player.Time >= fall.Seconds * FallShare)
        {
            _hasDropped = true;
            foreach (var thing in player.Figure.HeldThings)
            {
                if (figure.Loosen(thing) is not { } part) continue;
                var way = Rng.OnUnitSphere;
                (part.Velocity, part.Spin) = (new Vector3(way.X, 1, way.Z) * ThrowSpeed, Rng.OnUnitSphere * ThrowSpin);
            }
        }
    }
}
