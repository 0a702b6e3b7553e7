namespace Game.Battle;

/// The sorting layers of a battle, from the back to the front.
public static class SortingLayers
{
    public const int Default = 0, TiledBelowCharacters = 10, DeadCharacters = 20, Characters = 30, Projectiles = 40, TiledAboveCharacters = 60;
}

/// The layers of objects that battle cameras tell apart.
public static partial class ObjectLayers
{
    public const int Tiled = 8, TiledEffects = 9, Server = 10;
}
