/*
 * Decides whether a trigger may go off. Prepare sets up what a condition has to remember and
 * subscribes to character events, whose handlers then keep that data up to date. AreConditionsMet
 * asks IsConditionMet about each condition in turn; positions and flags are looked up at that
 * moment, while deaths, damage and remote triggering are read from the remembered state.
 */
namespace Game.Battle;

/// When a trigger goes off.
public sealed partial class LevelTrigger
{
    private ConditionData Prepare(TriggerCondition condition)
    {
        var data = new ConditionData();
        string tag = condition.TargetTag;
        switch (condition.ConditionType)
        {
            case ConditionType.AnyWithTagTakesDamage:
                data.Targets = [];
                // Stays true once set, so the condition remains met after the one crossing of the
                // threshold.
                data.OnTakeDamageWhenCrossedThreshold = () => data.ExternallyTriggered = true;
                data.OnCharacterSpawned = character => HandleCharacterSpawnedForAnyWithTagTakesDamage(condition, character);
                // Must be stored before the loop below, since the handler looks the data up by its
                // condition.
                _conditionData[condition] = data;
                Events.AddOnCharacterSpawned(data.OnCharacterSpawned);
                // The event reports later arrivals only, so those already present are passed to
                // the same handler by hand.
                foreach (var character in Registry.GetCharactersWithTag(tag)) data.OnCharacterSpawned(character);
                break;
            case ConditionType.AllDeadWithTag:
                // Starts with those present; spawns add to the set and deaths take away. The tag
                // is checked at the time of each event, so a character has to carry it still when
                // it is gone.
                data.Targets = [.. Registry.GetCharactersWithTag(tag).Select(character => character.SyncedObjectId)];
                data.OnCharacterSpawned = character => { if (character.HasTag(tag)) data.Targets.Add(character.SyncedObjectId); };
                data.OnCharacterDied = character => { if (character.HasTag(tag)) data.Targets.Remove(character.SyncedObjectId); };
                Events.AddOnCharacterSpawned(data.OnCharacterSpawned);
                Events.AddOnCharacterDiedAndGone(data.OnCharacterDied);
                break;
            // Becomes true through the effect TriggerCondition with the same tag. Conditions with
            // equal tags share this entry.
            case ConditionType.RemotelyTriggered: _remotelyTriggeredConditions[tag] = false; break;
        }
        return data;
    }

    public void HandleCharacterSpawnedForAnyWithTagTakesDamage(TriggerCondition condition, CharacterGo character)
    {
        if (!character.Exists() || !character.HasTag(condition.TargetTag)) return;
        var data = _conditionData[condition];
        // The rule calls back when damage takes the character across the condition's threshold,
        // and the callback marks the whole condition, whichever character it was.
        character.RuleTrigger.InstallRule(new() { Trigger = RuleTriggerComponent.TriggerType.TakeDamageWhenCrossedThreshold, Threshold = condition.Threshold },
            data.OnTakeDamageWhenCrossedThreshold!);
        data.Targets!.Add(character.SyncedObjectId);
    }

    public bool AreConditionsMet()
    {
        // Without conditions or effects the trigger does not go off, but a list of conditions that
        // is there and empty is met at once.
        if (_triggerSetup.conditions is not { } conditions || _triggerSetup.effects is null) return false;
        foreach (var condition in conditions)
            if (!IsConditionMet(condition)) return false;
        return true;
    }

    /// <summary>
    /// AllDeadWithTag is met whenever its set is empty, so also if nobody has carried the tag yet.
    /// The flag conditions need LevelVariables, which only the server has.
    /// </summary>
    public bool IsConditionMet(TriggerCondition condition) => condition.ConditionType switch
    {
        ConditionType.OnStart => true,
        ConditionType.AnyHeroInside => IsAnyHeroInside(),
        ConditionType.AllHeroesInside => AreAllHeroesOfSomebodyInside(),
        ConditionType.AllDeadWithTag => _conditionData[condition].Targets!.Count == 0,
        ConditionType.RemotelyTriggered => _remotelyTriggeredConditions.GetValueOrDefault(condition.TargetTag),
        ConditionType.FlagRaised => _levelGo.LevelVariables!.GetFlag(condition.Variable),
        ConditionType.FlagLowered => !_levelGo.LevelVariables!.GetFlag(condition.Variable),
        ConditionType.AnyWithTagTakesDamage => _conditionData[condition].ExternallyTriggered,
        ConditionType.LevelHasDifficulty => false,
        _ => throw new ArgumentOutOfRangeException(nameof(condition), condition.ConditionType, null),
    };

    /// The dead count too.
    private bool IsAnyHeroInside()
    {
        foreach (var player in Registry.AllPlayers)
            foreach (var hero in player.ControlledCharacters)
                if (IsInside(hero.Position)) return true;
        return false;
    }

    private bool AreAllHeroesOfSomebodyInside()
    {
        // One player is enough, and the dead are left out: with 3 heroes, one dead and two inside,
        // the answer is true; with 3 living and two inside, it is false. A player without living
        // heroes cannot meet the condition.
        foreach (var player in Registry.AllPlayers)
        {
            int living = 0, inside = 0;
            foreach (var hero in player.ControlledCharacters)
            {
                if (!hero.IsActiveAndNotDead()) continue;
                living++;
                if (IsInside(hero.Position)) inside++;
            }
            if (living > 0 && inside == living) return true;
        }
        return false;
    }

    private bool IsInside(Vector2 position)
    {
        // The inverse brings the position into the rectangle's own space, where it starts at (0,
        // 0). The far edges are outside: for a size of (4, 2), (0, 0) is inside and (4, 1) is not,
        // so adjoining areas do not both claim a border.
        var (place, size) = (_triggerSetup.inverse.MultiplyPoint(position), _triggerSetup.size);
        return place.X >= 0 && place.X < size.X && place.Y >= 0 && place.Y < size.Y;
    }
}
