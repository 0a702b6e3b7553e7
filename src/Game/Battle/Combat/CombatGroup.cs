/*
 * Alerts a group of characters together, once one of them has a target. Tick looks for that member
 * and calls AlertMembers, which does its work only while IsAlerted is false. After that Tick does
 * nothing, until IsAlerted is set back from outside.
 */
namespace Game.Battle;

/// Enemies that wake up together.
public sealed class CombatGroup(string name)
{
    private readonly List<CharacterGo> _members = [];

    public string Name { get; } = name;
    [NotAuthored] public bool IsAlerted { get; set; }

    public void AddMember(CharacterGo character)
    {
        _members.Add(character);
        // The round of alerts is over by now, so a latecomer is alerted on joining.
        if (IsAlerted) character.SetAlerted("Combat group was already alerted");
    }

    public void AlertMembers(SyncedObjectId activatorSid, SyncedObjectId targetSid)
    {
        if (IsAlerted) return;
        string reason = $"CombatGroup comrade SID {(uint)activatorSid} found combat target {(uint)targetSid}";
        foreach (var member in _members)
            if (member.Exists()) member.SetAlerted(reason);
        IsAlerted = true;
    }

    /// The first that has found somebody to fight alerts the others.
    public void Tick()
    {
        if (IsAlerted) return;
        foreach (var member in _members)
        {
            // A member whose definition doesn't say Threat never starts the alert, but it is
            // alerted with the rest.
            if (!member.Exists() || member.Def.AlertOthersOn != CharacterDef.AlertOthersOnType.Threat || !member.TargetFinder.HasAnyTargetsInHierarchy())
                continue;
            AlertMembers(member.SyncedObjectId, member.TargetFinder.BestFoundTarget?.SyncedObjectId ?? SyncedObjectId.Invalid);
            return;
        }
    }
}
