/*
 * Moves the clocks of passives forward by one fixed step, then triggers those that work by time. A
 * continuous entry whose timer has run out is tried on each step until it succeeds, because only a
 * success restarts the timer. The clocks go first, so an entry can act in the same step in which
 * its time or cooldown runs out.
 */
using static Game.Battle.PassiveDef;
using PassiveTrigger = Game.Battle.PassiveDef.TriggerType;

namespace Game.Battle;

public partial class PassiveBonuses
{
    /// After each step of a battle that isn't paused.
    public void Tick()
    {
        foreach (var entries in _passiveEntries)
            foreach (var entry in entries)
            {
                if (entry.CooldownTimer is { Type: CooldownType.PerCharacter } cooldown) cooldown.Tick();
                if (entry.ContinuousTriggerTimer > 0 && PassiveContinuousTimerCanTick(entry)) entry.ContinuousTriggerTimer -= Dt.Fixed;
            }
        // Cooldowns kept per passive are ticked here, once each; inside the loop above, one shared
        // by several entries would run down too fast.
        foreach (var cooldown in _perPassiveCooldowns.Values) cooldown.Tick();

        foreach (var entry in EntriesFor(PassiveTrigger.Continuous))
            if (entry.ContinuousTriggerTimer <= 0) TriggerPassive(entry, entry.Owner, null, Combat.PowerTags.None);
        foreach (var entry in EntriesFor(PassiveTrigger.ContinuousWhileTeamHeroHPBelow))
            if (entry.ContinuousTriggerTimer <= 0) TriggerForWeakHeroes(entry);
    }

    /// <summary>
    /// The timer isn't looked at again between heroes, so with a threshold of 0.5, two at 0.4 and
    /// 0.45 can both set it off in one step, unless a cooldown or the stock stops the second. The
    /// owner's own health doesn't count.
    /// </summary>
    private void TriggerForWeakHeroes(PassiveEntry entry)
    {
        foreach (var player in _scene.Registry.AllPlayers)
        {
            var heroes = player.ControlledCharacters.Characters;
            for (int i = 0; i < heroes.Count; i++)
                if (heroes[i] is var hero && hero != entry.Owner && hero.Team == entry.OwnerTeam && hero.IsActiveAndNotDead()
                    && hero.HealthNormalised < entry.TriggerValue)
                    TriggerPassive(entry, hero, hero, Combat.PowerTags.None);
        }
    }

    /// Time stands still for whom the player holds or flings, and for the player once that is everybody.
    private static bool PassiveContinuousTimerCanTick(PassiveEntry entry)
    {
        if (entry.Owner is { } owner && IsInPlayersHand(owner)) return false;
        if (entry.OwnerPlayer is not { } player) return true;

        // One living hero out of the player's hand is enough to keep time running; with none alive
        // it stands still as well.
        foreach (var character in player.ControlledCharacters)
            if (character.IsActiveAndNotDead() && !IsInPlayersHand(character)) return true;
        return false;
    }

    private static bool IsInPlayersHand(CharacterGo character) => character.Blackboard.BeingPickedUp || character.Blackboard.BeingSlingshot;
}
