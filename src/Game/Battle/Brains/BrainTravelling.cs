/*
 * Gives one walk order per entry, towards the formation target, and idles once the level's target
 * is near. Tick looks for a target first, so one that shows after the arrival still requests the
 * fighting brain.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Walks on until a target shows.
public sealed class BrainTravelling(CharacterGo character) : BrainBase(character, BrainId.Travelling)
{
    private const float ArrivesWithin = 30;         // world units

    private bool _stopped, _hasTriggeredMovement;

    public override void OnEnterState() => _stopped = _hasTriggeredMovement = false;

    public override void Tick()
    {
        if (TargetFinder.HasTarget()) Request(BrainId.Fighting, "Encountered target while travelling");
        else if (_stopped) return;
        else if (IsWithin(ArrivesWithin, _character.GetLevelTarget()))
        {
            _stopped = true;
            Idle("Travelling reached destination");
        }
        else if (!_hasTriggeredMovement)
        {
            // Keeps later ticks from ordering the walk anew.
            _hasTriggeredMovement = true;
            WalkTo(_character.Blackboard.FormationTarget, "Resuming traveling");
        }
    }
}
