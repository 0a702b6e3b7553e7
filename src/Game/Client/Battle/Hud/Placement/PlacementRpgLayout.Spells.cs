using Game.Battle;
using static Game.Battle.PlayerSpells;

namespace Game.Client;

/// Choosing a spell, and casting it where the player taps.
public sealed partial class PlacementRpgLayout
{
    private const string SpellToast = "spell_ui";

    private IReadOnlyList<PlayerSpellState> PlayerSpells => _assignedPlayer?.PlayerSpells.Spells ?? [];

    private void SetUpSpells()
    {
        if (_assignedPlayer is null) return;
        _haveSpellsBeenSetup = true;
        var spells = PlayerSpells;
        _selectedSpellIndex = spells.Count > 0 ? 0 : -1;
        _spellTemplate.Object.ActiveSelf = false;
        while (_spells.Count < spells.Count) _spells.Add(_spellTemplate.Object.Copy(_spellsRoot).Get<PlayerSpellUi>()!);
        for (int i = 0; i < _spells.Count; i++)
        {
            _spells[i].Object.ActiveSelf = i < spells.Count;
            _spells[i].ShowDescription(false);
            if (i >= spells.Count) continue;
            _spells[i].Setup(spells[i], _assignedPlayer, spells.Count > 1);
            _spells[i].SetSelected(i == _selectedSpellIndex);
        }
    }

    private void RefreshSpells()
    {
        for (int i = 0; i < _spells.Count; i++)
        {
            _spells[i].Object.ActiveSelf = _currentState == State.Battling && i < PlayerSpells.Count;
            _spells[i].ResetShakeAnim();
            _spells[i].ShowDescription(false);
        }
        _spellsRoot.Parent!.Object.ActiveSelf = _currentState == State.Battling && _spells.Count > 0;
        _manaCounter.Object.ActiveSelf = _currentState is State.Battling or State.Idle && _spells.Count > 0;      // what lies on the floor still flies there after a fight
    }

    public bool CanCastNow => _selectedSpellIndex >= 0 && PlayerSpells[_selectedSpellIndex] is { CanAfford: true, CurrentState: PlayerSpellState.State.Ready };

    private void UpdateSpellTriggerInteractions(bool canAim)
    {
        _unscaledTimeSinceLastSpellInteraction += Clock.UnscaledDelta;
        if (_finger.WasPressed && !PressSpellUnderFinger() && canAim && IsScreenPointInMapArea(_finger.Position)) CastUnderFinger();
    }

    private void CastUnderFinger()
    {
        if (_selectedSpellIndex < 0) return;
        if (!PlayerSpells[_selectedSpellIndex].CanAfford) ShowSpellToast(LocalizationEntries.UI_SPELL_INSUFFICIENT_FUNDS);
        else if (_assignedPlayer!.PlayerSpells.TryTriggerPlayerSpell(_selectedSpellIndex, FingerInRoom) == ClientSpellTriggerResult.ErrorOutsideBattleGrid)
            ShowSpellToast(LocalizationEntries.UI_TAP_TO_CAST_SPELL);
        _unscaledTimeSinceLastSpellInteraction = 0;
    }

    private bool PressSpellUnderFinger()
    {
        for (int i = 0; i < _spells.Count; i++)
        {
            if (!_spells[i].Object.IsActive || !IsScreenPointInArea(_finger.Position, _spells[i].Rect)) continue;
            _unscaledTimeSinceLastSpellInteraction = 0;
            if (i != _selectedSpellIndex) OnPressSpell(i);
            else ShowSpellToast(PlayerSpells[i].CanAfford ? LocalizationEntries.UI_TAP_TO_CAST_SPELL : LocalizationEntries.UI_SPELL_INSUFFICIENT_FUNDS);
            return true;
        }
        return false;
    }

    /// By the spells, where it hides nothing of the fight.
    private static void ShowSpellToast(LocalizedKey text)
    {
        if (TolvenarkFloatingTextManager.Instance is { } texts) texts.ShowText(SpellToast, texts.Middle, text, SpellToast, null, null);
    }

    public void OnPressSpell(int index)
    {
        if (index == _selectedSpellIndex) return;
        _selectedSpellIndex = index;
        for (int i = 0; i < _spells.Count; i++) _spells[i].SetSelected(i == index);
    }
}
