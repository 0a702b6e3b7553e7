/*
 * Turns finger input into map clicks and into drags of hero portraits and spell cards.
 * UpdateGameplayInteractions drives it: a press picks what is dragged, the following frames report
 * the movement to the player object, and the release ends the drag with success or failure. The
 * two drag indices hold the state between frames and are None when nothing is dragged. Tutorial
 * steps can forbid a drag, restrict it to one hero or spell, or force its target.
 */
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Client;

/// Aims abilities and spells by dragging portraits and cards into the room. Game modes in real time call this once a frame.
public sealed partial class BottomLayoutDef
{
    private const float SlowdownTime = 0.5f;      // seconds

    private Vector2 FingerInRoom => _screenToRootPointConverter(_finger.Position);

    public void UpdateGameplayInteractions()
    {
        _finger.Follow(Host.Input);
        if (_assignedPlayer is not { } player) return;
        // Comes before the handlers, so a new drag is already handled as a move in the frame of
        // the press.
        if (_finger.WasPressed) StartDrag(player);
        // The frame of the release has to pass, as the drag is ended there.
        if (!_finger.IsDown && !_finger.WasReleased) return;
        // Done on each release, before the drag is handled, so time returns to normal whatever the
        // outcome.
        if (_finger.WasReleased) Rozaru.GameTime.Get()?.CancelTimeScale(GameTimeService.Requester.UiUseSlowdown, 0);
        // A portrait drag has precedence; a card is handled only while its slot is running.
        if (IsDraggingFromPortrait) HandlePortraitInteractions();
        else if (IsDraggingSpell && _spellCardSlots[_dragFromSpellSlotIndex].IsRunning) HandleSpellInteractions();
    }

    private void StartDrag(PlayerGo player)
    {
        // The finger is either in the room or on the panel; cards are tried afterwards in both
        // cases unless a portrait drag is on.
        if (IsScreenPointInMapArea(_finger.Position)) PressRoom(player);
        else PressPortrait(player);
        if (!IsDraggingFromPortrait) PressCard(player);

        // A scale of 0, also the result of missing settings, means no slowdown rather than stopped
        // time.
        float scale = Rozaru.SaveGame.Get()?.Load().Dev?.SlowTimeWhenCastingSpell ?? 0;
        if (scale != 0 && (IsDraggingFromPortrait || IsDraggingSpell))
            Rozaru.GameTime.Get()?.SetTimeScale(GameTimeService.Requester.UiUseSlowdown, scale, SlowdownTime);
    }

    /// A drag that has begun goes over to the hero that is touched next.
    private void PressRoom(PlayerGo player)
    {
        var touch = FingerInRoom;
        // Without a tutorial step the click goes through; only a step that forbids clicks holds it
        // back.
        if (_currentTutorialStep is not { MapClickAllowed: false }) player.HandleMapClick(touch);
        // From here on it is about handing over a drag, which needs one in progress from a hero
        // who can be targeted.
        if (!IsDraggingFromPortrait || _levelHeroPortraits[_dragFromPortraitIndex].Hero is not { } dragged || !IsTargetable(dragged)) return;
        if (Rozaru.SaveGame.Get()?.Load().Dev?.EnableDragHeroAbilities != true || _currentTutorialStep is { HeroAbilitiesAllowed: false }) return;

        // Cleared first, so that a touch which hits no hero leaves no portrait selected.
        _dragFromPortraitIndex = None;
        // Starting at 0 admits only negative distances, those inside a hit area. Of -0.2 and -0.5
        // the second wins, so among overlapping heroes the one touched deepest is taken.
        float least = 0;
        for (int i = 0; i < _levelHeroPortraits.Length; i++)
        {
            // Empty slots are passed over, as is any hero other than the one a tutorial step
            // forces.
            if (_levelHeroPortraits[i].Hero is not { } hero || _currentTutorialStep is ForcedHeroAbility forced && forced.HeroId != hero.TypeId) continue;
            float distance = hero.SizeComponent.Shape[SizeComponent.HitTest.HitArea].GetDistanceToRim(touch);
            if (distance < least) (least, _dragFromPortraitIndex) = (distance, i);
        }
        if (IsDraggingFromPortrait) StartPortraitDrag(player, _levelHeroPortraits[_dragFromPortraitIndex].Hero!);
    }

    /// <summary>
    /// Starts a drag from the first portrait under the finger whose hero is alive, active and
    /// targetable and is allowed by the tutorial.
    /// </summary>
    private void PressPortrait(PlayerGo player)
    {
        for (int i = 0; i < _levelHeroPortraits.Length; i++)
        {
            if (!_levelHeroPortraits[i].Object.IsActive || !PlacementRpgLayout.IsScreenPointInArea(_finger.Position, _levelHeroPortraits[i].Rect)) continue;
            if (_currentTutorialStep is { SpellsAndHeroAbilitiesDisabled: true })
            {
                TolvenarkFloatingTextManager.ShowDisabledDuringTutorial();
                continue;
            }
            if (_currentTutorialStep is { HeroAbilitiesAllowed: false } || _levelHeroPortraits[i].Hero is not { } hero || !hero.IsActiveAndNotDead()) continue;
            // The && binds first: a portrait is skipped if another hero is forced, or if this hero
            // cannot be targeted.
            if (_currentTutorialStep is ForcedHeroAbility forced && forced.HeroId != hero.TypeId || !IsTargetable(hero)) continue;
            (_cancelButtonPress, _dragFromPortraitIndex) = (false, i);
            StartPortraitDrag(player, hero);
            return;
        }
    }

    /// <summary>
    /// Cancels a running bot action first, so that it does not compete with the player's drag.
    /// </summary>
    private void StartPortraitDrag(PlayerGo player, CharacterGo hero)
    {
        player.BotActionRunner?.CancelIfRunning();
        // A hero without a special ability gets -1, which is passed on below as an unlimited
        // reach.
        float reach = hero.SpecialAbility is { } ability
            ? AttackReachTools.CalculateMaxEffectiveAttackReachValue(hero.Def, ability, hero.GetCurVariation()) : -1;
        // Any other reach is widened by the slack for entering. Whether the ability can be
        // triggered now is only reported; it does not prevent the drag.
        player.HandlePortraitDragStart(hero, reach < 0 ? float.MaxValue : reach * CombatMaths.SLACK_RANGES[CombatMaths.SlackType.Entering], FingerInRoom,
            hero.CanTriggerSpecialAbilityNow());
    }

    private void PressCard(PlayerGo player)
    {
        for (int i = 0; i < _spellCardSlots.Length; i++)
        {
            var slot = _spellCardSlots[i];
            // Needs a running slot with an assigned spell under the finger.
            if (!slot.IsRunning || player.GetAssignedSpell(i) is not { } spell
                || !PlacementRpgLayout.IsScreenPointInArea(_finger.Position, slot.SelectableArea))
                continue;
            if (_currentTutorialStep is { SpellsAllowed: false } step)
            {
                // The notice appears only if hero abilities are disabled too; otherwise the card
                // just does not react.
                if (step.SpellsAndHeroAbilitiesDisabled) TolvenarkFloatingTextManager.ShowDisabledDuringTutorial();
                continue;
            }
            if (_currentTutorialStep is ForcedSpell forced && forced.SpellId != spell.Def.Id) continue;
            _dragFromSpellSlotIndex = i;
            player.BotActionRunner?.CancelIfRunning();
            // An unmet cost does not stop the drag; it is passed on for the player object to
            // handle.
            player.HandleSpellCardDragStart(spell, FingerInRoom, slot.CostMet);
            slot.StartPlacing();
            return;
        }
    }

    /// <summary>
    /// Called for each frame of a portrait drag: while the finger is down it reports the movement,
    /// afterwards it judges the release.
    /// </summary>
    public void HandlePortraitInteractions()
    {
        if (_assignedPlayer is not { } player || _levelHeroPortraits[_dragFromPortraitIndex].Hero is not { } hero) return;
        var (touch, isInRoom) = (FingerInRoom, IsScreenPointInMapArea(_finger.Position));
        // A negative id means that the mode sets no limit, so each place is valid; otherwise the
        // finger must hit that interaction area.
        int validArea = player.LevelGo?.GameMode.GetValidInteractionAreaId(player) ?? -1;
        bool isValid = validArea < 0 || _levelUi?.InteractionAreas?.Hit(_finger.Position, validArea) == true;
        var forced = _currentTutorialStep as ForcedHeroAbility;
        if (_finger.IsDown)
        {
            // If the tutorial forces an ability, its step decides whether there is aiming;
            // otherwise the hero does.
            if (forced?.HasTarget ?? IsTargetable(hero))
                player.HandlePortraitDragMove(hero, touch, isValid, hero.CanTriggerSpecialAbilityNow(),
                    player.ClientLevelScene!.IsScreenPointInMapArea(_finger.Position));
            // Stays set once the finger has been in the room, even if it goes back to the
            // portrait, until the release or a new drag.
            _cancelButtonPress |= isInRoom;
            // A hero who dies during the drag ends it at once as failed, with the finger still
            // down.
            if (!hero.IsActiveAndNotDead()) EndPortraitDrag(player, hero, touch, false);
            return;
        }
        // An ability may allow aiming in invalid areas, but the finger must still be in the room
        // and the ability ready.
        bool succeeds = isInRoom && (isValid || hero.SpecialAbility?.AllowManualAimPositionInInvalidAreas == true) && hero.CanTriggerSpecialAbilityNow();
        if (forced is { HasTarget: true })
        {
            // Measured from the real touch, so it must precede the replacement below. With a
            // radius of 3, a release 2 away counts and one 4 away fails.
            succeeds &= (touch - forced.TargetCenter).Length <= forced.TargetRadius;
            // Snaps to the forced target; if no matching character is found, the touch stays.
            touch = FindForcedTarget(forced) ?? touch;
        }
        _cancelButtonPress = false;
        EndPortraitDrag(player, hero, touch, succeeds);
    }

    private Vector2? FindForcedTarget(ForcedHeroAbility forced)
    {
        // Type id 0 means that the step aims at a place, not at a hero.
        if (forced.TargetHeroTypeId == 0) return forced.TargetCenter;
        foreach (var character in _assignedPlayer!.LevelScene.Registry.AllCharacters)
            if (character.TypeId == forced.TargetHeroTypeId && (character.Position - forced.TargetCenter).Length <= forced.TargetRadius)
                return character.Position;
        return null;
    }

    /// <summary>
    /// Shared end for release and death; the index is cleared last, after the player object has
    /// been told.
    /// </summary>
    private void EndPortraitDrag(PlayerGo player, CharacterGo hero, Vector2 touch, bool succeeds)
    {
        player.HandlePortraitDragEnd(hero, touch, succeeds);
        _dragFromPortraitIndex = None;
    }

    public void HandleSpellInteractions()
    {
        int index = _dragFromSpellSlotIndex;
        if (_assignedPlayer is not { } player || player.GetAssignedSpell(index) is not { } spell) return;
        var (slot, touch) = (_spellCardSlots[index], FingerInRoom);
        if (_finger.IsDown)
        {
            // The slot returns its scale for the present finger position, and the player object
            // gets the complement: 0.25 becomes 0.75.
            float scale = slot.DragMovePlacing((Vector2)_bottomPanel.PointToLocal(_finger.Position));
            player.HandleSpellCardDragMove(spell, touch, 1 - scale, CanCastSpell(spell), player.ClientLevelScene!.IsScreenPointInMapArea(_finger.Position));
            return;
        }
        bool isValid = IsScreenPointInMapArea(_finger.Position);
        // A forced spell must be released near the target and is then cast exactly at its centre;
        // this replaces the usual CanCastSpell check.
        if (_currentTutorialStep is ForcedSpell forced)
        {
            isValid &= (touch - forced.TargetCenter).Length <= forced.TargetRadius;
            touch = forced.TargetCenter;
        }
        else isValid &= CanCastSpell(spell);
        // The player object has the last word: its result tells the slot how the placing ended.
        slot.EndPlacing(player.HandleSpellCardDragEnd(spell, index, touch, isValid));
        _dragFromSpellSlotIndex = None;
    }

    // Places of the screen

    [Authored] private UiRect? _tutorialMsgBoxLowestSafeRect;

    public List<UiRect> MapClickAreas => _mapClickAreas;

    /// <summary>
    /// Returns the first slot with this spell, or None; empty slots and a missing player never
    /// match.
    /// </summary>
    public int GetAssignedSpellIndexWithSpellId(SpellTypeId spellId)
    {
        for (int i = 0; i < _spellCardSlots.Length; i++)
            if (_assignedPlayer?.GetAssignedSpell(i)?.Def.Id == spellId) return i;
        return None;
    }

    public float GetLowestWorldYForTutorialMsgBox()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        // The authored rectangle, if set, gives its upper edge as the limit; otherwise corner 0 of
        // the room's area is used.
        if (_tutorialMsgBoxLowestSafeRect is { } safe)
        {
            safe.GetWorldCorners(corners);
            return corners[1].Y;
        }
        GetWorldCorners(corners);
        return corners[0].Y;
    }

    /// Where a drag from a place of the room leaves the touchable part at its upper edge.
    public Vector2 GetLastValidDragPosition(Vector2 pointer, Vector2 start)
    {
        // Without a camera, start is used as it is.
        var from = (Vector2)(_assignedPlayer?.ClientLevelScene?.Camera?.WorldToScreen(start) ?? start);
        Span<Vector3> corners = stackalloc Vector3[4];
        GetWorldCorners(corners);
        var way = (pointer - from).Normalized;
        // Stretches the unit direction until Y meets the edge: from (100, 200) along (0.6, 0.8) to
        // an edge at 600 the factor is 500, giving (400, 600). A level drag never meets it and
        // yields its start.
        return way.Y == 0 ? from : from + way * ((corners[1].Y - from.Y) / way.Y);
    }
}
