/*
 * Holds the side effects of a character and answers what they add up to. The active mask gives
 * quick answers, and the entries hold the details. On the server both change together as instances
 * begin and run out; on a client the mask follows the updates, and an entry can outlast its bit.
 * Tick goes to the server's or the client's half. Entries and instances are borrowed from pools
 * and have to go back there when an effect ends.
 */
using Proto.GameData.GameMode;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// The side effects that a character is under. The server's copy decides and times them, a client's copy shows them.
public sealed partial class SideEffectComponent(CharacterGo character) : CharacterComponentBase(character)
{
    private SideEffectId _activeSideEffects;
    private SideEffectId _displayedSideEffects;                 // on a client
    private readonly Dictionary<SideEffectId, SideEffectEntry> _sideEffectEntries = [];
    private readonly Dictionary<(SideEffectId Id, bool IsApplied), SideEffectCooldown> _sideEffectTextCooldowns = [];
    /// <summary>
    /// Ids for the next update. It can hold more than the active ones, since an effect that has
    /// ended is still reported once.
    /// </summary>
    private readonly HashSet<SideEffectId> _sideEffectsToSync = [];
    /// <summary>
    /// Collects ids during a loop over the entries; RemoveListedEntries removes them afterwards and
    /// empties the list.
    /// </summary>
    private readonly List<SideEffectId> _reusableRemovalList = [];
    private readonly LazyPool<SideEffectEntry> _entryPool = new(entry => entry.Reset(), 1, 5);
    /// <summary>
    /// Null on a client, whose entries hold no instances. Code that returns instances there has to
    /// allow for it.
    /// </summary>
    private readonly LazyPool<SideEffectInstanceEntry>? _instancePool = character.IsServer ? new(instance => instance.Reset(), 1, 5) : null;

    public SideEffectId ActiveSideEffects => _activeSideEffects;
    public SideEffectId DisplayedSideEffects => _displayedSideEffects;

    /// Any of them.
    public bool HasSideEffect(SideEffectId sideEffectMask) => (_activeSideEffects & sideEffectMask) != 0;

    /// What all of them together make of a number.
    public float Factor(Func<SideEffectKind, Func<SideEffectRules, float>?> number)
    {
        // Without effects or rules the answer is 1, which leaves a number as it is when
        // multiplied.
        if (_activeSideEffects == SideEffectId.None || _character.LevelScene.GameMode?.BattleRules.SideEffects is not { } rules) return 1;
        float factor = 1;
        // Effects multiply: 0.5 from one and 0.8 from another give 0.4. A kind without a function
        // for this number is passed over, and applying an effect repeatedly doesn't count it
        // again.
        foreach (var (id, kind) in SideEffectKind.All)
            if (HasSideEffect(id) && number(kind) is { } own) factor *= own(rules);
        return factor;
    }

    public int CountSideEffects(SideEffectId mask)
    {
        int count = 0;
        // Counts an id when its bits all lie within the mask. It counts kinds of effects, not
        // applications: three instances of one debuff are 1.
        foreach (var id in _sideEffectEntries.Keys)
            if ((id & ~mask) == 0) count++;
        return count;
    }

    /// <summary>
    /// Immunity comes from the character's def, which has to list the very id, or from an active
    /// HealDebuffs, which keeps out new debuffs as long as it lasts.
    /// </summary>
    public bool IsImmuneToSideEffect(SideEffectId sideEffectId) =>
        _character.Def.SideEffectImmunities is { } immunities && Array.IndexOf(immunities, sideEffectId) >= 0
        || HasSideEffect(SideEffectId.HealDebuffs) && (sideEffectId & SideEffectId.Debuffs) != 0;

    public void Tick()
    {
        if (_character.IsServer) TickServer();
        else TickClient();
    }

    public void OnCharacterDie()
    {
        // Has to come before the clearing, which returns the instances to their pool, where Reset
        // wipes the summon and the levels that the curse needs.
        if (_character.IsServer && _sideEffectEntries.TryGetValue(SideEffectId.SummonCurse, out var curse)) SummonFromCurse(curse.Instances);
        ClearAllSideEffects("Character died");
    }

    public void ClearAllSideEffects(string debugReason)
    {
        foreach (var entry in _sideEffectEntries.Values)
        {
            // Visuals end while the entry still has its Vfx handle, which Reset clears.
            if (_character.IsClient) EndVisuals(entry, false);
            // Instances go back before their entry does, because the entry's Reset empties the
            // list that holds them.
            foreach (var instance in entry.Instances) _instancePool?.ReturnWrapperless(instance);
            _entryPool.ReturnWrapperless(entry);
        }
        _sideEffectEntries.Clear();
        _activeSideEffects = SideEffectId.None;
    }

    private void RemoveEntry(SideEffectId id)
    {
        if (_sideEffectEntries.Remove(id, out var entry)) _entryPool.ReturnWrapperless(entry);
    }

    private void RemoveListedEntries()
    {
        foreach (var id in _reusableRemovalList) RemoveEntry(id);
        _reusableRemovalList.Clear();
    }
}
