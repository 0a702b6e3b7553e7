/*
 * Gives access to a player's mana, spells, profile and input. Methods that change mana or charge
 * speed assert that they run on the server, and log new modifiers and speeds. Some inputs become
 * commands to send, while several others have no effect here beyond an assert or a fixed answer.
 */
using Proto;

namespace Game.Battle;

public sealed partial class PlayerGo
{
    private float _heroChargeSpeed;

    /// A tap on the room by itself does nothing to the player.
    public void HandleMapClick(Vector2 mapPos) => AssertIsClient();

    public void DestroyPortraitDragEffect() => CancelSpecialAbilityInteraction();

    /// <summary>
    /// Chooses just the colour of the mark; whether a spell can be cast is decided in CanCastSpell.
    /// </summary>
    public void EnableSpellTarget(bool enable) => PaintAbilityMark(enable ? DragColors[DragState.Normal] : Unaffordable);

    /// <summary>
    /// There is no target to offer, so the result is false and the out values are zero.
    /// </summary>
    public bool GetTutorialTarget(TriggerEffect effect, out Vector2 centre, out float radius)
    {
        AssertIsServer();
        (centre, radius) = (Vector2.Zero, 0);
        return false;
    }

    public void GiveMana(float amount)
    {
        AssertIsServer();
        // What would go over MANA_CHARGE_MAX is lost.
        _manaCharge = Math.Min(_manaCharge + amount, MANA_CHARGE_MAX);
    }

    public float ManaChargeModifier => _manaChargeModifier;

    public void AddManaChargeModifier(float value)
    {
        AssertIsServer();
        // Values add up: 0.2 and then 0.3 raise the modifier by 0.5, and adding -0.2 takes the
        // first one back. SetManaChargeModifier replaces the whole sum.
        _manaChargeModifier += value;
        Log.Player?.LogFormat("Adding {0} to mana charge modifier for player SID {1}. It is now {2}", value, SyncedObjectId, _manaChargeModifier);
    }

    public void SetManaChargeModifier(float value)
    {
        AssertIsServer();
        _manaChargeModifier = value;
        Log.Player?.LogFormat("Mana charge modifier for player SID {0} is now {1}", SyncedObjectId, _manaChargeModifier);
    }

    public void SetHeroChargeSpeed(float value)
    {
        AssertIsServer();
        _heroChargeSpeed = value;
        Log.Player?.LogFormat("Hero charge speed for player SID {0} is now {1}", SyncedObjectId, _heroChargeSpeed);
    }

    /// <summary>
    /// Matches by definition id, not by instance, and returns the first slot. Empty slots are
    /// passed over, and -1 means that the spell isn't assigned.
    /// </summary>
    public int GetAssignedSpellIdx(NewSpellAsset spell) => Array.FindIndex(_assignedSpells, assigned => assigned?.Def.Id == spell.Def.Id);

    /// <summary>
    /// Counts slots, including empty ones, which GetAssignedSpells hands out as null.
    /// </summary>
    public int GetAssignedSpellsCount() => _assignedSpells.Length;

    /// <summary>
    /// Gives an empty sequence while no initial spells are set, so callers can loop without a null
    /// check.
    /// </summary>
    public IEnumerable<SpellTypeId> GetInitialSpells() => _initialSpells ?? Enumerable.Empty<SpellTypeId>();

    public IEnumerable<NewSpellAsset?> GetAssignedSpells() => _assignedSpells;

    public bool TriggeredInactivityForfeit => _inactivityForfeit?.Triggered ?? false;

    public string DisplayLocName => _displayLocName;

    public int DisplayLevel => _displayLevel;

    public PlayerIconEnum PlayerIconId => _playerIconId;

    public PlayerIconFrameEnum PlayerFrameIconId => _playerFrameIconId;

    public bool IsTargetValid(Vector2 worldPos)
    {
        AssertIsServer();
        // With FowIsEnabled off any position will do; otherwise it must lie within the player's
        // camera rectangle.
        return !FowIsEnabled || CameraRectForAutoPlay.Contains(worldPos);
    }

    public bool ShouldRunBot() => false;

    public void AssertIsDeveloper()
    {
        if (!Developer) throw new NetworkStreamException("non developer tried to call development code");
    }

    /// <summary>
    /// Changes nothing locally: the character's id goes out as a command.
    /// </summary>
    public void HandleKillCharacter(SyncedObjectId sid) => BuildCommand(CmdKillCharacter).WriteSyncedObjectId(sid).Send();

    public void CheatWin() { }

    /// <summary>
    /// A spell that FindSpell doesn't know can't be cast; for a known one the overload that takes
    /// the definition decides.
    /// </summary>
    public bool CanCastSpell(SpellTypeId spellId) => FindSpell(spellId) is { } spell && CanCastSpell(spell.Def);
    public BotData? BotData => _botData;
}
