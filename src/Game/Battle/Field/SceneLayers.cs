namespace Game.Battle;

/// The sorting layers of a battle, from the back to the front.
public static class SortingLayers
{
    public const int Default = 0, TiledBelowCharacters = 10, DeadCharacters = 20, Characters = 30, Projectiles = 40, JumpCharacters = 50,
        TiledAboveCharacters = 60;
}

/// The layers of objects that battle cameras tell apart.
public static class ObjectLayers
{
    public const int Default = 0, Tiled = 8, TiledEffects = 9, Server = 10, CharacterPoseCamera = 31;
}
