using Game.Battle;
using Game.Floor;
using Game.Ui;
using static Game.Battle.PlayerSpells;

namespace Game.Client;

/// Choosing a spell, and casting it where the player taps.
public sealed partial class PlacementRpgLayout
{
    private const string SpellToast = "spell_ui";
    private const float AboveFoot = 40, HeightOfSpells = 270, BelowStrap = 50, LeastSize = 0.7f;      // logical units
    private const float Doze = 1;      // seconds: the cards come up where the button to start was, under a finger that may still tap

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
            int index = i;
            _spells[i].Pressed = () => PressByKey(index);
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
        _manaCounter.Object.ActiveSelf = _currentState is State.Battling or State.Idle
            && _spells.Count > 0;      // what lies on the floor still flies there after a fight
    }

    /// In a low window the strap comes near to the cards: they make room for it.
    private void FitSpells()
    {
        if (ClientLevelScene.FindCurrentClientScene() is not { Camera: { } camera, Slingshot: { } slingshot }) return;
        float strap = camera.WorldToScreen(slingshot.Transform.Position).Y / Host.Screen.Scale;
        float size = Math.Clamp((strap - BelowStrap) / HeightOfSpells, LeastSize, 1);
        if (MathF.Abs(size - _spellsRoot.LocalScale.X) < 0.01f) return;
        (_spellsRoot.LocalScale, _spellsRoot.AnchoredPosition) = (new Vector3(size, size, 1), new Vector2(0, AboveFoot * size * size));
    }

    /// Not while they are dimmed, nor right after the start.
    public bool DoCardsAnswer => Clock.UnscaledTime >= _cardsAnswerFrom && _lowerPart.Alpha >= 0.5f;

    /// Not dimmed behind somebody who is being flung: as long as time stands still for a lesson, they would stay so.
    public bool AreCardsLit => _lowerPart.Alpha >= 1;

    public bool CanCastNow => _selectedSpellIndex >= 0 && CanCast(_selectedSpellIndex);
    public bool CanCastAgainstFoes => CanCastNow && StrikesFoes(_selectedSpellIndex);

    private bool CanCast(int index) => PlayerSpells[index] is { CanAfford: true, CurrentState: PlayerSpellState.State.Ready };
    private bool StrikesFoes(int index) =>
        NewCharacterAssets.Instance?.GetSpellAsset(PlayerSpells[index].PlayerSpell.Spell)?.Def.TeamFilter is CombatMaths.TargetTeam.OpponentTeam
            or CombatMaths.TargetTeam.Everyone;

    /// A spell that can be cast on foes now, and looks it: the mana for it may still fly to the counter. -1 where there is none.
    public int FindCardAgainstFoes()
    {
        for (int i = 0; i < PlayerSpells.Count; i++)
            if (CanCast(i) && StrikesFoes(i) && _spells[i].IsLit) return i;
        return -1;
    }

    /// In pixels of the window.
    public Vector2 PlaceOfCard(int index) => _spells[index].Rect.GetWorldAABox().Center;

    /// A tap on the room casts the chosen spell when the finger lifts where it came down: whoever drags there wanted to grab a hero.
    private void UpdateSpellTriggerInteractions(bool isLifting)
    {
        _unscaledTimeSinceLastSpellInteraction += Clock.UnscaledDelta;
        if (_finger.WasPressed) _isTap = !PressSpellUnderFinger() && IsScreenPointInMapArea(_finger.Position);
        _isTap &= !isLifting && !HasFingerMoved;
        if (_isTap && _finger.WasReleased) CastUnderFinger();
        UpdateSpellDrag();
        if (!_finger.IsDown) AnswerTapOnSpell();
    }

    private void CastUnderFinger()
    {
        if (_selectedSpellIndex < 0) return;
        _unscaledTimeSinceLastSpellInteraction = 0;
        if (BattleLessons.Shown == BattleLesson.Fling) ShowToast(LocalizationEntries.UI_HOLD_AND_PULL);      // a tap was meant for the hero
        else if (!PlayerSpells[_selectedSpellIndex].CanAfford) RefuseSpell();
        else if (IsWastedOnHero(_selectedSpellIndex)) ShowToast(LocalizationEntries.UI_NO_FOE_NEAR);
        else if (Cast(_selectedSpellIndex) == ClientSpellTriggerResult.ErrorOutsideBattleGrid) SayWhereToTap(_selectedSpellIndex);
    }

    /// Who taps one of their heroes wants to know who that is.
    private bool IsWastedOnHero(int index) =>
        NewCharacterAssets.Instance?.GetSpellAsset(PlayerSpells[index].PlayerSpell.Spell)?.Def
            is { Instant: not null, TeamFilter: CombatMaths.TargetTeam.OpponentTeam } spell
            && FindHeroUnderFinger(false) is not null && !_assignedPlayer!.WouldHitAnybody(spell, FingerInRoom);

    /// Keys can't point into the room: the chosen spell comes down where it meets the most.
    private void PressByKey(int index)
    {
        if (Host.Input.Pointers.Count > 0 || _currentState != State.Battling || !DoCardsAnswer) return;      // fingers do more than press
        if (!PlayerSpells[index].CanAfford) RefuseSpell();
        else if (index != _selectedSpellIndex) OnPressSpell(index);
        else if (NewCharacterAssets.Instance?.GetSpellAsset(PlayerSpells[index].PlayerSpell.Spell)?.Def is { } spell)
            if (_assignedPlayer!.FindPlaceForSpell(spell) is { } place) Cast(index, place);
            else ShowToast(LocalizationEntries.UI_NO_FOE_NEAR);
    }

    private ClientSpellTriggerResult Cast(int index) => Cast(index, FingerInRoom);

    private ClientSpellTriggerResult Cast(int index, Vector2 place)
    {
        var result = _assignedPlayer!.PlayerSpells.TryTriggerPlayerSpell(index, place);
        if (result != ClientSpellTriggerResult.Ok) return result;
        TolvenarkFloatingTextManager.Instance?.HideText(SpellToast);      // it said where to tap
        BattleLessons.Finish(BattleLesson.Cast);
        return result;
    }

    private bool PressSpellUnderFinger()
    {
        for (int i = 0; i < _spells.Count; i++)
        {
            if (!_spells[i].Object.IsActive || !IsScreenPointInArea(_finger.Position, _spells[i].Rect)) continue;
            if (!DoCardsAnswer) return true;
            _unscaledTimeSinceLastSpellInteraction = 0;
            (_touchedSpell, _wasSpellChosen) = (i, i == _selectedSpellIndex);
            OnPressSpell(i);
            return true;
        }
        return false;
    }

    /// Whoever taps the chosen spell learns what is missing.
    private void AnswerTapOnSpell()
    {
        if (_touchedSpell < 0) return;
        if (_wasSpellChosen && PlayerSpells[_touchedSpell].CanAfford) SayWhereToTap(_touchedSpell);
        else if (_wasSpellChosen) RefuseSpell();
        _touchedSpell = -1;
    }

    private void SayWhereToTap(int index) =>
        ShowToast(CanCast(index) ? LocalizationEntries.UI_TAP_WHERE_IT_LANDS : LocalizationEntries.UI_TAP_TO_CAST_SPELL);

    private static void RefuseSpell()
    {
        ShowToast(LocalizationEntries.UI_SPELL_INSUFFICIENT_FUNDS);
        AudioWrapper.Instance?.PostEvent("play_ui_game_no_mana");
    }

    /// By the spells, where it hides nothing of the fight.
    public static void ShowToast(LocalizedKey text)
    {
        if (TolvenarkFloatingTextManager.Instance is { } texts) texts.ShowText(SpellToast, texts.Middle, text, SpellToast, null, null);
    }

    /// The one that was cast last may be too dear in the next room.
    private void ChooseSpellForRoom()
    {
        if (CanCastNow) return;
        for (int i = 0; i < PlayerSpells.Count; i++)
            if (CanCast(i))
            {
                OnPressSpell(i);
                return;
            }
    }

    public void OnPressSpell(int index)
    {
        if (index == _selectedSpellIndex) return;
        _selectedSpellIndex = index;
        for (int i = 0; i < _spells.Count; i++) _spells[i].SetSelected(i == index);
    }
}
