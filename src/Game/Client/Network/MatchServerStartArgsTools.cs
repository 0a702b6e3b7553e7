using System.Security.Cryptography;
using Economy;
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
        var bots = player.GameConfiguration.World?.BotConfig;
        float handicap = Bots.HandicapOf(bots?.Handicap, player.GameProgress.Pvp);
        if (bots?.Handicap is { } rules)
            Strengthen(spells, handicap * rules.SpellLevelsPerHandicap, (player.MetaGameSetup?.LevelCaps?.MaxSpellLevel ?? 0) + rules.SpellLevelCapAdj);
        args.Players[0].ClanInfo = found.Players.FirstOrDefault(one => one.PlayerId == own)?.ClanInfo;
        foreach (var other in found.Players)
            if (other.PlayerId != own) args.Players.Add(new StartArgs.Types.Player
            {
                PlayerId = other.PlayerId, DisplayName = other.DisplayName, ClanInfo = other.ClanInfo, IsBot = true,
                BotTemplateRef = DrawPersonality(bots, player, handicap),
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

    /// How well an opponent plays. The usual way, where nothing is meant for this player.
    private static BotGameplayPersonalityTemplates.Types.TemplateRefDef? DrawPersonality(BotConfig? config, Player player, float handicap)
    {
        if (config is not { UseBotPersonalities: true }) return null;
        var setups = config.BotPersonalities
            .Where(setup => Bots.Holds(setup.Criteria, player.GameProgress.Pvp, player.Inventory.Player.Level, handicap)).ToList();
        int left = Dice.Range(0, setups.Sum(setup => Bots.WeightOf(setup.Weight)));
        return setups.Find(setup => (left -= Bots.WeightOf(setup.Weight)) < 0)?.PersonalityTemplate;
    }

    /// Each level goes to any of them, or is taken from it.
    private static void Strengthen(List<int> levels, float more, int highest)
    {
        for (int i = (int)MathF.Abs(more); i > 0 && levels.Count > 0; i--)
        {
            int at = Dice.Range(0, levels.Count);
            levels[at] = Math.Clamp(levels[at] + MathF.Sign(more), 1, Math.Max(levels[at], highest));
        }
    }
}
