/*
 * Links loaded poses back to their sprite set, tolerating missing poses.
 */
namespace Game.Client;

public sealed partial class CharacterSprites
{
    public void PostLoadFixup()
    {
        foreach (var pose in PoseSprites ?? []) pose.parent = this;
    }
}
