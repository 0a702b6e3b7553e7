/*
 * Binds the player's characters to portraits and turns touches into lifting, moving and putting
 * down heroes. SetUpHeroes fills the portraits once the characters exist; the Refresh methods then
 * work out from state, hold and placement who shows in a portrait, who in the room, and where.
 * UpdateUi calls the picking-up methods that the moment allows; they look for a hero with
 * FindHeroUnderFinger and leave the rest to the player's Pickups. _dragHeroSid marks a hero lifted
 * during placement, and IsHeld reads it.
 */
using Game.Battle;

namespace Game.Client;

/// Placing, lifting and flinging heroes.
public sealed partial class PlacementRpgLayout
{
    private const int MostPortraits = 5;
    private const float Reach = 140;                          // world units that a finger may miss a hero by
    private const float TapDistance = 24;                     // logical units: who moves farther doesn't tap

    private void MakePortraits()
    {
        _portraitTemplate.Object.ActiveSelf = false;
        while (_portraits.Count < MostPortraits) _portraits.Add(_portraitTemplate.Object.Copy().Get<PlacementPortrait>()!);
    }

    private void SetUpHeroes()
    {
        if (_assignedPlayer?.ControlledCharacters.Characters is not { Count: > 0 } heroes) return;
        // Nobody is set up until every hero exists; UpdateUi tries again the next time it runs.
        foreach (var hero in heroes)
            if (!hero.Exists()) return;

        for (int i = 0; i < heroes.Count && i < _portraits.Count; i++)
        {
            _portraits[i].Object.ActiveSelf = true;
            _portraits[i].Setup(heroes[i]);
        }
        _haveHeroesBeenSetup = heroes.Count <= _portraits.Count;
        RefreshPortraits();
    }

    private bool IsPlaced(CharacterGo hero) => _assignedPlayer!.CharacterPlacementStates.CharacterIsPlaced(hero);
    private bool IsHeld(CharacterGo hero) => hero.SyncedObjectId == _dragHeroSid;

    private void RefreshPortraits()
    {
        foreach (var portrait in _portraits)
        {
            if (portrait.Character is not { } hero) continue;
            portrait.Object.ActiveSelf = hero.IsActiveAndNotDead();
            // RefreshCharacterVisibility makes the opposite test, so while portraits are being
            // placed a living hero shows either here or in the room. Change both together.
            bool waits = portrait.Object.ActiveSelf && _currentState == State.PlacingPortraits && !IsHeld(hero) && !IsPlaced(hero);
            portrait.SetState(waits ? PlacementPortrait.State.ReadyToPlace : PlacementPortrait.State.Hidden);
        }
    }

    /// Who waits to be placed is only in the portrait.
    private void RefreshCharacterVisibility()
    {
        foreach (var portrait in _portraits)
            if (portrait.Character is { } hero && hero.Exists())
                hero.SetVisible(hero.IsActiveAndNotDead() && (_currentState != State.PlacingPortraits || IsHeld(hero) || IsPlaced(hero)));
    }

    private void RefreshCharacterPositions()
    {
        if (_currentState != State.PlacingPortraits) return;
        foreach (var portrait in _portraits)
        {
            // A held hero is passed over, so a refresh doesn't put him back at his placement.
            if (portrait.Character is not { } hero || !hero.Exists() || IsHeld(hero)) continue;
            hero.Position = hero.IsActiveAndNotDead() && _assignedPlayer!.CharacterPlacementStates.GetCharacterPlacement(hero, out var placement)
                ? placement.ResolveToWorldSpace(_assignedPlayer.LevelGo) : Vector2.Zero;
        }
    }

    /// <summary>
    /// Measured straight from where the finger came down, so a finger that returns counts as
    /// unmoved again. At a scale of 2 the limit is 48.
    /// </summary>
    private bool HasFingerMoved => (_finger.Position - _touchStart).Length > TapDistance * Host.Screen.Scale;

    /// With a spell at hand a tap casts it, also on heroes, however long it takes: they are lifted once the finger moves.
    private void UpdatePickingUpInBattle(bool canCast)
    {
        // Only remembers the hero. If the finger lifts before it has moved far enough, he is
        // forgotten and the tap is left to the spell; if it moves, he is picked up below, and
        // later calls go on in UpdatePickingUpHeroes.
        if (canCast && _finger.WasPressed && !_assignedPlayer!.Pickups.IsPickingUpHero) _touchedHero = FindHeroUnderFinger(false);
        else if (_touchedHero is not { } hero) UpdatePickingUpHeroes(false);
        else if (!_finger.IsDown) _touchedHero = null;
        else if (HasFingerMoved)
        {
            _touchedHero = null;
            if (_assignedPlayer!.CanPickUpHero(hero, true)) PickUp(hero, false);
        }
    }

    private void UpdatePickingUpHeroes(bool duringPlacement)
    {
        if (_assignedPlayer is not { Pickups: { } pickups }) return;
        if (!pickups.IsPickingUpHero && _finger.WasPressed && FindHeroUnderFinger(duringPlacement) is { } hero) PickUp(hero, duringPlacement);
        // Asked again, since the line above may have lifted a hero: he then gets his first move in
        // the same frame.
        if (!pickups.IsPickingUpHero) return;

        if (_finger.IsDown) pickups.MovePickingUp(FingerInRoom);
        else if (_finger.WasReleased)
        {
            if (pickups.PutDownOrSlingshotHero(FingerInRoom)) BattleLessons.Finish(BattleLesson.Fling);
            else if (duringPlacement && HasFingerMoved) BattleLessons.Finish(BattleLesson.Move);
        }
        else pickups.CancelPickUp();      // let go while something else had the player's attention
    }

    private void PickUp(CharacterGo hero, bool duringPlacement)
    {
        _assignedPlayer!.Pickups.PickUpHero(hero, FingerInRoom, duringPlacement);
        if (!duringPlacement) return;
        // Set before the refresh below, which reads it through IsHeld to show the hero and hide
        // his portrait.
        _dragHeroSid = hero.SyncedObjectId;
        SetGridOverlayEnabled(true, false, true);
        if (_currentState == State.PlacingPortraits) RefreshHeroes();
    }

    private CharacterGo? FindHeroUnderFinger(bool duringPlacement)
    {
        // A hero who still waits can be found only by his portrait: FindHeroAt passes over the
        // unplaced during placement.
        if (duringPlacement)
            foreach (var portrait in _portraits)
                if (portrait.CurrentState == PlacementPortrait.State.ReadyToPlace && portrait.Object.IsActive
                    && IsScreenPointInArea(_finger.Position, portrait.Rect))
                    return portrait.Character;
        if (!IsScreenPointInMapArea(_finger.Position)) return null;

        return FindHeroAt(_assignedPlayer!, FingerInRoom, duringPlacement);
    }

    /// Where he is seen, which may be beside where he stands.
    public static CharacterGo? FindHeroAt(PlayerGo player, Vector2 touch, bool duringPlacement)
    {
        CharacterGo? nearest = null;
        // Only distances under 140 count, and each hit lowers the bar, so the nearest hero wins,
        // and of two equal ones the first.
        float least = Reach;
        foreach (var hero in player.ControlledCharacters)
        {
            if (!hero.Exists() || !player.CanPickUpHero(hero, true) || duringPlacement && !player.CharacterPlacementStates.CharacterIsPlaced(hero)) continue;
            float distance = hero.SizeComponent.Shape[SizeComponent.HitTest.HitArea].GetDistanceToRim(touch - new Vector2(ElbowRoom.WayOf(hero), 0));
            if (distance >= least) continue;
            (nearest, least) = (hero, distance);
        }
        return nearest;
    }

    public void HeroDragCancel()
    {
        if (!IsDraggingHero) return;
        _assignedPlayer?.Pickups.CancelPickUp();
        _dragHeroSid = SyncedObjectId.Invalid;
    }

    public void OnBattleEnded()
    {
        if (_assignedPlayer is { Pickups.IsPickingUpHero: true } player) player.Pickups.PutDownHeroClient(FingerInRoom);
    }
}
