namespace Game.Battle;

/// Returns that were used up stay so when a run goes on.
public sealed partial class Resurrections
{
    public void SetNumTimesResurrected(CharacterGo character, int times)
    {
        if (_serverEntries.GetValueOrDefault(character.SyncedObjectId) is not { } entry) return;
        entry.NumTimesResurrected = times;
        _resurrectionCountsPerRule[entry.ResurrectionRule] = _resurrectionCountsPerRule.GetValueOrDefault(entry.ResurrectionRule) + times;
    }
}
