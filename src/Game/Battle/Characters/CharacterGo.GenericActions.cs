/*
 * Keeps a dictionary of attack acts by ability id, from which one at a time goes into the shared
 * GenericAction slot. CreateGenericActsFromActions starts the dictionary anew from the character's
 * definition; the add and remove methods change it afterwards. InstallGenericAction only finds
 * acts that are already there, so adding comes first. A bad entry is reported to the log and
 * skipped, and the rest of the list goes on.
 */
namespace Game.Battle;

/// Further attacks, by the ids of their abilities, whatever their case.
public abstract partial class CharacterGo
{
    public void CreateGenericActsFromActions()
    {
        _actions = new(StringComparer.OrdinalIgnoreCase);
        AddGenericActions(_def.Actions);
    }

    public void AddGenericActions(AbilityDef[]? actions)
    {
        // Adding may come before CreateGenericActsFromActions, so the dictionary is made on
        // demand. A later call of that method drops whatever was added here.
        _actions ??= new(StringComparer.OrdinalIgnoreCase);
        foreach (var ability in actions ?? [])
        {
            var who = $"{(uint)SyncedObjectId} of type {_typeId}";
            if (string.IsNullOrEmpty(ability.Id))
            {
                Log.Characters?.ReportError($"Character {who} has an action defined with missing id", this);
                continue;
            }
            // "Slash" and "SLASH" both become "slash", so the second is reported as a duplicate
            // and the first stays.
            var id = ability.Id.ToLowerInvariant();
            if (_actions.ContainsKey(id))
            {
                Log.Characters?.ReportError($"Unable to create act {ability.Id} for {who} since an ability of this ID already exists", this);
                continue;
            }
            var act = CreateActFromAbility(ability, Combat.PowerTags.None);
            if (act is AttackActBase) _actions[id] = act;
            else Log.Characters?.ReportError($"Unable to create act {ability.Id} for {who}{(act is null ? "" : " since the action is not attack act")}", this);
        }
    }

    /// <summary>
    /// Takes acts out of the dictionary only. One that is already in the GenericAction slot stays
    /// there.
    /// </summary>
    public void RemoveGenericActions(AbilityDef[]? actions)
    {
        foreach (var ability in actions ?? [])
            if (_actions?.Remove(ability.Id?.ToLowerInvariant() ?? "") != true)
                Log.Characters?.ReportError($"Unable to remove act {ability.Id} for {(uint)SyncedObjectId} of type {_typeId}", this);
    }

    /// Puts an action into the slot that they share. An unknown id leaves what was there.
    public void InstallGenericAction(string? actionId)
    {
        if (actionId is not null && _actions?.TryGetValue(actionId, out var act) == true)
        {
            _actSlots[ActSlotId.GenericAction] = act;
            // This keeps the caller's spelling, not the lower-case key.
            _lastGenericActionInstalled = actionId;
        }
        else Log.Characters?.ReportError($"Unable to find action {actionId} for character {(uint)SyncedObjectId} of type {_typeId}", this);
    }

    public AbilityDef? GetGenericActionDef(string actionId)
    {
        if (_actions?.TryGetValue(actionId, out var act) == true) return act.Def;
        Log.Characters?.ReportError(_actions is null
            ? $"Character {_typeId} does not define any actions" : $"Character {_typeId} does not define action id {actionId}", this);
        return null;
    }
}
