/*
 * Moves spells round in a circle. SetInitialSpellSelection shuffles the ids into _spellQueue,
 * AssignSpells draws them through _nextSpell into empty slots, and PutBack returns a spell to the
 * end of the queue and refills the hand. Filling a slot raises _assignedSpellsChanged, which the
 * interface reads and clears on clients. Mana may hold fractions, but every price is checked
 * against its whole points.
 */
using Game.Backend;
using Game.Floor;
using Proto;

namespace Game.Battle;

/// The deck of spells that cost mana: three in hand, the next one beside them, the rest in a queue.
public sealed partial class PlayerGo
{
    private const float ManaRegeneration = 0;       // a second

    [NotAuthored]
    public float ManaCharge
    {
        get => _manaCharge;
        set
        {
            AssertIsServer();
            _manaCharge = value;
        }
    }

    /// As far as the player has trained it.
    public (int Level, int AspectLevel) LevelsOf(SpellTypeId spell)
    {
        AssertIsServer();
        var owned = _inventory?.FindSpell(spell);
        // A spell not owned counts as level 1, and the boost comes on top: unowned with a boost of
        // 2 gives 3. The aspect level gets no boost.
        return ((owned?.Level ?? 1) + (_inventory?.GetUnlockSpellBoost(spell)?.LevelsBoosted ?? 0), owned?.AspectLevel ?? 0);
    }

    public bool SpendMana(float amount)
    {
        AssertIsServer();
        // Rounded down first: 3.9 mana can't pay 4, while paying 3 leaves 0.9.
        if (MathF.Floor(_manaCharge) < amount) return false;
        _manaCharge -= amount;
        return true;
    }

    /// Empties the list that it is given.
    public void SetInitialSpellSelection(List<SpellTypeId>? spellIds)
    {
        _spellQueue = [];
        if (spellIds is not null)
        {
            // Copied because the loop below empties the caller's list.
            _initialSpells = [.. spellIds];
            while (spellIds.Count > 0)
            {
                int picked = Dice.Range(0, spellIds.Count);
                // An id without an asset is dropped from the deck, yet still removed from the
                // list, so the loop ends.
                if (FindSpell(spellIds[picked]) is { } spell) _spellQueue.Enqueue(spell);
                spellIds.RemoveAt(picked);
            }
        }
        AssignSpells();
    }

    private static NewSpellAsset? FindSpell(SpellTypeId id) => id == 0 ? null : NewCharacterAssets.Instance?.GetSpellAsset(id);

    public void AssignSpells()
    {
        // Spells A to E in the queue end up as A, B, C in hand, D next and E queued. With only
        // three, nothing is left for next.
        if (_nextSpell is null) _spellQueue.TryDequeue(out _nextSpell);
        for (int slot = 0; slot < SPELL_SLOTS && _nextSpell is not null; slot++)
        {
            if (_assignedSpells[slot] is not null) continue;
            _assignedSpells[slot] = _nextSpell;
            _spellQueue.TryDequeue(out _nextSpell);
            _assignedSpellsChanged = true;
        }
    }

    /// <summary>
    /// The slot must be filled. Queueing before the refill matters for small decks: with three
    /// spells the same one returns at once, with four the next one takes the slot.
    /// </summary>
    private void PutBack(int slot)
    {
        _spellQueue.Enqueue(_assignedSpells[slot]!);
        _assignedSpells[slot] = null;
        AssignSpells();
    }

    public bool CanCastSpell(SpellDef spell) => MathF.Floor(_manaCharge) >= spell.ManaCost;
    public NewSpellAsset? GetAssignedSpell(int slot) => _assignedSpells[slot];
    public NewSpellAsset? GetAssignedSpellWithId(SpellTypeId id) => Array.Find(_assignedSpells, spell => spell?.Def.Id == id);
    public CombatMaths.TeamId GetSpellTeam() => CombatMaths.GetSpellTeamFromPlayer(Team);

    /// <summary>
    /// The next spell comes last here, although it is drawn before the queued ones.
    /// </summary>
    public IEnumerable<NewSpellAsset> GetSpells()
    {
        foreach (var spell in _assignedSpells)
            if (spell is not null) yield return spell;
        foreach (var spell in _spellQueue) yield return spell;
        if (_nextSpell is not null) yield return _nextSpell;
    }

    /// <summary>
    /// Reads the profile of this client's user and leaves out unlock boosts, unlike LevelsOf on the
    /// server.
    /// </summary>
    public int GetSpellLevelFromInventory(SpellTypeId spellId)
    {
        AssertIsClient();
        return Rozaru.Player.Get()?.Inventory?.FindSpell(spellId)?.Level ?? 1;
    }

    /// For the interface: what is in hand changed since it last cleared this.
    [NotAuthored]
    public bool SpellsChanged
    {
        get
        {
            AssertIsClient();
            return _assignedSpellsChanged;
        }
        set
        {
            AssertIsClient();
            _assignedSpellsChanged = value;
        }
    }

    public NewSpellAsset? GetNextSpell() => _nextSpell;
}
