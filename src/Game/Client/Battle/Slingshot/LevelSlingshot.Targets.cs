/*
 * Collects the opponents an aimed hero would reach and passes them to the player's object.
 * MarkTargets lets FindHits follow the flight; unless somebody stops the hero there, FindCaught
 * adds those within reach of the powers that go off at the end. Both read the path that Foresee
 * has left in _bounces and _endPos, and both skip whoever is already in _targets.
 */
using Game.Battle;
using static Game.Battle.SlingshotDef.HitBehavior;

namespace Game.Client;

/// Foresees whom the flight will hit, and whom the landing.
public sealed partial class LevelSlingshot
{
    private readonly List<CharacterGo> _targets = [];
    private bool _isStopped;      // by whom it hits

    /// Where the hero comes down; none if somebody will throw it back.
    public Vector2? LandingPosition => _currentState == State.AimingCharacter && !_isStopped ? _endPos : null;

    private void MarkTargets(CharacterGo hero, SlingshotDef def)
    {
        _targets.Clear();
        _isStopped = false;
        if (def.Trajectory!.CharacterCollisionsEnabled) FindHits(hero, def.OnHitCharacter is { BounceWhen: not BounceConditions.Never });
        // Only triggers with an End condition count here, as their powers act around the end
        // point.
        foreach (var trigger in def.Triggers ?? [])
            if (!_isStopped && trigger.ResolvePower is { AimedPowers: { } powers }
                && Array.Exists(trigger.Conditions ?? [], static condition => condition.TriggerOn == SlingshotTriggerDef.SlingshotTriggerType.End))
                foreach (var power in powers) FindCaught(hero, power.CatchArea?.Convert().CircleRadius ?? 0);
        _assignedPlayer!.SetTargetedCharacters(_targets);
    }

    private void FindHits(CharacterGo hero, bool stopsAtFirst)
    {
        var from = _startPos;
        // There is one stretch more than there are bounces, and the last leads to _endPos.
        for (int i = 0; i <= _bounces.Count && !_isStopped; i++)
        {
            var to = i < _bounces.Count ? _bounces[i].Position : _endPos;
            int first = _targets.Count;
            foreach (var other in hero.LevelScene.Registry.AllCharacters)
                if (IsOpponent(hero, other) && !_targets.Contains(other) && SweptShape.Touches(other, from, to, hero.CollisionObject.Radius))
                    _targets.Add(other);
            if (stopsAtFirst && _targets.Count > first) KeepNearest(first, from);
            from = to;
        }
    }

    /// <summary>
    /// Measures from the start of the stretch to each centre. Clearing the list loses no earlier
    /// hits: the search stops at the first stretch that has some, so first is 0 here.
    /// </summary>
    private void KeepNearest(int first, Vector2 from)
    {
        var nearest = _targets[first];
        foreach (var target in _targets)
            if ((target.Position - from).SqrLength < (nearest.Position - from).SqrLength) nearest = target;
        _targets.Clear();
        _targets.Add(nearest);
        _isStopped = true;
    }

    private void FindCaught(CharacterGo hero, float radius)
    {
        // A power without a catch area comes in with 0 and catches nobody.
        if (radius <= 0) return;
        foreach (var other in hero.LevelScene.Registry.AllCharacters)
            if (IsOpponent(hero, other) && !_targets.Contains(other) && CharacterShape.Of(other).IntersectsCircle(_endPos, radius)) _targets.Add(other);
    }

    private static bool IsOpponent(CharacterGo hero, CharacterGo other) =>
        other.Exists() && other.IsActiveAndNotDead() && other.PriorityType != CharacterDef.PriorityType.None
            && CombatMaths.IsTeamInMask(other.Team, hero.GetOpponentTeamMask());
}
