using Game.Battle.Network;

namespace Game.Battle;

/// Flings heroes into the room.
public sealed partial class Slingshot(PlayerGo player) : PlayerComponentBase(player)
{
    public const float GRID_SPACE_SLINGSHOT_LOAD_RADIUS = 2, MIN_CLIENT_SLINGSHOT_APPEAR_PROGRESS_TO_TRIGGER = 1;
    public const float AIM_GAME_SPEED = 0.2f, AIM_GAME_SPEED_INTERPOLATION_TIME = 0.25f;

    public float CooldownTime => 0;
    public float ClientCooldownProgress => 1;
    public float GridSpaceLoadingArcRadius => GRID_SPACE_SLINGSHOT_LOAD_RADIUS;
    public bool SlingshotIsEnabled() => false;
    public bool SlingshotIsReady() => false;
    public bool SlingshotIsUsedForRoomStart() => false;
    public bool SlingshotCanBeLoadedOnClient(CharacterGo character) => false;
    public bool SlingshotCanBeLoadedOnServer(CharacterGo character) => false;
    public bool TouchWorldPosLoadsSlingshot(Vector2 worldPos) => false;
    public Vector2 GetSlingshotGridSpacePosition() => default;
    public Vector2 GetSlingshotWorldSpacePosition() => LevelGo.FromGridSpaceTile(GetSlingshotGridSpacePosition());
    public int GetSlingshotAltitude() => 0;
    public SlingshotInputParams CreateInputParams(Vector2 worldPos) => default;
    public Vector2 GetSlingshotCorrectedPickUpPosition(Vector2 touchWorldPos, Vector2 characterWorldPos, CharacterGo character) => characterWorldPos;
    public SlingshotFireParams ResolveInputToFireParams(SlingshotInputParams input, CharacterGo character) => default;
    public void OnSlingshotFired(CharacterGo character) { }
    public void Tick() { }
    public void Update() { }

    public override void PackSpawn(TypedBinaryWriter writer) => writer.WriteFloat(0);
    public override void UnpackSpawn(TypedBinaryReader reader) => reader.ReadFloat();
    public override void PackUpdate(TypedBinaryWriter writer) => writer.WriteFloat(0);
    public override void UnpackUpdate(TypedBinaryReader reader) => reader.ReadFloat();
}
