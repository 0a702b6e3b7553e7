/*
 * Tracks the one hero in the player's hand from PickUpHero through MovePickingUp to one of three
 * ends: put down, shot or cancelled. All of them finish in EndPickUp, which empties the hand and
 * restores the hero's collision. The hero is held by id, so it can vanish while it is carried. On
 * the server its blackboard keeps the position where it was lifted, to which it returns when the
 * shot isn't allowed, no cells are free or the pick-up is cancelled.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// The hero that the player holds. This is the server's half: it moves the hero, finds it a place, or flings it.
public sealed partial class Pickups(PlayerGo player) : PlayerComponentBase(player)
{
    public static readonly Vector2 PICK_UP_OFFSET = new(0, 80), LOAD_SLINGSHOT_PICK_UP_OFFSET = new(0, -60);        // from the finger, world units
    private const string COLLISION_DISABLER_ID = "hero_pick_up";
    private const int PutDownBorder = 2;            // cells

    private SyncedObjectId _pickUpHeroSid;
    private bool _currentPickUpDuringPlacement, _slingshotIsBeingLoaded;

    /// <summary>
    /// This can be true while GetPickingUpHero gives null, namely when the held hero no longer
    /// exists.
    /// </summary>
    public bool IsPickingUpHero => _pickUpHeroSid != SyncedObjectId.Invalid;
    public CharacterGo? GetPickingUpHero() => IsPickingUpHero ? _player.FindSyncedObjectWithId<CharacterGo>(_pickUpHeroSid) : null;
    public bool SlingshotIsBeingLoaded() => IsPickingUpHero && _slingshotIsBeingLoaded;

    public void Tick() { }

    public void PickUpHero(CharacterGo hero, Vector2 worldPos, bool duringPlacement)
    {
        // The hand holds one hero, so another one goes back first. Picking up the same hero again
        // cancels nothing.
        if (GetPickingUpHero() is { } other && other != hero) CancelPickUp();
        if (_player.IsClient) StartOnClient(hero, worldPos, duringPlacement);
        else if (_player.CanPickUpHero(hero, false)) StartOnServer(hero, worldPos);
        else return;

        // EndPickUp closes this under the same id. A path that lets go of the hero without it
        // would leave the collision off.
        hero.CollisionObject.Disabler.Open(COLLISION_DISABLER_ID);
        (_pickUpHeroSid, _currentPickUpDuringPlacement) = (hero.SyncedObjectId, duringPlacement);
    }

    private void StartOnServer(CharacterGo hero, Vector2 worldPos)
    {
        // If the hero is already being carried, its position is somewhere under the finger, so the
        // first stored one must stay.
        if (!hero.Blackboard.BeingPickedUp) hero.Blackboard.PositionOnPickupStart = hero.Position;
        hero.Blackboard.BeingPickedUp = true;
        if (!_player.CanPickUpHero(hero, true)) return;         // still landing: it just stays in the hand

        hero.Position = worldPos;
        hero.ReevaluateCurrentBrain("pick_up_heroes");
        hero.TargetFinder.Clear();
        hero.LevelGo?.Projectiles.StopProjectilesWithTarget(hero.SyncedObjectId, true);
    }

    public void MovePickingUp(Vector2 worldPos)
    {
        if (GetPickingUpHero() is not { } hero) return;
        if (_player.IsServer)
        {
            // Both must hold: the finger is where it loads the slingshot, and the server lets this
            // hero be loaded.
            _slingshotIsBeingLoaded = _player.Slingshot.TouchWorldPosLoadsSlingshot(worldPos) && _player.Slingshot.SlingshotCanBeLoadedOnServer(hero);
            if (_player.CanPickUpHero(hero, false)) hero.Position = worldPos;
        }
        else if (!MoveOnClient(hero, worldPos)) return;

        if (hero.CurrentAct is PickUpAct act)
            act.SetState(_slingshotIsBeingLoaded ? PickUpAct.State.LoadingSlingshot : PickUpAct.State.HoveringOverBattlefield, false);
    }

    public void PutDownHeroServer(Vector2 worldPos, GridSpaceOccupancy placementOnClient, bool successOnClient)
    {
        if (GetPickingUpHero() is not { } hero)
        {
            // The hero is gone, but the hand must still be emptied, or IsPickingUpHero would stay
            // true.
            EndPickUp(null);
            return;
        }
        if (_player.CanPickUpHero(hero, false))
        {
            if (_currentPickUpDuringPlacement) PutDownDuringPlacement(hero, worldPos, placementOnClient, successOnClient);
            else PutDownOnFreeCells(hero, worldPos);
        }
        hero.Blackboard.BeingPickedUp = false;
        EndPickUp(hero);
    }

    private void PutDownDuringPlacement(CharacterGo hero, Vector2 worldPos, GridSpaceOccupancy placement, bool successOnClient)
    {
        var placements = _player.CharacterPlacementStates;
        // The client's cells are a wish. The server checks them again and may choose others
        // nearby.
        if (successOnClient) placements.TrySetServerPlacement(hero, ref placement, worldPos);
        else if (placements.GetCharacterPlacement(hero, out var before)) hero.JumpToPosition(before.ResolveToWorldSpace(_player.LevelGo), false, 90);
        ReportTouch(hero, null);
    }

    private bool FindFreeCells(CharacterGo hero, Vector2 worldPos, out RectInt block)
    {
        // The finger may be outside the play area, so the search starts from the nearest allowed
        // position.
        worldPos = _player.LevelGo!.GameMode.LimitPositionToPlayArea(worldPos);
        block = default;
        // Without a map the result is null, which the comparison turns into false.
        return hero.CreatePlacementMap(worldPos, PlacementMapBlocker.PutDownHeroes, PutDownBorder)?.FindClosestValidBlock(hero.GridSpaceShape.Size, out block)
            == true;
    }

    private void PutDownOnFreeCells(CharacterGo hero, Vector2 worldPos)
    {
        if (!FindFreeCells(hero, worldPos, out var block))
        {
            hero.Position = hero.Blackboard.PositionOnPickupStart;
            ReportTouch(hero, null);
            return;
        }
        hero.JumpToPosition(LevelGo.FromGridSpaceTile(block.Center), false, -1);
        hero.GetSquad()?.OnPutCharacterDown(hero);
        // The report names the block's Position, while the hero itself lands at its centre.
        ReportTouch(hero, block.Position);
    }

    public void SlingshotHero(SlingshotInputParams slingshotParams)
    {
        if (GetPickingUpHero() is not { } hero) return;
        // On the client a shot that isn't made returns early, and the hero stays in the hand.
        if (_player.IsServer) FireOnServer(hero, slingshotParams);
        else if (!FireOnClient(hero, slingshotParams)) return;
        EndPickUp(hero);
    }

    /// <summary>
    /// Each way through makes one report: a shot returns after ReportShot, and the other ways end
    /// at ReportTouch without cells.
    /// </summary>
    private void FireOnServer(CharacterGo hero, SlingshotInputParams slingshotParams)
    {
        // Cleared before the shot is tried, so it is off whatever the outcome.
        hero.Blackboard.BeingPickedUp = false;
        var slingshot = _player.Slingshot;
        if (!_player.CanPickUpHero(hero, false) || !slingshot.SlingshotCanBeLoadedOnServer(hero)) hero.Position = hero.Blackboard.PositionOnPickupStart;
        else if (hero is CharacterServerGo server && server.TriggerSlingshot(slingshot.ResolveInputToFireParams(slingshotParams, hero)))
        {
            slingshot.OnSlingshotFired(hero);
            hero.Analytics.ServerStats.AddInt((int)AnalyticsData.Stat.NumTimesSlingshot, 1);
            ReportShot(hero);
            (_player.LevelScene as ServerLevelScene)?.Endpoint.ReplicateSoon();
            return;
        }
        ReportTouch(hero, null);
    }

    public void CancelPickUp()
    {
        var hero = GetPickingUpHero();
        // The client's branch can run with a null hero, when the held one no longer exists.
        if (_player.IsClient && IsPickingUpHero) CancelOnClient(hero);
        else if (hero is not null)
        {
            hero.Position = hero.Blackboard.PositionOnPickupStart;
            hero.Blackboard.BeingPickedUp = false;
            ReportTouch(hero, null);
        }
        EndPickUp(hero);
    }

    /// <summary>
    /// Leaves BeingPickedUp alone. On the server the callers clear it themselves when they have a
    /// hero.
    /// </summary>
    private void EndPickUp(CharacterGo? hero)
    {
        hero?.CollisionObject.Disabler.Close(COLLISION_DISABLER_ID);
        (_pickUpHeroSid, _slingshotIsBeingLoaded) = (SyncedObjectId.Invalid, false);
    }

    /// For the reports of what players touch. Without cells the hero went back.
    partial void ReportTouch(CharacterGo hero, Vector2Int? droppedOn);
    partial void ReportShot(CharacterGo hero);
}
