/*
 * Holds the level image root as an authored field, empty unless set, and exposes it read-only.
 */
namespace Game.Battle;

public sealed partial class LevelAtlasSprites
{
    [Authored] private string _levelImageRoot = "";

    public string LevelImageRoot => _levelImageRoot;
}
