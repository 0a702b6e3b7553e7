namespace Game.Client;

/// Lets the player choose boosts.
public sealed partial class BoostSelectUi : LevelUiBase
{
    public bool ShouldDisableHeroPlacement() => false;
}
