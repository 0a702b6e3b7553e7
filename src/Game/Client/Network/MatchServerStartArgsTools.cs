using System.Security.Cryptography;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Google.Protobuf;
using MatchServer;
using Proto;
using Proto.Config;
using Proto.Matchmaker;

namespace Game.Client;

/// Tells a server in this process what the backend would tell one of its own.
public static class MatchServerStartArgsTools
{
    public const string OwnPlayerId = "local";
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
                    PlayerId = OwnPlayerId, AuthCookie = ByteString.CopyFrom(RandomNumberGenerator.GetBytes(CookieLength)),
                    DisplayName = save?.Dev?.Login is { Name.Length: > 0 } login ? login.Name : "Nobody",
                    Inventory = player.Inventory, AppGameConfiguration = player.AppConfiguration?.Game,
                    BattleLoadout = LevelLoadoutHelpers.BuildLoadout(player.SavedLoadouts, gpConfig),
                    Developer = player.Developer || player.AllowCheats,
                },
            },
        };
    }

    /// With the opponents that the matchmaker has found. Nobody connects for them: the server plays their heroes, all of one level.
    public static StartArgs CreateForMatch(PlayerAssignment match)
    {
        var (found, player) = (match.Assignment, Rozaru.Player.Get()!);
        var args = CreateForGameplayConfig(found.Extensions.MatchConfig);
        string own = Rozaru.Orrish.Get()?.GetPlayerId() ?? "";
        (args.MatchId, args.Players[0].AuthCookie, args.Players[0].DisplayName) = (found.MatchId, match.AuthCookie, player.DisplayName);
        int stars = (int)(args.Players[0].BattleLoadout?.Heroes ?? []).Select(hero => player.Inventory.FindHero(hero.HeroId)?.StarRank ?? 1).DefaultIfEmpty(1)
            .Average();      // nobody has an edge there
        var spells = LevelLoadoutHelpers.BuildPlayerSpells(player, args.GameConfig).Select(spell => player.Inventory.FindSpell(spell.Spell)?.Level ?? 1)
            .ToList();
        args.Players[0].ClanInfo = found.Players.FirstOrDefault(one => one.PlayerId == own)?.ClanInfo;
        foreach (var other in found.Players)
            if (other.PlayerId != own) args.Players.Add(new StartArgs.Types.Player
            {
                PlayerId = other.PlayerId, DisplayName = other.DisplayName, ClanInfo = other.ClanInfo, IsBot = true,
                BotTemplateRef = DrawPersonality(player.GameConfiguration.World?.BotConfig),
                BattleLoadout = new() { Heroes = { other.UsedHeroes.Select(id => new Proto.Level.Battle.Loadout.Types.Hero { HeroId = id }) } },
                Inventory = new()
                {
                    Player = new() { Level = other.Level, CurrentIconV2 = other.PlayerIconV2, CurrentIconFrameV2 = other.PlayerIconFrameV2 },
                    Heroes = { other.UsedHeroes.Select(id => new Proto.Player.Inventory.Types.Hero { Id = id, Level = 1,
                        StarRank = Math.Max(1, stars) }) },      // the difficulty adds the rest
                    Spells = { other.UsedSpells.Zip(spells, static (id, level) => new Proto.Player.Inventory.Types.Spell { TypeId = id, Level = level }) },
                },
            });
        return args;
    }

    /// How well an opponent plays.
    private static BotGameplayPersonalityTemplates.Types.TemplateRefDef? DrawPersonality(BotConfig? config)
    {
        if (config is not { UseBotPersonalities: true, BotPersonalities: { Count: > 0 } setups }) return null;
        int left = Dice.Range(0, setups.Sum(WeightOf));
        return setups.First(setup => (left -= WeightOf(setup)) < 0).PersonalityTemplate;

        static int WeightOf(BotPersonalitySetup setup) => setup.Weight < 0 ? 0 : Math.Max(1, setup.Weight);
    }
}
