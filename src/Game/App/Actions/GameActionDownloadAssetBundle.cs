namespace Game.App;

/// Asks whether further play needs more content. All of it comes with the game, so there is never anything to fetch.
public sealed class GameActionDownloadAssetBundle(GameActionDownloadAssetBundle.EReason reason) : GameActionBase
{
    public enum EReason { PlayerLevelUp, CompletedArea }

    public override void OnStart()
    {
        int level = Rozaru.Player.Get()?.Inventory.Player?.Level ?? 0;
        bool needsMore = reason switch
        {
            EReason.PlayerLevelUp => level == Init.PLAYER_LEVEL_THRESHOLD,
            EReason.CompletedArea => level < Init.PLAYER_LEVEL_THRESHOLD,
            _ => false,
        };
        if (needsMore) Log.Init?.Log("Player Level Up : AssetBundle size to Download = 0");
    }

    public override bool OnTick() => false;
}
