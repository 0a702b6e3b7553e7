using Game.App;
using Game.Backend;
using Game.Floor;

namespace Game.Meta;

/// Asks whether further play needs more content. The game begins anew to fetch it.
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
        if (!needsMore || Shell.Instance is not Init init) return;
        long size = AssetDownloads.Active.SizeOf(init.GetAssetsLabelsToDownload());
        Log.Init?.Log($"Player Level Up : AssetBundle size to Download = {size}");
        if (size > 0) Queue(new GameActionCallback(_ => Shell.RestartGame("download asset bundle", false)));
    }

    public override bool OnTick() => false;
}
