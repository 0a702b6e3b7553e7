using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.GameData;
using Proto.GameData.Features;
using Proto.GameData.GameMode;
using Proto.GameData.Quests;
using Proto.Matchmaker;
using Proto.Player;
using Proto.Player.Progress;
using static LocalBackend.People;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;
using PlayResult = Proto.MatchViewResult.Types.PlayResult;

namespace LocalBackend;

/// Battles against other players: who is found, what a victory is worth, and which of them can be watched again.
/// The others aren't there: the game plays their teams, in its own process.
public sealed partial class Backend
{
    private const string ArenaName = "Arena", ArenaSong = "st_mus_pvp_arena";
    private const int MatchesKept = 20, Nearest = 8, MostPatience = 3, TrophiesAStep = 60, MostSteps = 5, KeysAVictory = 2;
    private const long InvitationLasts = 900;      // seconds

    private void DefineMatches()
    {
        On(Operations.MatchMakingStart, LookForOpponent);
        On(Operations.MatchMakingPoll, AskForOpponent);
        On(Operations.MatchMakingStop, _ =>
        {
            Local.Search = null;
            return new() { ResponseError = new() { Error = Error.Ok } };
        });
        On(Operations.MatchReconnect, _ => new());      // it ran in the process that asks
        On(Operations.GetFriendlyMatches, request => new() { Matches = { Invitations(request.MatchType).Select(Invite) } });
        On(Operations.DeleteFriendlyMatchMessages, _ =>
        {
            for (int i = Local.Posts.Count - 1; i >= 0; i--)
                if (Local.Posts[i].IsInvitation) Local.Posts.RemoveAt(i);
            return new();
        });
        On(Operations.PlayerArenaHistory, ShowMatches);
        On(Operations.GetPlaybackList, request =>
            new() { Playbacks = { Local.Matches.Where(match => request.PlayerId == PlayerKey && IsWatchable(match) && (request.StartTimeBefore == 0 || match.Timestamp < request.StartTimeBefore)).Select(DescribeRecording) } });
        On(Operations.GetPlayback, request => new() { Error = new() { Error = Error.Ok }, Playback = DescribeRecording(Watchable(request.MatchId)) });
        On(Operations.SharePlayback, ShareMatch);
    }

    private (ulong Slot, GameMode Mode) Arena => Modes.FirstOrDefault(entry => _world.ValuesOf(GameDataEnums.Types.EnumType.GameModeSlot).Any(value => value.Id == entry.Slot && value.Name == ArenaName)) is { Mode: not null } arena
        ? arena : throw new Refusal(Error.MisconfiguredProductError, "There is no arena.");

    // Searching

    private StartMatchmakingResponse LookForOpponent(StartMatchmakingRequest request)
    {
        Require(request.MatchType is MatchType.Standard or MatchType.ClanFriendly or MatchType.WorldFriendly, Error.InvalidData, "There is no such match.");
        Require(request.MatchType != MatchType.Standard || HasFeature(FeatureId.GameModeBattlefieldChallenge), Error.NotUnlocked, "The arena comes later.");
        Require(request.MatchType != MatchType.ClanFriendly || Local.Clan is not null, Error.ClanNotFound, "The player is in no clan.");
        Require(IsFull(TeamAt(Inventory.Teams.ActiveSlot)), Error.InvalidLevelLoadout, "The active team isn't full.");
        var search = Local.Search = new Search { Type = (int)request.MatchType, Patience = Draw(2, MostPatience) };
        if (request.FriendlyMatchParams is { } invitation)
        {
            bool isOpen = Invitations(request.MatchType).Any(person => person.Key == invitation.OwnerPlayerId && Invite(person).Cookie.Equals(invitation.Cookie));
            (search.InvitedBy, search.Patience, search.IsFull) = (invitation.OwnerPlayerId, 1, !isOpen);      // the game hears of it when it asks
        }
        else if (request.MatchType == MatchType.ClanFriendly)
        {
            Say(Local.Language == "de" ? "Wer spielt mit mir?" : "Who wants to play?");
            Local.Posts[^1].IsInvitation = true;
        }
        return new() { ResponseError = new() { Error = Error.MatchMakerPoll } };
    }

    /// First nobody, then somebody, then the battle.
    private PollMatchmakingResponse AskForOpponent(PollMatchmakingRequest request)
    {
        if (Local.Search is not { } search) return new() { ResponseError = new() { Error = Error.MatchMakerNoMatch } };
        if (search.IsFull)
        {
            Local.Search = null;
            return new() { ResponseError = new() { Error = Error.MatchMakerMatchFull } };
        }
        var reply = new PollMatchmakingResponse { ResponseError = new() { Error = Error.MatchMakerPoll }, Cursor = ByteString.CopyFrom((byte)(request.Cursor.IsEmpty ? 1 : request.Cursor[0] + 1)) };
        if (--search.Patience > 0) return reply;
        if (search.Found.Length == 0)
        {
            if ((FindPerson(search.InvitedBy) ?? ChooseOpponent((MatchType)search.Type)) is not { } found)
            {
                Local.Search = null;
                return new() { ResponseError = new() { Error = Error.MatchMakerNoMatch } };
            }
            search.Found = found.Key;
            reply.Assignment = new() { Assignment = Introduce(found) };
            reply.Assignment.Assignment.Extensions = new() { MatchConfig = new() { ParamsPlacementRpg = new() { Difficulty = DifficultyOf(found) } } };      // screens tell the heroes' level
            return reply;
        }
        reply.Assignment = BeginMatch(FindPerson(search.Found)!, isFriendly: search.Type != (int)MatchType.Standard);
        reply.ResponseError = new() { Error = Error.Ok };
        Local.Search = null;
        return reply;
    }

    /// Of those who are nearest in strength and trophies, but not the one of last time.
    private Person? ChooseOpponent(MatchType type)
    {
        string last = Local.Matches.LastOrDefault()?.Players[1].PlayerId ?? "";
        var all = (type == MatchType.ClanFriendly ? ClanMates : People.All).Where(person => person.Key != last)
            .OrderBy(person => Math.Abs(HeroLevelOf(person) - TeamLevel) * 20 + Math.Abs(TrophiesOf(person) - Inventory.Player.Trophies)).Take(Nearest).ToList();
        return all.Count == 0 ? null : all[Draw(0, all.Count - 1)];
    }

    private int TeamLevel => (int)Math.Round(TeamAt(Inventory.Teams.ActiveSlot).Heroes.Select(hero => FindHero(hero.HeroId)?.Level ?? 1).DefaultIfEmpty(1).Average());
    private int HeroLevelOf(Person person) => Math.Clamp(LevelOf(person, Now) * 3 / 4, 1, Rules.LevelCaps.MaxHeroLevel);

    private PlayerInfo Describe(Person person) => new()
    {
        PlayerId = person.Key, DisplayName = person.Name, Level = LevelOf(person, Now), ClanInfo = ClanOf(person) is { } clan ? Describe(clan) : null, PlayerIconV2 = PictureOf(person), PlayerIconFrameV2 = FrameOf(person),
        UsedHeroes = { HeroesOf(person, TeamSize) }, UsedSpells = { SpellsOf(person) },
    };

    private PlayerInfo DescribePlayer() => new()
    {
        PlayerId = PlayerKey, DisplayName = Local.DisplayName, Level = Inventory.Player.Level, ClanInfo = DescribeOwnClan()?.ClanInfo, PlayerIconV2 = Inventory.Player.CurrentIconV2,
        PlayerIconFrameV2 = Inventory.Player.CurrentIconFrameV2, UsedHeroes = { TeamAt(Inventory.Teams.ActiveSlot).Heroes.Select(hero => hero.HeroId) },
    };

    private Assignment Introduce(Person opponent) => new() { Players = { DescribePlayer(), Describe(opponent) } };

    /// Makes the other team as strong as its player, but never more than a level away: two already decide a battle.
    private GameplayConfigDifficultyMod DifficultyOf(Person person) =>
        new() { EnemyFractionalLevelAdd = MathF.Max(0, Math.Clamp(HeroLevelOf(person), Math.Max(1, TeamLevel - 1), TeamLevel) - 1 + LevelsOfHandicap()) };

    /// Who lost the last matches meets weaker opponents, and who won them stronger ones.
    private float LevelsOfHandicap()
    {
        if (_world.World.BotConfig?.Handicap is not { } rules) return 0;
        float handicap = rules.StartHandicap;
        foreach (var match in Local.Matches)
            handicap = Math.Clamp(handicap + (match.PlayResults[0].DidWin ? rules.HandicapIncreaseForLoss : -rules.HandicapDecreaseForWin), rules.MinHandicap, rules.MaxHandicap);
        return handicap * rules.HeroLevelsPerHandicap;
    }

    /// The address without a port says that the battle runs where the player is.
    private PlayerAssignment BeginMatch(Person person, bool isFriendly)
    {
        EndOpenRun();
        var (slot, mode) = Arena;
        int place = RankOf(Inventory.Player.Trophies);
        var node = mode.Selector.DungeonInstances[Math.Clamp(place, 0, mode.Selector.DungeonInstances.Count - 1)];
        var config = Describe(new Wanted(slot, mode, node, new()), new DungeonProgress { Attempts = 1 });
        config.ParamsPlacementRpg.Difficulty = DifficultyOf(person);
        config.Music = ArenaSong;
        if (isFriendly) config.ParamsPlacementRpg.GeneratedLoot.Clear();

        var run = Account.LastStartedGameMode = new LastStartedGameMode
        {
            Timestamp = Now, MatchId = Guid.NewGuid().ToString("N"), SlotId = slot, GameModeId = mode.Header.Id, DungeonId = node.NodeAssetId, GameplayConfig = config,
        };
        Local.Rival = new Rival { Key = person.Key, Trophies = TrophiesOf(person), IsFriendly = isFriendly };
        Interact(PlayerInteraction.ArenaStart);
        var match = Introduce(person);
        (match.MatchId, match.Addr, match.Extensions) = (run.MatchId, new() { Host = "localhost" }, new() { MatchConfig = config, CreatedTimestamp = Now });
        return new() { Assignment = match, AuthCookie = ByteString.CopyFrom(System.Security.Cryptography.RandomNumberGenerator.GetBytes(16)) };
    }

    private int RankOf(int trophies) => (_world.World.TrophyReward?.Rows.Count(row => row.CurrentTrophies <= trophies) ?? 1) - 1;

    // The end

    /// Who leaves has lost. Friendly matches change nothing.
    private void EndMatch(Result result, LastStartedGameMode run, Rival rival)
    {
        var match = new MatchViewResult
        {
            MatchId = run.MatchId, Timestamp = Now, GameMode = GameplayConfig.Types.GameModeType.PlacementRpg, ServerTag = Local.ServerTag, MatchDuration = Now - run.Timestamp,
            Players = { DescribePlayer(), FindPerson(rival.Key) is { } person ? Describe(person) : new() { PlayerId = rival.Key } }, PlayResults = { new PlayResult { DidWin = result.IsWon }, new PlayResult { DidWin = !result.IsWon } },
        };
        Local.Matches.Add(match);
        while (Local.Matches.Count > MatchesKept) Local.Matches.RemoveAt(0);
        if (rival.IsFriendly) return;

        int steps = Math.Clamp((Inventory.Player.Trophies - rival.Trophies) / TrophiesAStep, -MostSteps, MostSteps);
        var worth = _world.World.TrophyReward?.Rows.ElementAtOrDefault(RankOf(Inventory.Player.Trophies))?.TrophyRewards;
        ChangeTrophies(worth?.ElementAtOrDefault((steps + MostSteps) * 2 + (result.IsWon ? 0 : 1)) ?? 0);
        if (result.Outcome != Outcome.Abort) Count(QuestType.DungeonsEnded, 1, run);
        foreach (var kill in result.Kills) CountKills(kill);
        if (!result.IsWon) return;

        if (Local.Clan is { } clan) clan.Wins++;
        int keys = Math.Min(KeysAVictory, Inventory.Rewards.ArenaModeKeyPool);
        Inventory.Rewards.ArenaModeKeyPool -= keys;
        Grant(new Prize { Keys = keys });
        SettleArenaKeys();
    }

    /// Keys that victories bring grow again, one after the other.
    private void SettleArenaKeys()
    {
        var (held, rules) = (Inventory.Rewards, Rules.KeyRewards);
        if (rules is not { KeysInArenaPool: > 0 and var most, ArenaPoolRechargeKeyCount: > 0 }) return;
        long pause = Math.Max(60, (long)(rules.ArenaPoolRechargeTimeMinutes * 60));
        if (held.ArenaModeTimer == 0) held.ArenaModeKeyPool = most;      // nobody has fought yet
        if (held.ArenaModeTimerStarted != 0 && (Now - held.ArenaModeTimer) / pause is > 0 and var grown)
        {
            held.ArenaModeKeyPool = (int)Math.Min(most, held.ArenaModeKeyPool + grown * rules.ArenaPoolRechargeKeyCount);
            held.ArenaModeTimer += grown * pause;
        }
        if (held.ArenaModeKeyPool < most == (held.ArenaModeTimerStarted != 0) && held.ArenaModeTimer != 0) return;
        (held.ArenaModeTimerStarted, held.ArenaModeTimer) = (held.ArenaModeKeyPool < most ? 1 : 0, Now);
    }

    // Friendly matches

    /// Mates who play just now, and one or two who left word.
    private IEnumerable<Person> Invitations(MatchType type) => (type == MatchType.ClanFriendly ? ClanMates : type == MatchType.WorldFriendly ? People.All : [])
        .Where(person => SessionsOf(person, DayOf(Now)).Any(session => session.Start <= Now && Now <= session.End) || HashOf((ulong)person.Index, (ulong)(Now / InvitationLasts), 61) % 7 == 0).Take(Nearest);

    private FriendlyMatchData Invite(Person person)
    {
        ulong proof = HashOf((ulong)person.Index, (ulong)(Now / InvitationLasts), 62);
        return new()
        {
            PlayerInfo = Describe(person),
            Cookie = new() { SignedData = new() { OwnerGameplayConfig = new() { Mode = GameplayConfig.Types.GameModeType.PlacementRpg, GameModeSlot = Arena.Slot, GameModeId = Arena.Mode.Header.Id } }, Signature = ByteString.CopyFrom(BitConverter.GetBytes(proof)) },
        };
    }

    // Recordings lie with the game that made them; it finds them by this name.

    private static string RecordingOf(MatchViewResult match) => $"recordings/{match.MatchId}";
    private bool IsWatchable(MatchViewResult match) => match.ServerTag == Local.ServerTag;

    private MatchViewResult Watchable(string id)
    {
        var match = Local.Matches.FirstOrDefault(match => match.MatchId == id) ?? throw new Refusal(Error.PlaybackNotFound, "This match isn't kept.");
        Require(IsWatchable(match), Error.ServerTagMismatch, "Another version of the game has recorded it.");
        return match;
    }

    private static PlaybackMeta DescribeRecording(MatchViewResult match) => new()
    {
        PlaybackStreamUrl = RecordingOf(match), StartTime = match.Timestamp - match.MatchDuration, GameMode = match.GameMode,
        Players = { match.Players.Zip(match.PlayResults, (player, result) => new PlaybackMeta.Types.Player { DisplayName = player.DisplayName, Level = player.Level, IsBot = player != match.Players[0], Won = result.DidWin }) },
    };

    private PlayerArenaHistoryResponse ShowMatches(PlayerArenaHistoryRequest request)
    {
        if (request.PlayerId.Length == 0 || request.PlayerId == PlayerKey)
        {
            var own = Local.Matches.Where(match => !request.ServerTagMustMatch || IsWatchable(match)).ToList();
            return new() { Matches = { own }, PlayableMatches = { own.Select(IsWatchable) } };
        }
        var person = FindPerson(request.PlayerId) ?? throw new Refusal(Error.InvalidData, "Nobody is called so.");
        var matches = MatchesOf(person).Take(5).ToList();
        return new() { Matches = { matches }, PlayableMatches = { matches.Select(_ => false) } };
    }

    /// One from each of the last sessions.
    private IEnumerable<MatchViewResult> MatchesOf(Person person)
    {
        for (long day = DayOf(Now); day > DayOf(Now) - SessionsSearched; day--)
            foreach (var (start, _, wins) in SessionsOf(person, day).Reverse())
            {
                var other = People.All[(int)(HashOf((ulong)start, 63) % (ulong)People.All.Count)];
                if (other != person)
                    yield return new() { MatchId = $"{person.Key}-{start}", Timestamp = start, GameMode = GameplayConfig.Types.GameModeType.PlacementRpg, Players = { Describe(person), Describe(other) }, PlayResults = { new PlayResult { DidWin = wins > 1 }, new PlayResult { DidWin = wins <= 1 } } };
            }
    }

    private SharePlaybackResponse ShareMatch(SharePlaybackRequest request)
    {
        var match = Watchable(request.MatchId);
        Require(Local.Clan is not null, Error.ClanNotFound, "The player is in no clan.");
        WaitToShare();
        Say($"{match.Players[0].DisplayName} – {match.Players[1].DisplayName}");
        Local.Posts[^1].Match = match;
        return new() { Error = new() { Error = Error.Ok } };
    }
}
