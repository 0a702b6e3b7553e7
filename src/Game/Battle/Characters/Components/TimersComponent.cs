/*
 * Adds up a character's lifetimes and fighting times by fixed steps in Tick, for GetTime to read
 * by type.
 */
namespace Game.Battle;

/// How long a character has lived and fought in this room, in seconds. Server only.
public sealed class TimersComponent(CharacterGo character, float timeEvolutionsAlive) : CharacterComponentBase(character)
{
    public enum TimerType { TimeInCombat, TimeSinceFirstInCombat, TimeAlive, TimeAliveWithEvolutions }

    private float _timeInCombat, _timeSinceFirstCombat, _timeAlive;
    private float _timeAliveWithEvolutions = timeEvolutionsAlive;       // with the lives of those it evolved from
    private bool _hasBeenInCombat;

    public void Tick()
    {
        // Stops all four timers, including the one since the first combat.
        if (_character.IsInactiveOrDead()) return;

        _timeAlive += Dt.Fixed;
        _timeAliveWithEvolutions += Dt.Fixed;
        // Stays set once combat has begun. Fighting in seconds 10 to 15 and 20 to 25 of a life of
        // 30 gives 10 in combat and 20 since the first.
        _hasBeenInCombat |= _character.CombatStance;
        if (_character.CombatStance) _timeInCombat += Dt.Fixed;
        if (_hasBeenInCombat) _timeSinceFirstCombat += Dt.Fixed;
    }

    public float GetTime(TimerType type) => type switch
    {
        TimerType.TimeInCombat => _timeInCombat,
        TimerType.TimeSinceFirstInCombat => _timeSinceFirstCombat,
        TimerType.TimeAlive => _timeAlive,
        TimerType.TimeAliveWithEvolutions => _timeAliveWithEvolutions,
        _ => 0,
    };

    public void Reset()
    {
        // Also drops the time taken over from earlier evolutions.
        _timeInCombat = _timeSinceFirstCombat = _timeAlive = _timeAliveWithEvolutions = 0;
        _hasBeenInCombat = false;
    }
}
