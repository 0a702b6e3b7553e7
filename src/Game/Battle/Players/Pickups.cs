namespace Game.Battle;

/// The hero that the player holds.
public sealed partial class Pickups(PlayerGo player) : PlayerComponentBase(player)
{
    public static readonly Vector2 PICK_UP_OFFSET = new(0, 80), LOAD_SLINGSHOT_PICK_UP_OFFSET = new(0, -60);        // world units

    private Network.SyncedObjectId _pickUpHeroSid;

    public bool IsPickingUpHero => _pickUpHeroSid != Network.SyncedObjectId.Invalid;
    public CharacterGo? GetPickingUpHero() => IsPickingUpHero ? _player.FindSyncedObjectWithId<CharacterGo>(_pickUpHeroSid) : null;
    public bool SlingshotIsBeingLoaded() => false;
    public void Tick() { }
    public void Update() { }
    public void PickUpHero(CharacterGo hero, Vector2 worldPos, bool duringPlacement) { }
    public void MovePickingUp(Vector2 worldPos) { }
    public void PutDownOrSlingshotHero(Vector2 worldPos) { }
    public void PutDownHeroClient(Vector2 worldPos) { }
    public void PutDownHeroServer(Vector2 worldPos, GridSpaceOccupancy placementOnClient, bool successOnClient) { }
    public void SlingshotHero(SlingshotInputParams slingshotParams) { }
    public void CancelPickUp() { }
}
