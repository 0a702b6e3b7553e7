using System.Security.Cryptography;
using Game.Battle;
using Google.Protobuf;
using MatchServer;
using Proto;

namespace Game.Backend;

/// Tells a server in this process what the backend would tell one of its own.
public static class MatchServerStartArgsTools
{
    private const int CookieLength = 7;

    /// With the local player alone. Each battle has a cookie of its own.
    public static StartArgs CreateForGameplayConfig(GameplayConfig gpConfig)
    {
        var (player, save) = (Rozaru.Player.Get()!, Rozaru.SaveGame.Get()?.Load());
        return new StartArgs
        {
            GameConfig = gpConfig,
            Players =
            {
                new StartArgs.Types.Player
                {
                    PlayerId = "local", AuthCookie = ByteString.CopyFrom(RandomNumberGenerator.GetBytes(CookieLength)),
                    DisplayName = save?.Dev?.Login is { Name.Length: > 0 } login ? login.Name : "Nobody",
                    Inventory = player.Inventory, AppGameConfiguration = player.AppConfiguration?.Game, BattleLoadout = LevelLoadoutHelpers.BuildLoadout(player.SavedLoadouts, gpConfig),
                    Developer = player.Developer || player.AllowCheats,
                },
            },
        };
    }
}
