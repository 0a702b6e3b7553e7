/*
 * Counts a portrait as in use while it holds a hero.
 */
namespace Game.Client;

public sealed partial class LevelHeroPortrait
{
    public bool IsInUse() => _hero is not null;
}
