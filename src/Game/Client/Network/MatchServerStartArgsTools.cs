/*
 * Assembles the StartArgs with which a match server inside this process begins a battle.
 * CreateForGameplayConfig describes the local player from the player state and the save;
 * CreateForMatch builds on that, puts in the matchmaker's id, cookie and name, and adds a bot for
 * each opponent. The bots' strength is derived from the player's own team and spells, then shifted
 * by a handicap. Teach and Strengthen deal levels by dice, so the same match can yield different
 * bots. Both entry points need Rozaru.Player to be there already.
 */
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
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Client;

/// Tells a server in this process what the backend would tell one of its own.
public static class MatchServerStartArgsTools
{
    /// <summary>
    /// Stays the player's id in the args even for a found match, where the backend knows the player
    /// by another.
    /// </summary>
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
                    // The cookie is drawn anew on each call. CreateForMatch replaces it with the
                    // one from the assignment.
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
        // Serves only to tell the player's own entry in the found list from the opponents; it is
        // not written into the args.
        string own = Rozaru.Orrish.Get()?.GetPlayerId() ?? "";
        (args.MatchId, args.Players[0].AuthCookie, args.Players[0].DisplayName) = (found.MatchId, match.AuthCookie, player.DisplayName);
        // Nobody has an edge in stars, in steps of powers or in skills.
        var team = (args.Players[0].BattleLoadout?.Heroes ?? []).Select(hero => player.Inventory.FindHero(hero.HeroId)).OfType<Hero>().ToList();
        // The mean is cut, not rounded: ranks 3, 4 and 4 give 3. DefaultIfEmpty keeps Average from
        // throwing on an empty team, which counts as rank 1, or as 0 for the steps below.
        int stars = (int)team.Select(hero => hero.StarRank).DefaultIfEmpty(1).Average();
        int steps = (int)team.Select(hero => hero.SpecialAbilityLevel).DefaultIfEmpty().Average();
        // A total, not a mean: passives of levels 2, 1 and 3 make 6 points, and each opponent's
        // team gets the full sum to spend.
        int learnt = team.Sum(hero => hero.PassivesOwned.Sum(passive => passive.Level));
        // One level for each of the player's spells, 1 for those not in the inventory. All
        // opponents share this list, and Zip below stops at the shorter side: three spells against
        // two levels leave two.
        var spells = LevelLoadoutHelpers.BuildPlayerSpells(player, args.GameConfig).Select(spell => player.Inventory.FindSpell(spell.Spell)?.Level ?? 1)
            .ToList();
        var bots = player.GameConfiguration.World?.BotConfig;
        // One number for the whole match. It moves the spell levels, adds passive points and helps
        // to choose the personalities.
        float handicap = Bots.HandicapOf(bots?.Handicap, player.GameProgress.Pvp);
        if (bots?.Handicap is { } rules)
            Strengthen(spells, handicap * rules.SpellLevelsPerHandicap, (player.MetaGameSetup?.LevelCaps?.MaxSpellLevel ?? 0) + rules.SpellLevelCapAdj);
        args.Players[0].ClanInfo = found.Players.FirstOrDefault(one => one.PlayerId == own)?.ClanInfo;
        // The player already stands at index 0, so their own entry is passed over.
        foreach (var other in found.Players.Where(other => other.PlayerId != own))
        {
            // The difficulty adds the rest to their level.
            var heroes = other.UsedHeroes.Select(id => new Hero { Id = id, Level = 1, StarRank = Math.Max(1, stars), SpecialAbilityLevel = steps }).ToList();
            // With 6 points learnt, a handicap of 2 and 1.5 points per handicap, 6 + 3 = 9 points
            // are dealt.
            Teach(heroes, learnt + handicap * (bots?.Handicap?.PassivePointsPerHandicap ?? 0), player.MetaGameSetup?.PassiveRules?.MaxLevel ?? 0);
            args.Players.Add(new StartArgs.Types.Player
            {
                PlayerId = other.PlayerId, DisplayName = other.DisplayName, ClanInfo = other.ClanInfo, IsBot = true,
                BotTemplateRef = DrawPersonality(bots, player, handicap, other.UsedHeroes),
                BattleLoadout = new() { Heroes = { other.UsedHeroes.Select(id => new Proto.Level.Battle.Loadout.Types.Hero { HeroId = id }) } },
                Inventory = new()
                {
                    Player = new() { Level = other.Level, CurrentIconV2 = other.PlayerIconV2, CurrentIconFrameV2 = other.PlayerIconFrameV2 },
                    Heroes = { heroes },
                    Spells = { other.UsedSpells.Zip(spells, static (id, level) => new Proto.Player.Inventory.Types.Spell { TypeId = id, Level = level }) },
                },
            });
        }
        return args;
    }

    /// How well an opponent plays. The usual way, where nothing is meant for this player.
    private static BotGameplayPersonalityTemplates.Types.TemplateRefDef? DrawPersonality(BotConfig? config, Player player, float handicap,
        IReadOnlyCollection<CharacterTypeId> team)
    {
        // The pattern fails for a missing config as well, so null covers both cases.
        if (config is not { UseBotPersonalities: true }) return null;
        // Elements of the player's active team, not of the opponent's: the criteria judge whom the
        // bot will face. CanLead looks at the opponent's team.
        var elements = (player.ActiveTeam?.Heroes ?? []).Select(hero => World.GetHeroDef(hero.HeroId)?.ElementalType ?? default).ToList();
        return Bots.Draw(config.BotPersonalities.Where(setup => Bots.CanLead(config, setup, team)
            && Bots.Holds(setup.Criteria, player.GameProgress.Pvp, player.Inventory.Player.Level, handicap, elements)),
            static setup => setup.Weight, static below => Dice.Range(0, below))?.PersonalityTemplate;
    }

    /// Each point goes to any passive of any hero.
    private static void Teach(List<Hero> heroes, float points, int highest)
    {
        // Only whole points count: 7.6 deals 7, and a sum below 1 deals none.
        for (; points >= 1 && heroes.Count > 0; points--)
        {
            var hero = heroes[Dice.Range(0, heroes.Count)];
            // The point is spent even if the hero has no passives. That way the loop ends when no
            // hero has one.
            if (World.GetHeroDef(hero.Id)?.Passives is not { Count: > 0 } passives) continue;
            var id = passives[Dice.Range(0, passives.Count)];
            // The first point on a passive creates its entry, and the next line then raises it.
            if (hero.PassivesOwned.FirstOrDefault(owned => owned.Id == id) is not { } passive) hero.PassivesOwned.Add(passive = new() { Id = id });
            // A point that hits a passive at its highest level is lost, so a team may end with
            // less than was dealt.
            passive.Level = Math.Min(passive.Level + 1, highest);
        }
    }

    /// Each level goes to any of them, or is taken from it.
    private static void Strengthen(List<int> levels, float more, int highest)
    {
        // The fraction is dropped and the sign kept for the step: -2.7 takes two levels away, one
        // at a time.
        for (int i = (int)MathF.Abs(more); i > 0 && levels.Count > 0; i--)
        {
            int at = Dice.Range(0, levels.Count);
            // Never below 1. A level already above the cap is kept, not cut: at 12 with a highest
            // of 10, a step up stays at 12 and a step down gives 11.
            levels[at] = Math.Clamp(levels[at] + MathF.Sign(more), 1, Math.Max(levels[at], highest));
        }
    }
}
