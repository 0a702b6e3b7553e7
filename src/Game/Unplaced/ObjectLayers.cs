/*
 * Names the layer numbers for default objects and for the character pose camera.
 */
namespace Game.Battle;

public static partial class ObjectLayers
{
    public const int Default = 0, CharacterPoseCamera = 31;
}
