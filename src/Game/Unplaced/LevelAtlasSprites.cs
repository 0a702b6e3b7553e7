namespace Game.Battle;

public sealed partial class LevelAtlasSprites
{
    public string LevelImageRoot => _levelImageRoot;
}
