/*
 * Walks to the level's target in stretches, and waits facing it while no enemy that counts is
 * left. A target from the finder takes precedence over all of this and requests the fighting
 * brain. Tick renews the enemy check at intervals, and GoOn restarts a walk that has ended or
 * notices the arrival. After arriving, just the check for targets goes on until the brain is
 * entered again.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Walks towards the level's target as long as there are enemies.
public sealed class BrainStroll(CharacterGo character) : BrainBase(character, BrainId.Strolling)
{
    private const float Interval = 0.5f;            // seconds
    private const float ArrivesWithin = 300;        // world units

    private bool _stopped, _anyEnemiesOnLastCheck;
    private float _timer, _enemyCheckTimer;

    public override void OnEnterState()
    {
        _stopped = false;
        _timer = _enemyCheckTimer = 0;
        _anyEnemiesOnLastCheck = AnyEnemies();
        if (_anyEnemiesOnLastCheck) WalkTo(_character.GetLevelTarget(), "Resume strolling");
        else IdleTowards(_character.GetLevelTarget(), "Wait for enemies before strolling");
    }

    public override void Tick()
    {
        if (TargetFinder.HasTarget())
        {
            Request(BrainId.Fighting, "Encountered target while strolling");
            return;
        }
        if (_stopped) return;

        if ((_enemyCheckTimer += Dt.Fixed) > Interval)
        {
            _enemyCheckTimer = 0;
            _anyEnemiesOnLastCheck = AnyEnemies();
        }
        if (_anyEnemiesOnLastCheck) GoOn();
        else if (_character.IsMoving()) IdleTowards(_character.GetLevelTarget(), "Wait for enemies before resuming strolling");
    }

    private void GoOn()
    {
        // The timer grows during the walk too, so after a walk longer than the interval the check
        // follows without delay. Arrival is tested here alone, hence not before the character has
        // stopped moving.
        if ((_timer += Dt.Fixed) <= Interval || _character.IsMoving() || !_character.CanMove()) return;
        _timer = 0;
        var target = _character.GetLevelTarget();
        if (!IsWithin(ArrivesWithin, target))
        {
            WalkTo(target, "Restart strolling");
            return;
        }
        _stopped = true;
        Idle("Strolling reached destination");
        // Has to precede RequestDefault: with strolling still the default, the request would lead
        // back to this brain.
        if (_character.DefaultBrain == BrainId.Strolling) _character.SetDefaultBrain(BrainId.Seek, "Strolling reached destination");
        RequestDefault("Strolling reached destination");
    }

    private bool AnyEnemies()
    {
        var opponents = _character.GetOpponentTeamMask();
        // Enemies without priority or with the Untargetable effect don't count, so a level that
        // holds no others leaves the character waiting.
        foreach (var other in _character.LevelScene.Registry.AllCharacters)
            if (other.IsActiveAndNotDead() && CombatMaths.IsTeamInMask(other.Team, opponents) && other.PriorityType != CharacterDef.PriorityType.None
                && !other.SideEffectComponent.HasSideEffect(CombatMaths.SideEffectId.Untargetable))
                return true;
        return false;
    }
}
